import { listOf } from '../../core/answer'
import type { BeneficiaryRow } from '../../core/records'
import { dependantChecks, dependentParent } from '../../kits/proposer/checks'
import type { ProposerDefinition, ProposerParams } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { rellow } from './product'
import { rellowProposal } from './proposal'
import { RellowChoice } from './RellowChoice'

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

  /** Chooses plan and sub-limits as saved. The first save has a family's sub-limits on its cards alone. */
  protected override resume(saved: ProposerParams & Saved) {
    const choice = this.app.ofSale(RellowChoice)
    const { buyPageMemberDetailsResult: members, buyPageBeneficiaryDetails: rows } = saved
    choice.selectedPlan = saved.CoverType
    if (saved.buyPageCardDetailsResult.Request.PolicyType !== rellow.policyTypes.floater) return saved
    const row = listOf(rows).find(({ OptionalSubLimit }) => OptionalSubLimit)
    choice.BaseSubLimit = row?.BaseSubLimit ?? members[0].BaseSubLimit ?? choice.BaseSubLimit
    choice.optSubLimitToggle = row ? row.OptionalSubLimit === 'Opted' : !!members[0].optSubLimitToggle
    return saved
  }
}
