import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

/** Tells how the payment of a renewal ended. */
export class RenewalPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully renewed your policy.',
      link: 'You have successfully generated your renewal payment link.',
    },
  }
  protected override readonly documentPath = '/RODazave.svc/CreatePDF_Renewal'

  /** The request for a link names no contact: the answer tells where it went. */
  override load() {
    super.load()
    this.email = this.data.Email || this.email
    this.mobile = this.data.Mobile || this.mobile
  }
}
