import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { topUpProposal } from './proposal'

export class TNomineeDetailsPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: topUpProposal,
    adultOnly: [],
    next: 'TReviewPage',
  }

  /** Another date of a minor leaves the appointee as entered. */
  protected override dateEntered(how: 'typed' | 'picked' | 'chosen') {
    const { appointeeName, appointeeRelation } = this
    super.dateEntered(how)
    if (!this.hideApt) Object.assign(this, { appointeeName, appointeeRelation })
  }
}
