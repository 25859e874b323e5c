import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { combinedProposal } from './proposal'

export class CbBuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: combinedProposal,
    questions: [illness],
    next: 'CbVerifyDetailsPage',
  }
}
