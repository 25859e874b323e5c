import { figure } from '../../core/amounts'
import type { PlanCard } from '../../core/records'
import { TOTAL } from './break-up'
import { contractType } from './risk'

/** `Data` of a vehicle's enquiry. */
export interface VehicleQuotation {
  RefrenceNo: string
  QuotationID: string
  /** Third party cover alone may have no insured value. */
  IDV_Details?: Record<string, string>
  IDV_Details_Prev?: Record<string, string>
  MaxDiscount?: string | number
  /** The first is sold. */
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

/** Up to this an agent may lower the premium. */
export const largestDiscount = ({ MaxDiscount }: VehicleQuotation) => Math.abs(figure(MaxDiscount))

/** For what the vehicle can be insured; with the value that was asked for, wherever that stands among them now. */
export function insuredValues(
  { IDV_Details, IDV_Details_Prev }: Pick<VehicleQuotation, 'IDV_Details' | 'IDV_Details_Prev'>,
  asked: string,
): string[] {
  const details = (asked !== '0' && IDV_Details_Prev) || IDV_Details || {}
  const values = [1, 2, 3, 4, 5].map(place => String(details[`IDV_val${place}`] ?? '')).filter(figure)
  if (asked === '0') return values
  const others = values.filter(value => figure(value) !== figure(asked))
  return [...others, asked].sort((one, other) => figure(one) - figure(other))
}

/** The one offer as the kits know a chosen premium: it insures nobody. Its figures go into records as text. */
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
    // It begins with the years.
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
