import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { merrowProposal } from './proposal'

export class BuyMerrowNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: merrowProposal,
    next: 'HealthMerrowPolicyReviewPage',
  }

  /** An insured nominee's card names the appointee's date of birth too. */
  protected override writeForm() {
    super.writeForm()
    const nominee = this.memberDetails.find(({ title }) => title === this.nomineeRelation)
    if (nominee) nominee.AppointeeDOB = this.appointeeAge
  }
}
