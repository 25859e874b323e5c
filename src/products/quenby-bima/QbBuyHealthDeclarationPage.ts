import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { quenbyProposal } from './proposal'

export class QbBuyHealthDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: quenbyProposal,
    questions: [
      { flag: 'medicalDeclaration', text: 'Does this person have any medical complaint?' },
      {
        flag: 'medicalDisease',
        text: 'Does this person have, or has this person ever had, a major disease?',
      },
    ],
    next: 'QbVerifyDetailsPage',
  }
}
