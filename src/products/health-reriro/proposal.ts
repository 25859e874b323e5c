import type { ProposalProduct } from '../../kits/proposal/definition'

export const reriroProposal: ProposalProduct = {
  savePath: 'QuotePurchase.svc/Proceed_Policy',
  thirdGender: 'Others',
  tests: [],
  salutation: { MX: ['proposer'], MS: ['Single', 'Live-In Partner'] },
  appointeeOnEveryCard: true,
  row: (usual, { kind }, _, inList) =>
    kind === 'confirmation' && inList ? { ...usual, MedicalLoading: usual.MedicalLoading ?? 0 } : usual,
}
