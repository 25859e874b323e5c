import { inWords } from '../../../kits/proposer/checks'
import type { ProposerDefinition } from '../../../kits/proposer/definition'
import { AccidentProposer, accidentProposer, dependentOnly } from '../AccidentProposer'
import { templateProposal } from '../proposal'

const words = { 'Only dependent children are covered': 'Only dependent members are covered' }

export class PaCrBuyProposerDetailsPage extends AccidentProposer {
  readonly definition: ProposerDefinition = {
    ...accidentProposer,
    product: templateProposal,
    // Here a child's work is looked at before an e-mail too.
    checks: (usual, tab) =>
      tab.purpose ? [...usual, ...inWords(dependentOnly(tab), words)] : accidentProposer.checks(usual, tab),
    healthAccount: 'none',
    next: 'PaCrNomineeDetailsPage',
  }
}
