export const reriroPayments = {
  caption: 'Health Reriro',
  service: 'Payment.svc',
  resultPage: 'PaymentSuccessPage',
}

/** Other products use these instalment pages, too: the caption names none of them. */
export const reriroInstalments = { ...reriroPayments, caption: 'Health Insurance' }
