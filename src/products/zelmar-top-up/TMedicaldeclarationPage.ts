import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { topUpProposal } from './proposal'

export class TMedicaldeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: topUpProposal,
    questions: [illness],
    next: 'TVerifyDetailsPage',
  }
}
