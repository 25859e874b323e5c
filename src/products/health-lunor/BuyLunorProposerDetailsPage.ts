import { type ProposerDefinition, ProposerPage } from '../../kits/proposer/ProposerPage'
import { lunorProposal } from './proposal'

export class BuyLunorProposerDetailsPage extends ProposerPage {
  readonly definition: ProposerDefinition = {
    product: lunorProposal,
    dependantsOnly: () => true,
    asksNationality: true,
    waitsForCity: true,
    next: 'NomineeLunorDetailsPage',
  }
}
