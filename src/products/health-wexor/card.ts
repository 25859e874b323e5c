import { figure } from '../../core/amounts'
import { type EchoedRequest, type PlanCard, pricedRows } from '../../core/records'
import { copy } from '../../core/watched'
import type { EnquiryData, PricedEntry } from '../../kits/plans/answer'
import { termDiscount } from './sums'

type Amount = string | number

interface Parameters extends EchoedRequest {
  NetPremium: Amount
  TaxPremium: Amount
  /** With tax, and with the cess. */
  TotalPremium: Amount
  KeralaCess?: Amount
  PreviousAmount?: Amount
  /** "True" for an employee of the insurer. */
  IsCmEmployee?: string
}

/** A premium in the back end's own form. The whole entry is saved with the proposal. */
export interface WexorEntry extends PricedEntry {
  Result_wexor: { Root: { Policy: { Parameters: Parameters } } }
}

export interface WexorCard extends PlanCard {
  entry: WexorEntry
}

export const parametersOf = ({ Result_wexor }: WexorEntry) => Result_wexor.Root.Policy.Parameters

export const isPriced = (entry: PricedEntry): boolean =>
  figure((entry as Partial<WexorEntry>).Result_wexor?.Root?.Policy?.Parameters?.TotalPremium) > 0

/** A premium as all pages know it, in whole rupees. */
export function wexorCard(
  { QuotationID, ReferenceNo }: Pick<PlanCard, 'QuotationID' | 'ReferenceNo'>,
  entry: WexorEntry,
): WexorCard {
  const { TotalPremium, KeralaCess = 0, PreviousAmount = TotalPremium, ...echoed } = parametersOf(entry)
  const { PolicyType, Duration, Installments, BeneficiaryDetails } = echoed
  const total = Math.round(figure(TotalPremium))
  const full = Math.round(total + (total * termDiscount(Number(entry.Duration))) / 100)
  // Everybody was priced with the same invented date of birth.
  const persons = pricedRows({ BeneficiaryDetails }).map(row => ({ ...row, InsuredDob: '' }))
  return {
    UID: entry.UID,
    QuotationID,
    ReferenceNo,
    Installment: entry.Installment,
    selected: true,
    clickColorChange: false,
    ptTitle: String(entry.Duration),
    discountAmount: String(total),
    saveAmount: String(full - total),
    Request: {
      PolicyType,
      Duration,
      Installments,
      BeneficiaryDetails: { Member: persons.length > 1 ? persons : persons[0] },
    },
    CalculatedServiceResp: { PremWithServTax: total, PreviousAmount, KeralaCess },
    entry,
  }
}

/**
 * The premiums that are paid at once and can be bought, the shortest term first. The quotation's reference may be
 * missing: without a KYC check nothing asks for it.
 */
export const wexorCards = ({ QuotationID, RefrenceNo, PurchaseResponse }: EnquiryData): WexorCard[] =>
  (PurchaseResponse as WexorEntry[])
    .filter(({ Installment, Duration, UID }) => Installment === 'FULL' && QuotationID && Duration && UID)
    .map(entry => wexorCard({ QuotationID, ReferenceNo: RefrenceNo }, entry))
    .sort((one, other) => Number(one.ptTitle) - Number(other.ptTitle))

/**
 * The same premium after it was priced again. Only its amounts are taken over: the answer names the insured
 * persons in another way. Where the term is missing, the premium stays as it was.
 */
export function renewed(card: WexorCard, entries: PricedEntry[]): WexorCard {
  const { Duration, Installment } = card.entry
  const found = (entries as WexorEntry[]).findLast(
    other => String(other.Duration) === String(Duration) && other.Installment === Installment,
  )
  if (!found) return card
  const { TotalPremium, KeralaCess = 0 } = parametersOf(found)
  const PreviousAmount = Number((figure(TotalPremium) - figure(KeralaCess)).toFixed(2))
  const entry = copy(card.entry)
  entry.UID = found.UID
  Object.assign(parametersOf(entry), { TotalPremium, KeralaCess, PreviousAmount })
  const { selected, clickColorChange } = card
  return { ...wexorCard(card, entry), selected, clickColorChange }
}
