import { PaymentPage } from '../../kits/payment/PaymentPage'
import { zudav } from './product'

export class YrvPolicyPaymentMethodPage extends PaymentPage {
  readonly definition = {
    caption: zudav.title,
    service: 'YRVPayment.svc',
    resultPage: 'PaymentSuccessYrvPage',
    financingName: 'YRV',
  }
}
