import { isInLaw } from '../../kits/member-entry/relatives'
import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { rellowProposal } from './proposal'

export class HrwNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = { product: rellowProposal, next: 'HrwPolicyReviewPage' }

  /** From here on a proposer is written otherwise as a son-in-law than in this page's save. */
  protected override openNext(name: string) {
    const NomineeRelation = this.memberDetails[0].Gender === 'M' ? 'Son-In-Law' : 'Daughter-In-Law'
    for (const member of this.memberDetails) {
      if (isInLaw(member.code) && member.nomineeInsured !== false) Object.assign(member, { NomineeRelation })
    }
    return super.openNext(name)
  }
}
