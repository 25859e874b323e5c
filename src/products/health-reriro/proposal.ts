import type { ProposalProduct } from '../../kits/proposal/definition'

export const reriroProposal: ProposalProduct = {
  savePath: 'QuotePurchase.svc/Proceed_Policy',
  tests: [],
  salutation: { MX: ['proposer'], MS: ['Single', 'Live-In Partner'] },
  appointeeOnEveryCard: true,
  row: ({ kind }, { MedicalLoading }, _, inList) => ({
    MedicalLoading: kind === 'confirmation' && inList ? (MedicalLoading ?? 0) : MedicalLoading,
  }),
}
