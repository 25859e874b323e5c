import { TAX } from '../../src/core/amounts'
import type { PricedOffer } from './product'
import { paymentsAYear } from './terms'

/** What changes a premium beside the rates, before tax. */
interface Changes {
  longTerm?: number
  longTermRate?: number
  /** Per cent on top for paying in instalments. */
  loadingRate?: number
  cess?: number
}

/** How one payment adds up, line by line: the app shows these figures as they are. */
export function breakUp({ premium, Installment, Duration }: PricedOffer, changes: Changes) {
  const { longTerm = 0, longTermRate = 0, loadingRate = 0, cess = 0 } = changes
  const net = (premium - cess) / (1 + TAX)
  const loading = (net * loadingRate) / (100 + loadingRate)
  const base = net - loading + longTerm
  const number = Installment === 'FULL' ? 1 : paymentsAYear(Installment) * Number(Duration)
  const amounts = {
    BasePremium: base,
    TermPremium: base,
    FamilyDiscount: 0,
    LngTrmDisc: longTerm,
    EmpDisc: 0,
    OnlineDisc: 0,
    InstallLoad: loading,
    PremiumAmt: net - loading,
    PremWithLoad: net,
    PremWithoutServTax: net,
    ServiceTax: premium - cess - net,
    KeralaCess: cess,
    PremWithServTax: premium,
  }
  return {
    ...Object.fromEntries(Object.entries(amounts).map(([name, amount]) => [name, amount.toFixed(2)])),
    FmlyDiscRate: '0',
    LngTrmDiscRate: String(longTermRate),
    EmpDiscRate: '0',
    OnlineDiscRate: '0',
    InstallLoadRate: String(loadingRate),
    ServiceTaxRate: String(100 * TAX),
    TtlInstallment: String(number),
  }
}
