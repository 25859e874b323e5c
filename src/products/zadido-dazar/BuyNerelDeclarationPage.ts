import { type DeclarationDefinition, HealthDeclaration } from '../../kits/declaration/HealthDeclaration'
import { zadidoProposal } from './proposal'

export class BuyNerelDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: zadidoProposal,
    questions: [
      { flag: 'medicalTobbaccoDeclaration', text: 'Does this person take tobacco every day?' },
      { flag: 'medicalAlcohol', text: 'Does this person drink alcohol every day?' },
      {
        flag: 'medicalDisease',
        text: 'Is this person free of any disease, and without treatment or medicine?',
        refusedBy: 'No',
      },
      {
        flag: 'medicalPregnant',
        text: 'Is this person pregnant?',
        asks: ({ Gender }) => Gender === 'F',
      },
    ],
    informationText: true,
    next: 'NerelPolicyVerifyDetailsPage',
  }
}
