export const quenbyPayments = {
  caption: 'Quenby Bima',
  service: 'Payment.svc',
  resultPage: 'QbPaymentSuccessPage',
}
