import type { App } from '../../app/app'
import { callServiceForFirstTimeDetails } from '../../core/enquiry'
import type { MemberCard } from '../../core/members'
import { type Bundle, flagged, type ProductType, products, rowsOf } from './bundle'

export interface Asked {
  Installments: string[]
  /** The quotation to price again. */
  QuotationID?: string
  changes?: ProductType[]
  amounts?: Partial<Record<ProductType, string>>
}

/** The request for what these persons pay for the bundle, for every term. */
export function enquiry(
  { session }: App,
  members: MemberCard[],
  bundle: Bundle,
  { Installments, QuotationID = '', changes = [], amounts }: Asked,
): object {
  const { Duration, RefrenceNo, Client, Risk } = callServiceForFirstTimeDetails(
    session,
    '',
    rowsOf(members, bundle),
    members,
  )
  const [{ pincode: Pincode, city: City, state: State }] = members
  const Product = products(bundle, members.length, amounts)
  const flag = (type: ProductType) => (Product.some(({ ProductType }) => ProductType === type) ? '1' : '0')
  return {
    Duration,
    Installments,
    RefrenceNo,
    Client: { ...Client, Address1: { ...Client.Address1, Pincode, City, State } },
    QuotationID,
    isOpt_HKL: flag('hkl'),
    isChanged: flagged.map(type => (changes.includes(type) ? '1' : '0')).join(''),
    isOpt_PA: flag('pa'),
    isOpt_HOR: flag('healthorvin'),
    isOpt_TOPUP: flag('topup'),
    Product,
    Risk: {
      Duration: Risk.Duration,
      IscmEmployee: Risk.IsCmEmployee,
      IsPos: Risk.IsPos,
      BeneficiaryDetails: Risk.BeneficiaryDetails,
    },
  }
}
