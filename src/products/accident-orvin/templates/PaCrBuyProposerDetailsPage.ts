import type { ProposerDefinition } from '../../../kits/proposer/definition'
import { AccidentProposer, accidentProposer } from '../AccidentProposer'
import { templateProposal } from '../proposal'

export class PaCrBuyProposerDetailsPage extends AccidentProposer {
  readonly definition: ProposerDefinition = {
    ...accidentProposer,
    product: templateProposal,
    healthAccount: 'none',
    next: 'PaCrNomineeDetailsPage',
  }
}
