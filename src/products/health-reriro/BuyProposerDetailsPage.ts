import { pricedRows } from '../../core/records'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { reriroProposal } from './proposal'

export class BuyProposerDetailsPage extends ProposerPage {
  readonly definition: ProposerDefinition = {
    product: reriroProposal,
    dependantsOnly: ({ Request }) => pricedRows(Request)[0].CoverType === 'MERROW',
    next: 'NomineeDetailsPage',
  }
}
