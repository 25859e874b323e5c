import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { combinedProposal } from './proposal'

export class CbNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: combinedProposal,
    next: 'CbBuyPolicyReviewPage',
  }

  protected override writeForm() {
    super.writeForm()
    for (const member of this.memberDetails) {
      member.NomineeAge = `${ageYears(member.nomineeAge, now()) ?? ''}`
    }
  }
}
