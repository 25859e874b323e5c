/** Instalments of this product go through the common payment services. */
export const lunorInstalments = {
  service: 'Payment.svc',
  resultPage: 'PaymentSuccessLunorPage',
}
