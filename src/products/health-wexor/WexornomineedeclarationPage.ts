import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { wexorProposal } from './proposal'

export class WexornomineedeclarationPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: wexorProposal,
    notOffered: ['Sister', 'Brother'],
    appointees: [
      { Code: 'MOTH', title: 'Mother' },
      { Code: 'FATH', title: 'Father' },
      { Code: 'UNCLE', title: 'Uncle' },
      { Code: 'AUNT', title: 'Aunt' },
      { Code: 'SIST', title: 'Sister' },
      { Code: 'BROTH', title: 'Brother' },
    ],
    keepsAppointee: true,
    next: 'ReviewPage',
  }
}
