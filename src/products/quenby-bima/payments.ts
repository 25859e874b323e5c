export const quenbyPayments = {
  caption: 'Quenby bima Insurance',
  service: 'Payment.svc',
  resultPage: 'QbPaymentSuccessPage',
}
