export const orvinPayments = {
  caption: 'Health Orvin Insurance',
  service: 'Payment.svc',
  resultPage: 'HorPaymentSuccessPage',
}
