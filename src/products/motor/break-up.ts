import { figure, rupees } from '../../core/amounts'
import type { CalculatedServiceResp } from '../../core/records'

/** The member of an answer that has the whole amount to pay. */
export const TOTAL = 'total_prem'

/** The lines of a premium, by the members of the answer. */
const lines: Record<string, string> = {
  od: 'Own damage',
  electAmt: 'Electrical accessories',
  nelectAmt: 'Other accessories',
  biFuelKit: 'Bi-fuel kit',
  tp: 'Third party',
  ncb: 'No-claim bonus',
  discount: 'Discount',
  ownerDriver: 'Owner-driver accident',
  copassanger: 'Accidents of passengers',
  paidDriver: 'Accidents of a paid driver',
  driveremp: 'Liability to drivers',
  otheremp: 'Liability to employees',
  addOn_zerodep: 'Zero depreciation',
  addOn_consum: 'Consumables',
  addOn_roadSide: 'Roadside assistance',
  addOn_engine: 'Engine protection',
  addOn_tyre: 'Tyre cover',
  addOn_inconvenience: 'Inconvenience allowance',
  addOn_ncb: 'Bonus protection',
  addOn_invoice: 'Return to invoice',
  netPrem: 'Net premium',
  GST: 'Goods and services tax',
  keralaCess: 'Kerala cess',
}

/** What makes up the premium; lines without an amount are left out. */
export const breakUp = (premium: CalculatedServiceResp) =>
  Object.fromEntries(
    Object.entries(lines).flatMap(([member, title]) => {
      const amount = figure(premium[member])
      if (!amount) return []
      return [[title, amount < 0 ? `−${rupees(-amount)}` : rupees(amount)]]
    }),
  )
