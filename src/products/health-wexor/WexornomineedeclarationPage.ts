import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { usualAppointees } from '../../kits/proposal/nominee'
import { agesOf } from './ages'
import { wexorProposal } from './proposal'

export class WexornomineedeclarationPage extends NomineePage {
  readonly definition: NomineeDefinition = {
    product: wexorProposal,
    appointees: usualAppointees,
    keepsAppointee: true,
    agesOf,
    next: 'ReviewPage',
  }
}
