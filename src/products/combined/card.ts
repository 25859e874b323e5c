import { figure } from '../../core/amounts'
import { listOf } from '../../core/answer'
import type { InstalmentRow } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import type { BeneficiaryRow, PlanCard } from '../../core/records'
import { isSum, type PricedCover } from '../../kits/covers/covers'
import { type Bundle, type ProductRow, type ProductType, products, rowsOf } from './bundle'

/** `Data` of the answer to an enquiry. Each product of the bundle has a list with an entry for each term. */
export interface BundleData extends Partial<Record<ListName, Entry | (Entry | null)[] | null>> {
  QuotationID: string
  RefrenceNo: string
}

type ListName = 'HKL' | 'HOR' | 'PA' | 'TOPUP'

/** One product's price for one term. Each product has another name for the result. */
interface Entry {
  uid: string
  eid: string
  [result: string]: unknown
}

const places: Record<ProductType, { list: ListName; results: string[] }> = {
  hkl: { list: 'HKL', results: ['Result', 'Result_sig'] },
  healthorvin: { list: 'HOR', results: ['Result_healthorvin', 'Result_sig'] },
  pa: { list: 'PA', results: ['Result_pa'] },
  topup: { list: 'TOPUP', results: ['Result_topup'] },
}

interface Result {
  Root?: {
    Policy?: {
      InputParameters?: { Duration?: string | number }
      OutputRes?: Figures
      NewDataSet?: { Premium?: Figures; PremiumDeatils?: PricedCover[] }
    } | null
    ValidationError?: string
  }
}

/** How a premium adds up, by the back end's names. */
type Figures = Record<string, string | number>

/** What one product costs, with tax. */
export interface Priced {
  premium: string
  uid: string
  eid: string
  figures: Figures
  /** Only the accident cover has any. */
  covers: PricedCover[]
}

/** The entry for a term. Where an entry does not name its term, its place in the list tells the years. */
function rootOf(data: BundleData, type: ProductType, term: string) {
  const { list, results } = places[type]
  const entries = [data[list]].flat().map((entry, i) => {
    const Root = (results.map(name => entry?.[name]).find(Boolean) as Result | undefined)?.Root
    return { entry, Root, term: entry?.Duration ?? Root?.Policy?.InputParameters?.Duration ?? i + 1 }
  })
  return entries.find(other => String(other.term) === term)
}

/** A product's premium for a term; undefined where it has none. */
export function priced(data: BundleData, type: ProductType, term = '1'): Priced | undefined {
  const { entry, Root } = rootOf(data, type, term) ?? {}
  const { OutputRes, NewDataSet } = Root?.Policy ?? {}
  const figures: Figures | undefined = OutputRes ?? NewDataSet?.Premium
  const premium = figures?.PremiumWithServiceTax ?? figures?.PremWithServTax
  if (!entry || !figures || premium === undefined) return undefined
  const { uid, eid } = entry
  return { premium: String(premium), uid, eid, figures, covers: listOf(NewDataSet?.PremiumDeatils) }
}

/** Why the accident cover was not priced, in the back end's words. */
export const accidentRefusal = (data: BundleData): string | undefined => {
  const Root = rootOf(data, 'pa', '1')?.Root
  return Root && !Root.Policy ? String(Root.ValidationError || 'The accident cover was refused.') : undefined
}

/** Amounts added up to the paisa. */
export const total = (amounts: number[]) =>
  amounts.reduce((sum, amount) => sum + Math.round(amount * 100), 0) / 100

/** The first payment. Paid monthly, it covers two months, but only one of the accident cover. */
export const amountDue = (rows: Pick<ProductRow, 'ProductType' | 'Amount'>[], way: string): number =>
  total(
    rows.map(({ ProductType, Amount }) =>
      way.toUpperCase() === 'MONTHLY' && ProductType !== 'pa' ? 2 * figure(Amount) : figure(Amount),
    ),
  )

/** A premium for the whole bundle. */
export interface BundleCard extends PlanCard {
  /** `row` goes to the back end, `figures` tells how its premium adds up, `covers` are the persons' accident covers. */
  product: { row: ProductRow; figures: Figures; covers?: PricedCover[] }[]
}

interface BundleParts extends Pick<BundleCard, 'QuotationID' | 'ReferenceNo' | 'product'> {
  term: string
  way: InstalmentRow
  members: BeneficiaryRow[]
  /** The first payment as a saved proposal has it. Without it, the products' prices tell. */
  premium?: string | number
}

/** A premium for the whole bundle, in the form that the kits can sell. */
export function bundleCard({ product, term, way, members, premium, ...ids }: BundleParts): BundleCard {
  const rows = product.map(({ row }) => row)
  const base = rows[rows.length - 1]
  const CalculatedServiceResp = { PremWithServTax: String(premium ?? amountDue(rows, way.CMCode)) }
  return {
    UID: base.uid ?? '',
    ...ids,
    Installment: way.CMCode,
    ptTitle: term,
    discountAmount: String(total(rows.map(({ Amount }) => figure(Amount)))),
    saveAmount: '0',
    installmentTitle: way.frequencyTitle,
    selected: true,
    clickColorChange: false,
    product,
    CalculatedServiceResp,
    Request: {
      PolicyType: base.PolicyType,
      Duration: term,
      Installments: way.CMCode,
      BeneficiaryDetails: { Member: members },
      // Saved proposals have these here, too.
      ...{ installmentTitle: way.frequencyTitle, ReferenceNo: ids.ReferenceNo, CalculatedServiceResp },
    },
  }
}

/** A card for each term in which every product has a price, and the ids without which it cannot be bought. */
export const bundleCards = (
  data: BundleData,
  bundle: Bundle,
  members: MemberCard[],
  way: InstalmentRow,
): BundleCard[] =>
  ['1', '2', '3'].flatMap(term => {
    const product = products(bundle, members.length).flatMap(row => {
      const price = priced(data, row.ProductType, term)
      if (!price?.uid || !price.eid || figure(price.premium) <= 0) return []
      const { premium: Amount, uid, eid, figures } = price
      const covers = price.covers.filter(({ SumInsured }) => isSum(SumInsured))
      return { row: { ...row, Amount, uid, eid }, figures, ...(covers.length && { covers }) }
    })
    const { QuotationID, RefrenceNo: ReferenceNo } = data
    const isWhole = ReferenceNo && product.length === products(bundle, members.length).length
    return isWhole
      ? bundleCard({ QuotationID, ReferenceNo, product, term, way, members: rowsOf(members, bundle) })
      : []
  })

/** The sums insured of all products and persons. Unknown if an accident cover was saved without the persons' sums. */
export function totalSum({ product }: BundleCard): number | undefined {
  const parts = product.flatMap(({ row, covers = [] }) => [row, ...covers])
  const isKnown = product.every(({ row, covers }) => row.SumInsured || covers)
  return isKnown ? Math.round(total(parts.map(({ SumInsured }) => figure(SumInsured)))) : undefined
}
