export const lunorPayments = {
  caption: 'Health Lunor',
  service: 'HUPayment.svc',
  resultPage: 'PaymentSuccessLunorPage',
}

/** Instalments go through the common payment services. */
export const lunorInstalments = {
  ...lunorPayments,
  caption: 'Health Lunor Insurance',
  service: 'Payment.svc',
}
