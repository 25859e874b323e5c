import { reriroProposal } from './proposal'

export const reriroPayments = {
  product: reriroProposal,
  service: 'Payment.svc',
  resultPage: 'PaymentSuccessPage',
}
