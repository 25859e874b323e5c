import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { lunorProposal } from './proposal'

export class BuyLunorProposerDetailsPage extends ProposerPage {
  readonly definition: ProposerDefinition = {
    product: lunorProposal,
    dependantsOnly: () => true,
    shows: { nationality: true },
    waitsForCity: true,
    next: 'NomineeLunorDetailsPage',
  }
}
