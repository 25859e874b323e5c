import type { PayingDefinition } from '../../kits/payment/PayingPage'

export const combinedPayments: PayingDefinition = {
  caption: 'BUY COMBO INSURANCE POLICY',
  service: 'ComboPayment.svc',
  resultPage: 'CbPaymentSuccessPage',
}
