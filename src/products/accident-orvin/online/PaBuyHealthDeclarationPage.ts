import type { DeclarationDefinition } from '../../../kits/declaration/HealthDeclaration'
import { AccidentDeclaration } from '../AccidentDeclaration'
import { accidentProposal } from '../proposal'

export class PaBuyHealthDeclarationPage extends AccidentDeclaration {
  readonly definition: DeclarationDefinition = {
    product: accidentProposal,
    next: 'PaVerifyDetailsPage',
  }
}
