import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { rellowProposal } from './proposal'

export class HrwHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: rellowProposal,
    questions: [illness],
    next: 'HrwVerifyDetailsPage',
  }
}
