import { PaymentSuccessPage } from './PaymentSuccessPage'

/** Tells of a payment under way, without any of its details. */
export class PaymentpendingPage extends PaymentSuccessPage {
  override load() {}
}
