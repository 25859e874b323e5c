import { emailsWithoutPan } from '../../kits/proposer/checks'
import { cityGuideline } from '../../kits/proposer/city-guideline'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { zadidoProposal } from './proposal'

export class BuyNerelProposalDetailsPage extends ProposerPage {
  readonly definition: ProposerDefinition = {
    product: zadidoProposal,
    dependantsOnly: () => true,
    checks: emailsWithoutPan,
    asksNationality: true,
    genders: [],
    cityNotice: cityGuideline({ Surat: [5e5, 1e6], Vadodara: [5e5, 5e5] }),
    next: 'NerelNomineeDetailsPage',
  }
}
