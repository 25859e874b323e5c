import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
  refusedBefore,
} from '../../kits/declaration/HealthDeclaration'
import { lunorProposal } from './proposal'

export class BuyHealthLunorDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: lunorProposal,
    questions: [illness, refusedBefore],
    informationText: true,
    next: 'VerifyDetailsLunorPage',
  }
}
