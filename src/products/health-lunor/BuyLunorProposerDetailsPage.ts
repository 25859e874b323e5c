import { emailsWithoutPan } from '../../kits/proposer/checks'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { lunorProposal } from './proposal'

export class BuyLunorProposerDetailsPage extends ProposerPage {
  readonly definition: ProposerDefinition = {
    product: lunorProposal,
    dependantsOnly: () => true,
    checks: emailsWithoutPan,
    asksNationality: true,
    healthAccount: 'optional',
    waitsForCity: true,
    next: 'NomineeLunorDetailsPage',
  }
}
