import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { lunorProposal } from './proposal'

export class BuyHealthLunorDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: lunorProposal,
    questions: [
      {
        flag: 'medicalDeclaration',
        text: 'Does this person have, or has this person ever had, an illness, injury or operation, or does this person take medicine regularly?',
      },
      {
        flag: 'medicalDeclarationCover',
        text: 'Has an insurer ever refused this person a health cover, or asked more for it?',
      },
    ],
    informationText: true,
    quietWhenUnanswered: true,
    next: 'VerifyDetailsLunorPage',
  }
}
