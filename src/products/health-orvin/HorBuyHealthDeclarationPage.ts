import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { orvinProposal } from './proposal'

export class HorBuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: orvinProposal,
    questions: [illness],
    next: 'HorVerifyDetailsPage',
  }
}
