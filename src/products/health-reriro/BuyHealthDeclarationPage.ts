import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { reriroProposal } from './proposal'

export class BuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: reriroProposal,
    next: 'VerifyDetailsPage',
  }
}
