import { type Check, contactChecks, inWords } from '../../kits/proposer/checks'
import type { ProposerDefinition, ProposerParams } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { quenbyPlans } from './plans'
import { isMadeUp, MADE_UP, quenby } from './product'
import { quenbyProposal } from './proposal'
import { QuenbyChoice } from './QuenbyChoice'

const madeUp: Check = ['mobile', ({ mobile }) => isMadeUp(mobile), MADE_UP]
const words = { 'Please enter your PAN to proceed': 'Please enter pan number to proceed' }

export class QbBuyProposerDetailsPage extends ProposerPage<{ coPay: string }> {
  readonly definition: ProposerDefinition = {
    product: quenbyProposal,
    checks: (usual, tab) => contactChecks([...(tab.purpose ? usual : inWords(usual, words)), madeUp], tab),
    keepsQuoted: true,
    writesGenders: true,
    waitsForCity: true,
    next: 'QbNomineeDetailsPage',
  }

  protected override resume(saved: ProposerParams & { coPay: string }) {
    this.app.ofSale(QuenbyChoice).coPaymentVal = saved.coPay
    return saved
  }

  /** Only a policy for one person is priced again. */
  protected override async beforeSave() {
    const isAlone = this.memberDetails[0].PolicyType === quenby.policyTypes.individual
    return !isAlone || this.price.renew(quenbyPlans)
  }
}
