export const lunorPayments = {
  caption: 'Health Lunor Insurance',
  service: 'HUPayment.svc',
  resultPage: 'PaymentSuccessLunorPage',
}

/** Instalments go through the common payment services. */
export const lunorInstalments = { ...lunorPayments, service: 'Payment.svc' }
