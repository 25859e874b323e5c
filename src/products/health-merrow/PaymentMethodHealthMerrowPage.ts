import { PaymentPage } from '../../kits/payment/PaymentPage'
import { merrow } from './product'

export class PaymentMethodHealthMerrowPage extends PaymentPage {
  readonly definition = {
    caption: merrow.title,
    service: 'MRWPayment.svc',
    resultPage: 'PaymenentSuccessHealthMerrowPage',
    financingName: 'HealthMerrow',
  }
}
