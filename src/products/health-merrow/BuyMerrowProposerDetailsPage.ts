import { matchEmail } from '../../core/checks'
import { type Check, emailsWithoutPan } from '../../kits/proposer/checks'
import { cityGuideline } from '../../kits/proposer/city-guideline'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { familyRefusal } from './limits'
import { merrowProposal } from './proposal'

/** The second contact is optional. */
const secondContact: Check[] = [
  [
    'alternativeEmail',
    ({ alternativeEmail }) => alternativeEmail && !matchEmail(alternativeEmail),
    'Please enter valid email id',
  ],
  [
    'alternativeMobile',
    ({ alternativeMobile }) => alternativeMobile && alternativeMobile.length !== 10,
    'Please enter 10 digit mobile number',
  ],
]

export class BuyMerrowProposerDetailsPage extends ProposerPage {
  static override view = () => import('./ProposerMerrowView.vue')
  readonly definition: ProposerDefinition = {
    product: merrowProposal,
    dependantsOnly: () => true,
    checks: (usual, tab) => {
      const refusal = familyRefusal(this.memberDetails)
      const status: Check = ['maritalStatus', () => refusal, refusal ?? '']
      return [...emailsWithoutPan(usual, tab), ...(tab.title === 'Self' ? [status, ...secondContact] : [])]
    },
    asksNationality: true,
    waitsForCity: true,
    cityNotice: cityGuideline({ Surat: [500001, 500001], Vadodara: [500000, 500001] }),
    next: 'BuyMerrowNomineeDetailsPage',
  }

  override load() {
    super.load()
    const [proposer] = this.memberDetails
    const { alternativeEmail = '', alternativeMobile = '' } = proposer
    Object.assign(proposer, { alternativeEmail, alternativeMobile })
  }
}
