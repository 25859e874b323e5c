import type { App } from '../../app/app'
import { figure, rupees } from '../../core/amounts'
import type { Refuse } from '../../core/answer'
import type { PlanCard } from '../../core/records'
import type { Sale } from '../../core/sale'
import type { PlanDefinition } from '../plans/definition'
import { pricedAgain } from '../plans/price-again'
import { questionOf } from '../plans/question'
import type { EarlyAnswers } from '../quoting/buyer'

/** Prices the chosen premium anew after entries on the proposer page. A new price needs the customer's consent. */
export class AgreedPrice {
  constructor(
    private readonly app: App,
    private readonly sale: Sale,
    private readonly refuse: Refuse,
  ) {}

  /** Notes that the quotation is now asked for this home. */
  asksForHome(product: EarlyAnswers) {
    const { members } = this.sale
    this.sale.asked = questionOf(product, members, members[0].pincode)
  }

  /** Asks what the chosen premium costs now. */
  ask(plans: PlanDefinition) {
    const { members, purchase } = this.sale
    this.asksForHome(plans)
    return pricedAgain(this.app, plans, members, purchase.premium)
  }

  /** Works the chosen premium out anew. Tells whether the sale can go on with it. */
  async renew(plans: PlanDefinition): Promise<boolean> {
    const { answer, card } = await this.ask(plans)
    if (card) return this.agreeTo(card)
    this.refuse(answer)
    return false
  }

  /** Takes over what the chosen premium costs now. It stays in its quotation, whatever numbers the answer names. */
  async agreeTo(card: PlanCard): Promise<boolean> {
    const { purchase, asked } = this.sale
    const chosen = purchase.premium
    const [before, after] = [chosen, card].map(({ CalculatedServiceResp }) =>
      figure(CalculatedServiceResp.PremWithServTax),
    )
    const isSame = before === after
    // If the answer has no number, the former one still buys a premium that costs the same.
    const priced = isSame && !card.UID ? chosen : card
    if (!priced.UID) {
      this.refuse()
      return false
    }
    const isAgreed =
      isSame ||
      (await this.app.ui.confirm({
        title: 'The premium has changed',
        message: `It is ${rupees(after)} now, no longer ${rupees(before)}. Does the customer agree?`,
        cancel: 'No',
        ok: 'Yes, go on',
      }))
    if (!isAgreed) return false
    const { QuotationID, ReferenceNo, Request, selected, clickColorChange } = chosen
    purchase.card = { ...priced, QuotationID, ReferenceNo, Request, selected, clickColorChange }
    purchase.pricedFor = asked
    this.app.session.set('KeralaCESS', String(figure(priced.CalculatedServiceResp.KeralaCess) > 0))
    return true
  }
}
