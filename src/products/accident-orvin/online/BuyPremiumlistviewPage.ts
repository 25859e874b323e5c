import type { Answer } from '../../../core/answer'
import { titleCase } from '../../../core/words'
import type { BuyingParameters } from '../../../kits/plans/BuyingPage'
import type { BuyingDefinition } from '../../../kits/plans/definition'
import { AccidentPremiums } from '../AccidentPremiums'
import { type AccidentData, accidentCards, rowsIn, type Way } from '../card'
import { askBreakUp, askPremiums, type BreakUpRow } from '../enquiry'
import { accidentProposal } from '../proposal'
import { summary } from '../summary'

interface Priced extends BuyingParameters {
  PolicyType: string
  ENQ_PolicyResponse: AccidentData
  PremiumBreakup: BreakUpRow[]
}

/** The premium for each term and way to pay, and how it comes about. */
export class BuyPremiumlistviewPage extends AccidentPremiums<Priced> {
  static override view = () => import('./PremiumsView.vue')

  readonly definition: BuyingDefinition = {
    product: accidentProposal,
    next: 'PaBuyProposerDetailsPage',
    kyc: 'plain',
    sellsInstalments: true,
    typedName: titleCase,
  }

  /** The way to pay on show. */
  pet: Way = 'FULL'
  breakUp: BreakUpRow[] = []
  private data!: AccidentData

  private readonly told = (answer?: Answer) => this.refuse(answer)

  override load() {
    super.load()
    this.data = this.params.ENQ_PolicyResponse
    this.breakUp = this.params.PremiumBreakup
    this.showTab('FULL')
  }

  showTab(way: Way) {
    const { data, membersInsured, params } = this
    this.pet = way
    this.dropChoice()
    this.cards = accidentCards(data, params.PolicyType, rowsIn(data, membersInsured), way)
  }

  /** How the chosen premium comes about. */
  get summary() {
    const card = this.insuranceDetailsToSend
    if (!card) return undefined
    return summary(card.CalculatedServiceResp, this.pet, this.breakUp, {
      isEmployee: this.app.session.get('IsCMEmployee') === 'Y',
      isAlone: this.params.PolicyType === 'PATI',
    })
  }

  /** The same covers, for persons with other dates of birth. */
  async loadDisplayMemberData() {
    const { app, membersInsured: members } = this
    const rows = rowsIn(this.data, members)
    const data = await askPremiums(app, { members, rows }, this.told)
    const breakUp = data && (await askBreakUp(app, data, this.told))
    if (!breakUp) return
    this.data = data
    this.breakUp = breakUp
    this.showTab(this.pet)
  }

  /** Whoever gives a purchase up chooses covers again. */
  override closeModalPop() {
    super.closeModalPop()
    this.onBackClick()
  }
}
