import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { combinedProposal } from './proposal'

export class CbBuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: combinedProposal,
    next: 'CbVerifyDetailsPage',
  }
}
