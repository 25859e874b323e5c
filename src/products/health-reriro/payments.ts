export const reriroPayments = {
  service: 'Payment.svc',
  resultPage: 'PaymentSuccessPage',
}
