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
        text: 'Has this person always been accepted for health insurance, at the usual premium?',
        refusedBy: 'No',
      },
    ],
    informationText: true,
    next: 'HealthMerrowVerifyDetailsPage',
  }
}
