import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { reriroProposal } from './proposal'

export class BuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: reriroProposal,
    questions: [illness],
    next: 'VerifyDetailsPage',
  }
}
