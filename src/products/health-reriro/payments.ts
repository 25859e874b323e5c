/** Where the payments of this product are taken and told. */
export const reriroPayments = {
  service: 'Payment.svc',
  resultPage: 'PaymentSuccessPage',
}
