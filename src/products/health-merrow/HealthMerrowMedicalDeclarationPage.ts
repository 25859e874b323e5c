import {
  type DeclarationDefinition,
  HealthDeclaration,
  illness,
} from '../../kits/declaration/HealthDeclaration'
import { merrowProposal } from './proposal'

export class HealthMerrowMedicalDeclarationPage extends HealthDeclaration {
  readonly definition: DeclarationDefinition = {
    product: merrowProposal,
    questions: [
      illness,
      {
        flag: 'medicalDeclarationCover',
        text: 'Has every insurer asked for a health cover so far accepted this person, without asking for more?',
        refusedBy: 'No',
      },
    ],
    informationText: true,
    next: 'HealthMerrowVerifyDetailsPage',
  }
}
