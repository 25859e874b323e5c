import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { lunorProposal } from './proposal'

export class BuyHealthLunorDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: lunorProposal,
    questions: [
      illness,
      {
        flag: 'medicalDeclarationCover',
        text: 'Has an insurer ever refused this person a health cover, or asked more for it?',
      },
    ],
    informationText: true,
    next: 'VerifyDetailsLunorPage',
  }
}
