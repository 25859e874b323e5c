import type { ProposerDefinition, ProposerParams } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { cityNotice } from './city-notice'
import { type Covers, HealthYRVService } from './HealthYRVService'
import { zudavProposal } from './proposal'

export class BuyYrvProposerDetailsPage extends ProposerPage<{ Risk: Covers }> {
  readonly definition: ProposerDefinition = {
    product: zudavProposal,
    dependantsOnly: () => true,
    asksNationality: true,
    cityNotice,
    next: 'YrvNomineeDetailsPage',
  }

  /** The saved covers are the chosen ones again. */
  protected override resume(saved: ProposerParams & { Risk: Covers }) {
    const { BaseCover, OptionalCover, Discounting } = saved.Risk
    this.app.single(HealthYRVService).covers = { BaseCover, OptionalCover, Discounting }
    return saved
  }
}
