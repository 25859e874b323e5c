import type { PlanCard } from '../../core/records'
import { contractType } from './risk'

/** `Data` of a vehicle's enquiry. */
export interface VehicleQuotation {
  RefrenceNo: string
  QuotationID: string
  /** Third party cover alone may have no insured value. */
  IDV_Details?: Record<string, string>
  IDV_Details_Prev?: Record<string, string>
  MaxDiscount?: string | number
  PurchaseResponse: Offer[]
}

interface Offer {
  UID: string
  Duration: string
  RiskType: string
  CPAYear?: string | number | null
  /** Every line of the premium. */
  Premium: Record<string, string | number>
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
      CPAYear: String(CPAYear ?? ''),
      PremWithServTax: String(Premium.total_prem),
    },
  }
}
