import { now } from '../../core/clock'
import { isDateValid } from '../../core/dates'
import { parents } from '../../kits/nominee/checks'
import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { quenbyProposal } from './proposal'

export class QbNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = { product: quenbyProposal, next: 'QbBuyPolicyReviewPage' }

  /** A parent cannot be a minor: name and date of birth have to be entered again. */
  protected override dateEntered() {
    const isMinor = isDateValid(this.nomineeDate, now()) === '1'
    if (!isMinor || !parents.includes(this.nomineeRelation)) return super.dateEntered()
    const toast = `Selected nominee is ${this.nomineeRelation}. Please select nominee age of above 18 years`
    this.app.service.refuseEntry(this, 'nomineeDate', toast)
    this.nomineeName = ''
    this.hideApt = true
  }
}
