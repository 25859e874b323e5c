import { inWords } from '../../../kits/proposer/checks'
import type { ProposerDefinition } from '../../../kits/proposer/definition'
import { AccidentProposer, accidentProposer, dependentOnly } from '../AccidentProposer'
import { templateProposal } from '../proposal'

const words = { 'Only dependent children are covered': 'Only dependent members are covered' }

export class PaCrBuyProposerDetailsPage extends AccidentProposer {
  readonly definition: ProposerDefinition = {
    ...accidentProposer,
    product: templateProposal,
    // For ready-made covers, an e-mailed proposal is refused for a child who works, too.
    checks: (usual, tab) =>
      tab.purpose ? [...usual, ...inWords(dependentOnly(tab), words)] : accidentProposer.checks(usual, tab),
    healthAccount: 'none',
    next: 'PaCrNomineeDetailsPage',
  }
}
