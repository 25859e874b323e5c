import { Page } from '../../app/page'
import { sell } from '../../kits/quick-quote/sell'
import { PremiumChoice } from '../../kits/quoting/PremiumChoice'
import {
  asVariant,
  type Factor,
  instalmentPremium,
  type Payment,
  type SumRates,
  termPremium,
  type Yearly,
  yearlyOf,
} from './premiums'
import { coverAbove } from './product'
import { TopUpChoice } from './TopUpChoice'

interface Row {
  sum: number
  yearly: Yearly
}

/** What each sum insured costs above the chosen deductible, worked out on the phone. */
export class TpquickquoteResultPage extends Page {
  static override view = () => import('./PremiumsView.vue')

  /** The insured persons. */
  get members() {
    return this.app.session.sale.insured
  }
  private rows: Row[] = []
  /** The plan, once one was chosen. Until then, premiums are those of Zovorez. */
  private chosenPlan?: string
  /** "OT" at once, or the frequency of the instalments. */
  Installment = 'OT'
  years = 1
  /** The sum insured whose premium is marked. */
  siAmount = 0

  override load() {
    const { session, store } = this.app
    const deductibles = store.record<{ Amount: string; SumInsured: SumRates[] }[]>('STUDeductData') ?? []
    const chosen = Number(session.get('selectDeduction'))
    const factors = {
      child: store.record<Factor[]>('STUChildData') ?? [],
      spouse: store.record<Factor[]>('STUSpouseData') ?? [],
    }
    this.siAmount = Number(session.get('selectedSI'))
    this.rows = (deductibles.findLast(({ Amount }) => Number(Amount) === chosen)?.SumInsured ?? []).flatMap(
      rates => {
        const yearly = yearlyOf(this.members, rates, factors)
        return yearly ? { sum: Number(rates.Amt), yearly } : []
      },
    )
  }

  get instalments() {
    return this.app.data?.Masters.Installments ?? []
  }

  /** How the premiums on show are paid: instalments are for policies of several years. */
  get frequency() {
    return this.years === 1 ? 'OT' : this.Installment
  }

  installmentClicked(frequency: string) {
    this.Installment = frequency
    this.years = 2
  }

  get plan() {
    return this.chosenPlan ?? 'Zovorez'
  }

  planChanged(plan: string) {
    this.chosenPlan = plan
  }

  get premiums(): (Payment & { sum: number; title: string })[] {
    const { app, rows, chosenPlan, frequency, years } = this
    const isVezav = chosenPlan === 'Vezav'
    return rows.map(({ sum, yearly }) => ({
      sum,
      title: coverAbove(app, sum),
      ...(frequency === 'OT'
        ? termPremium(chosenPlan ? asVariant(yearly, isVezav) : yearly, years)
        : instalmentPremium(yearly, isVezav, years, frequency)),
    }))
  }

  proceedQuickQuote() {
    const { app, members, plan, siAmount, years } = this
    const { session } = app
    const selectDeduction = session.get('selectDeduction')
    return sell(app, 'TplandingPage', () => {
      session.setAll({ selectDeduction, selectedSI: `${siAmount}` })
      session.sale.quoted = members
      app.ofSale(TopUpChoice).selectedPlanType = plan
      app.ofSale(PremiumChoice).years = `${years}`
    })
  }
}
