import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { orvinProposal } from './proposal'

export class HorBuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: orvinProposal,
    next: 'HorVerifyDetailsPage',
  }
}
