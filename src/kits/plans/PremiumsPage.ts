import { figure } from '../../core/amounts'
import type { PlanCard } from '../../core/records'
import { isAsPriced } from '../proposal/priced'
import { SavingPage } from '../proposal/SavingPage'
import { isSameOffer } from './cards'
import type { BuyingDefinition } from './definition'
import { questionOf } from './question'

/** A page with premiums to choose from. They hold only for the members as they are insured now. */
export abstract class PremiumsPage<Params extends object = object> extends SavingPage<Params> {
  readonly kind = 'quote'
  abstract override readonly definition: BuyingDefinition

  /** Every premium of the members as they are insured now. */
  cards: PlanCard[] = []
  /** The chosen premium. */
  insuranceDetailsToSend?: PlanCard
  /** The question that the premiums on show answer. */
  protected pricedFor = ''
  /** Says which covers the members lost when they were priced last. */
  protected lost?: string

  get membersInsured() {
    return this.sale.insured
  }

  /** Prices the members anew, once `asks` has noted for whom. */
  abstract loadDisplayMemberData(): unknown

  /** What the premiums depend on, beside sums and covers. */
  protected get question() {
    return questionOf(this.definition, this.sale.members)
  }

  /** Notes that the quotation is asked for the members as they are now, and drops all earlier premiums. */
  protected asks() {
    this.dropChoice()
    this.cards = []
    this.pricedFor = this.sale.asked = this.question
  }

  /** Whether the premiums on show are for the members as they are now, and so is the quotation. */
  protected get isCurrent() {
    const { question, pricedFor, sale } = this
    return pricedFor === question && sale.asked === question
  }

  override enter() {
    super.enter()
    if (!this.isCurrent) this.priceAnew()
  }

  /** Chooses a premium that was chosen before. */
  protected chooseAgain(card: PlanCard) {
    this.selectSumInsured(card)
  }

  /** Asks for the premiums anew, and finds the one for the same cover at the same price. */
  protected async findAgain(card?: PlanCard) {
    await this.loadDisplayMemberData()
    const priceOf = ({ CalculatedServiceResp }: PlanCard) => figure(CalculatedServiceResp.PremWithServTax)
    return card && this.cards.find(other => isSameOffer(other, card) && priceOf(other) === priceOf(card))
  }

  /** Asks for the premiums of changed persons, or another home. If the chosen one costs the same, it stays chosen. */
  private async priceAnew() {
    const { card } = this.sale.purchase
    const same = await this.findAgain(card)
    const { insuranceDetailsToSend: chosen, app, membersInsured } = this
    // Meanwhile the agent may have left the page, or chosen another premium.
    if (app.nav.top !== this || (chosen && chosen !== same)) return
    if (same) this.chooseAgain(same)
    else if (card && this.cards.length && !isAsPriced(card, membersInsured))
      app.service.showToast(
        ['A date of birth has changed, and the premiums with it.', this.lost].filter(Boolean).join(' '),
      )
  }

  selectSumInsured(card: PlanCard) {
    this.dropChoice()
    // After a return the chosen card comes from the purchase, and takes its place among the others.
    const alike = this.cards.filter(other => isSameOffer(other, card))
    const place = this.cards.indexOf(alike.find(({ UID }) => UID === card.UID) ?? alike[0])
    if (place >= 0) this.cards[place] = card
    this.insuranceDetailsToSend = Object.assign(card, { selected: false, clickColorChange: true })
  }

  protected dropChoice() {
    const card = this.insuranceDetailsToSend
    if (card) Object.assign(card, { selected: true, clickColorChange: false })
    this.insuranceDetailsToSend = undefined
  }

  /** Nothing is saved before a premium is chosen. */
  protected get lists() {
    return { members: this.sale.members, card: this.insuranceDetailsToSend }
  }
}
