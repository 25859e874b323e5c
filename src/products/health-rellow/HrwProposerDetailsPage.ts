import type { BeneficiaryRow } from '../../core/records'
import { dependantChecks, dependentParent } from '../../kits/proposer/checks'
import type { ProposerDefinition, ProposerParams } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { rellow } from './product'
import { rellowProposal } from './proposal'

interface Saved {
  CoverType: string
  buyPageBeneficiaryDetails?: BeneficiaryRow[]
}

export class HrwProposerDetailsPage extends ProposerPage<Saved> {
  readonly definition: ProposerDefinition = {
    product: rellowProposal,
    dependantsOnly: () => true,
    checks: (usual, tab) => [
      ...dependantChecks(usual, tab),
      ...(/-In-Law$/.test(tab.title) ? [dependentParent] : []),
    ],
    pan: 'optional',
    healthAccount: 'none',
    genders: ['M', 'F'],
    writesGenders: true,
    resendsNominees: true,
    next: 'HrwNomineeDetailsPage',
  }

  /** The saved plan is the chosen one again. What was left after its first save has the limits only as priced. */
  protected override resume(saved: ProposerParams & Saved) {
    const { HRW } = this.app.service
    const { PolicyType, BeneficiaryDetails } = saved.buyPageCardDetailsResult.Request
    HRW.selectedPlan = saved.CoverType
    if (PolicyType !== rellow.policyTypes.floater) return saved
    const rows = [saved.buyPageBeneficiaryDetails ?? [], BeneficiaryDetails.Member].flat()
    const { BaseSubLimit, OptionalSubLimit } = rows.find(row => row.OptionalSubLimit) ?? {}
    HRW.BaseSubLimit = BaseSubLimit ?? HRW.BaseSubLimit
    HRW.optSubLimitToggle = OptionalSubLimit === 'Opted'
    return saved
  }
}
