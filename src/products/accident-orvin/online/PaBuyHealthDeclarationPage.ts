import { type DeclarationDefinition, illness } from '../../../kits/declaration/HealthDeclaration'
import { AccidentDeclaration } from '../AccidentDeclaration'
import { accidentProposal } from '../proposal'

export class PaBuyHealthDeclarationPage extends AccidentDeclaration {
  readonly definition: DeclarationDefinition = {
    product: accidentProposal,
    questions: [illness],
    next: 'PaVerifyDetailsPage',
  }
}
