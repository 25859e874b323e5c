import { emailsWithoutPan } from '../../kits/proposer/checks'
import { cityGuideline } from '../../kits/proposer/city-guideline'
import type { ProposerDefinition, ProposerParams } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { type Covers, HealthYRVService } from './HealthYRVService'
import { zudavProposal } from './proposal'

/** A stored request may have numbers in place of the chosen texts. */
const asChosen = <T extends object>(covers: T) =>
  Object.fromEntries(Object.entries(covers ?? {}).map(([name, value]) => [name, String(value ?? '')])) as T

export class BuyYrvProposerDetailsPage extends ProposerPage<{ Risk: Covers }> {
  readonly definition: ProposerDefinition = {
    product: zudavProposal,
    dependantsOnly: () => true,
    checks: emailsWithoutPan,
    asksNationality: true,
    cityNotice: cityGuideline({ Surat: [5e5, 1e6], Vadodara: [5e5, 5e5] }),
    next: 'YrvNomineeDetailsPage',
  }

  /** The saved covers are the chosen ones again. */
  protected override resume(saved: ProposerParams & { Risk: Covers }) {
    const { BaseCover, OptionalCover, Discounting } = saved.Risk
    this.app.ofSale(HealthYRVService).covers = {
      BaseCover: asChosen(BaseCover),
      OptionalCover: asChosen(OptionalCover),
      Discounting: asChosen(Discounting),
    }
    return saved
  }
}
