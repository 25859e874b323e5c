import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { orvinProposal } from './proposal'

const OLDEST = 120

export class HorNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: orvinProposal,
    next: 'HorBuyPolicyReviewPage',
  }

  protected override dateEntered() {
    if ((ageYears(this.nomineeDate, now()) ?? 0) <= OLDEST) return super.dateEntered()
    this.app.service.refuseEntry(this, 'nomineeDate', 'Please enter valid nominee DOB.')
  }
}
