import { Page } from '../../app/page'
import type { MemberCard } from '../../core/members'
import {
  asVariant,
  type Factor,
  instalmentPremium,
  type SumRates,
  termPremium,
  type Yearly,
  yearlyOf,
} from './premiums'

interface Row {
  sum: number
  yearly: Yearly
}

/** What each sum insured costs above the chosen deductible, worked out on the phone. */
export class TpquickquoteResultPage extends Page<{ displayMembers: MemberCard[] }> {
  static override view = () => import('./PremiumsView.vue')

  private rows: Row[] = []
  /** The chosen plan; Zovorez before one was chosen. */
  private chosenPlan?: string
  /** "OT" at once, or the frequency of the instalments. */
  Installment = 'OT'
  years = 1
  /** The sum insured that is pointed out. */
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
    this.rows = (deductibles.find(({ Amount }) => Number(Amount) === chosen)?.SumInsured ?? []).flatMap(
      rates => {
        const yearly = yearlyOf(this.params.displayMembers, rates, factors)
        return yearly ? { sum: Number(rates.Amt), yearly } : []
      },
    )
  }

  get instalments() {
    return this.app.data?.Masters.Installments ?? []
  }

  /** Instalments are for policies of several years. */
  get terms() {
    return this.Installment === 'OT' ? ['1', '2', '3'] : ['2', '3']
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

  get premiums() {
    const { rows, chosenPlan, Installment, years } = this
    const isVezav = chosenPlan === 'Vezav'
    return rows.map(({ sum, yearly }) => {
      if (Installment === 'OT')
        return { sum, ...termPremium(chosenPlan ? asVariant(yearly, isVezav) : yearly, years) }
      const pay = instalmentPremium(yearly, isVezav, years, Installment)
      return { sum, pay, full: pay }
    })
  }
}
