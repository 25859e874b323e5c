import { HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { reriroProposal } from './proposal'

export class BuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition = {
    product: reriroProposal,
    questions: [
      {
        flag: 'medicalDeclaration',
        text: 'Does this person have, or has this person ever had, an illness, injury or operation, or does this person take medicine regularly?',
      },
    ] as const,
    next: 'VerifyDetailsPage',
  }
}
