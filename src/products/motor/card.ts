import { figure } from '../../core/amounts'
import { listOf } from '../../core/answer'
import type { PlanCard } from '../../core/records'
import { isNumbered } from '../../kits/plans/answer'
import type { Answers } from './answers'
import { TOTAL } from './break-up'
import { contractType, coverCode } from './risk'

/** `Data` of the answer to a vehicle's enquiry. */
export interface VehicleQuotation {
  RefrenceNo: string
  QuotationID: string
  /** Third party cover alone may have no insured value. */
  IDV_Details?: Record<string, string>
  IDV_Details_Prev?: Record<string, string>
  MaxDiscount?: string | number
  /** Only the first offer is sold. */
  PurchaseResponse: Offer | Offer[]
}

interface Offer {
  UID: string
  Duration: string
  RiskType: string
  CPAYear?: string | number | null
  /** Every line of the premium. */
  Premium: Record<string, string | number>
}

/** How much an agent may take off the premium. */
export const largestDiscount = ({ MaxDiscount }: VehicleQuotation) => Math.abs(figure(MaxDiscount))

/** The insured values on offer. The one that was asked for is always among them. */
function insuredValues(
  { IDV_Details, IDV_Details_Prev }: Pick<VehicleQuotation, 'IDV_Details' | 'IDV_Details_Prev'>,
  asked: string,
): string[] {
  const details = (asked !== '0' && IDV_Details_Prev) || IDV_Details || {}
  const values = [1, 2, 3, 4, 5].map(place => String(details[`IDV_val${place}`] ?? '')).filter(figure)
  if (asked === '0') return values
  const others = values.filter(value => figure(value) !== figure(asked))
  return [...others, asked].sort((one, other) => figure(one) - figure(other))
}

/** An offer as a premium that the kits can sell. It insures nobody, and its figures are texts for the records. */
export function vehicleCard(
  { QuotationID, RefrenceNo }: Pick<VehicleQuotation, 'QuotationID' | 'RefrenceNo'>,
  { UID, Duration, RiskType, CPAYear, Premium }: Offer,
  cover: string,
): PlanCard {
  return {
    UID,
    QuotationID,
    ReferenceNo: RefrenceNo,
    Installment: 'Full',
    selected: true,
    clickColorChange: false,
    // A duration such as "3 Years" begins with the number.
    ptTitle: String(Duration)[0],
    Request: {
      PolicyType: contractType(cover),
      Duration: String(Duration),
      Installments: 'FULL',
      BeneficiaryDetails: { Member: [] },
    },
    CalculatedServiceResp: {
      ...Premium,
      RiskType,
      CPAYear: figure(CPAYear) ? String(CPAYear) : '',
      PremWithServTax: String(Premium[TOTAL]),
    },
  }
}

/**
 * The premium in an answer, and the insured values on offer; undefined where it lacks a price. A quotation that is
 * priced again keeps the ids and the term that its new answer leaves out.
 */
export function offerOf(answer: VehicleQuotation, asked: Answers, before?: PlanCard) {
  const { IDV_selected_value, coverdetails } = asked
  const [offer] = listOf(answer.PurchaseResponse)
  const ids = {
    QuotationID: answer.QuotationID || asked.QuotationID,
    RefrenceNo: answer.RefrenceNo || (before?.ReferenceNo ?? ''),
  }
  const Duration = String(offer?.Duration || before?.Request.Duration || '')
  const values = insuredValues(answer, IDV_selected_value)
  // Until a value is chosen, the third one counts. Third party cover alone has none.
  const value = IDV_selected_value === '0' && coverdetails.odCheck ? values[2] : IDV_selected_value
  const isPriced = figure(offer?.Premium?.[TOTAL]) && Duration && value
  if (!isPriced || !isNumbered(ids, offer)) return undefined
  return { values, value, card: vehicleCard(ids, { ...offer, Duration }, coverCode(coverdetails)) }
}
