import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { topUpProposal } from './proposal'

export class TMedicaldeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: topUpProposal,
    next: 'TVerifyDetailsPage',
  }
}
