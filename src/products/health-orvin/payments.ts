export const orvinPayments = {
  caption: 'Health Orvin',
  service: 'Payment.svc',
  resultPage: 'HorPaymentSuccessPage',
}
