import {
  type DeclarationDefinition,
  HealthDeclaration,
  refusedBefore,
} from '../../kits/declaration/HealthDeclaration'
import { zudavProposal } from './proposal'

export class BuyYrvDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: zudavProposal,
    questions: [
      {
        flag: 'medicalPhysicalDeclaration',
        text: 'Is this person in good health, without any physical impairment?',
        refusedBy: 'No',
      },
      { flag: 'medicalSmoke', text: 'Does this person smoke or drink every day?' },
      {
        flag: 'medicalDisease',
        text: 'Has this person ever had a disease of the heart, liver, kidneys or lungs, diabetes or cancer?',
      },
      { flag: 'medicalInjury', text: 'Does this person still suffer from an injury or accident?' },
      {
        flag: 'medicalIllness',
        text: 'Has an illness kept this person from work or school for more than a week in the last two years?',
      },
      {
        flag: 'medicalCured',
        text: 'Has this person fully recovered from all earlier illnesses?',
        refusedBy: 'No',
      },
      { flag: 'medicalTreatment', text: 'Is this person under treatment, or advised to have an operation?' },
      refusedBefore,
    ],
    informationText: true,
    next: 'YrvPolicyVerifyDetailsPage',
  }

  /** Only the last question can stop an e-mailed proposal, and it stops nothing else. */
  protected override refusing(purpose?: 'e-mail') {
    const { questions } = this
    return purpose ? questions.slice(-1) : questions.slice(0, -1)
  }
}
