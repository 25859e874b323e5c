import type { BeneficiaryRow } from '../../../core/records'
import { titleCase } from '../../../core/words'
import { coversIn, type PricedCover } from '../../../kits/covers/covers'
import type { BuyingDefinition } from '../../../kits/plans/definition'
import { AccidentPremiums } from '../AccidentPremiums'
import { type AccidentData, accidentCards, correctedRows, type Way } from '../card'
import { earlyAnswers } from '../early'
import { askBreakUp, askPremiums } from '../enquiry'
import { accidentProposal } from '../proposal'
import { summary } from '../summary'
import { personCovers } from './person-covers'

interface Priced {
  PolicyType: string
  ENQ_PolicyResponse: AccidentData
  PremiumBreakup: PricedCover[]
  /** The insured persons as the enquiry had them. */
  ben: BeneficiaryRow[]
}

/** The premium for each term and way to pay, and how it comes about. */
export class BuyPremiumlistviewPage extends AccidentPremiums<Priced> {
  static override view = () => import('./PremiumsView.vue')

  readonly definition: BuyingDefinition = {
    ...earlyAnswers,
    product: accidentProposal,
    next: 'PaBuyProposerDetailsPage',
    sellsInstalments: true,
    typedName: titleCase,
  }

  /** The way to pay on show. */
  pet: Way = 'FULL'
  private rows: BeneficiaryRow[] = []
  private breakUp: PricedCover[] = []
  /** Absent while the premiums could not be fetched. */
  data?: AccidentData

  override load() {
    this.asks()
    this.rows = this.params.ben
    this.data = this.params.ENQ_PolicyResponse
    this.breakUp = this.params.PremiumBreakup
    this.showTab('FULL')
  }

  showTab(way: Way) {
    this.pet = way
    this.dropChoice()
    const { data, params, rows } = this
    this.cards = data ? accidentCards(data, params.PolicyType, rows, way) : []
  }

  /** What each person is insured for. The break-up may name other covers, too. */
  get insured() {
    return this.membersInsured.map((member, i) => {
      const asked = coversIn(this.rows[i]).map(({ CoverCode }) => CoverCode)
      const covers = personCovers(member, this.breakUp).filter(({ code }) => asked.includes(code))
      return { title: member.title, covers, premium: covers.reduce((sum, { premium }) => sum + premium, 0) }
    })
  }

  /** How the chosen premium comes about. */
  get summary() {
    const card = this.insuranceDetailsToSend
    const persons = this.insured.map(({ premium }) => premium)
    return card && summary(card.CalculatedServiceResp, this.pet, persons, this.isEmployee)
  }

  /** Prices the same covers again, for persons who were corrected on the proposer page. */
  async loadDisplayMemberData() {
    this.asks()
    this.data = undefined
    const { app, membersInsured: members } = this
    const rows = correctedRows(this.rows, members)
    const data = await askPremiums(app, { members, rows }, this.told)
    const breakUp = data && (await askBreakUp(app, data, this.told))
    if (!breakUp) return
    Object.assign(this, { rows, data, breakUp })
    this.showTab(this.pet)
  }

  /** After a purchase was given up, the covers are chosen again. */
  override closeModalPop() {
    super.closeModalPop()
    this.onBackClick()
  }
}
