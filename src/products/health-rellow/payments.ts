export const rellowPayments = {
  caption: 'Health Rellow',
  service: 'HRWPayment.svc',
  resultPage: 'HrwPaymentSuccessPage',
}
