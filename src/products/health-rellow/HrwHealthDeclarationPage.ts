import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { rellowProposal } from './proposal'

export class HrwHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: rellowProposal,
    next: 'HrwVerifyDetailsPage',
  }
}
