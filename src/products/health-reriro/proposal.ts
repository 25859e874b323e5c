import type { ProposalProduct } from '../../kits/proposal/definition'
import { standardSubLimit } from '../../kits/proposal/rows'
import { reriro } from './product'

export const reriroProposal: ProposalProduct = {
  title: reriro.title,
  savePath: () => 'QuotePurchase.svc/Proceed_Policy',
  thirdGender: 'Others',
  salutation: { MX: ['proposer'], MS: ['Single', 'Live-In Partner'] },
  appointeeOnEveryCard: true,
  row: (usual, proposal, sources) => ({
    ...usual,
    BaseSubLimit: standardSubLimit(proposal, sources),
    MedicalLoading:
      proposal.kind === 'confirmation' && sources.inList ? (usual.MedicalLoading ?? 0) : usual.MedicalLoading,
  }),
}
