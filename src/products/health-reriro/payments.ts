export const reriroPayments = {
  caption: 'Health Reriro',
  service: 'Payment.svc',
  resultPage: 'PaymentSuccessPage',
}

/** Other health products open these pages too. */
export const reriroInstalments = { ...reriroPayments, caption: 'Health Insurance' }
