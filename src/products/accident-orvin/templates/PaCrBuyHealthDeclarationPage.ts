import type { DeclarationDefinition } from '../../../kits/declaration/HealthDeclaration'
import { AccidentDeclaration } from '../AccidentDeclaration'
import { templateProposal } from '../proposal'

export class PaCrBuyHealthDeclarationPage extends AccidentDeclaration {
  readonly definition: DeclarationDefinition = {
    product: templateProposal,
    next: 'PaCrVerifyDetailsPage',
  }
}
