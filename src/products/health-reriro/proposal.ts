import type { ProposalProduct } from '../../kits/proposal/definition'

export const reriroProposal: ProposalProduct = {
  savePath: 'QuotePurchase.svc/Proceed_Policy',
  tests: [],
  salutation: { MX: ['proposer'], MS: ['Single', 'Live-In Partner'] },
  appointeeOnEveryCard: true,
  row({ kind, card }, { MedicalLoading }) {
    const isList = Array.isArray(card.Request.BeneficiaryDetails.Member)
    return { MedicalLoading: kind === 'confirmation' && isList ? (MedicalLoading ?? 0) : MedicalLoading }
  },
}
