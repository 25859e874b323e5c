import { lunorProposal } from './proposal'

export const lunorPayments = {
  product: lunorProposal,
  service: 'HUPayment.svc',
  resultPage: 'PaymentSuccessLunorPage',
}

/** Instalments go through the common payment services. */
export const lunorInstalments = { ...lunorPayments, service: 'Payment.svc' }
