import { PaymentSuccessLunorPage } from './PaymentSuccessLunorPage'

/** Tells of a payment under way, without any of its details. */
export class PaymentpendingLunorPage extends PaymentSuccessLunorPage {
  override load() {}
}
