import type { PayingDefinition } from '../../kits/payment/PayingPage'

export const combinedPayments: PayingDefinition = {
  caption: 'Combo',
  service: 'ComboPayment.svc',
  resultPage: 'CbPaymentSuccessPage',
}
