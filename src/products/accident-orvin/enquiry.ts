import type { App } from '../../app/app'
import { listOf, type Refuse } from '../../core/answer'
import { callServiceForFirstTimeDetails } from '../../core/enquiry'
import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, type EnquiryRequest, inserted } from '../../core/records'
import type { PricedCover } from '../../kits/covers/covers'
import { isNumbered } from '../../kits/plans/answer'
import { type AccidentData, pricedIn } from './card'

interface Asked {
  members: MemberCard[]
  rows: BeneficiaryRow[]
  /** A quotation that is priced again for the proposer's home. */
  QuotationID?: string
}

/** Employees have a discount of their own. */
export const isEmployee = ({ session }: App) => session.get('IsCMEmployee') === 'Y'

export const policyType = (members: unknown[]) => (members.length > 1 ? 'PATF' : 'PATI')

function enquiry({ session }: App, { members, rows, QuotationID }: Asked): object {
  const usual = callServiceForFirstTimeDetails(session, policyType(members), rows, members)
  const [{ Gender, maritalCode, pincode }] = members
  const Client = QuotationID
    ? { ...usual.Client, Address1: { ...usual.Client.Address1, Pincode: pincode } }
    : {
        ...usual.Client,
        Salutation: Gender === 'F' ? (maritalCode === 'M' ? 'MRS' : 'MS') : 'MR',
        DOB: '',
        Gender,
      }
  const { IsCmEmployee, ...Risk } = usual.Risk
  const record: EnquiryRequest = {
    ...usual,
    Client,
    QuotationID,
    Risk: inserted(Risk, { Duration: { IscmEmployee: IsCmEmployee } }),
  }
  return inserted(record, { RefrenceNo: { ProductType: 'pa' } })
}

/** Asks what the covers of these persons cost. Undefined once the user was told why there is no premium. */
export async function askPremiums(app: App, asked: Asked, refuse: Refuse): Promise<AccidentData | undefined> {
  const answer = await app.service.ask<AccidentData>('QuotePurchase.svc/ENQ_Policy', enquiry(app, asked), {
    needs: 'PurchaseResponse',
  })
  if (answer?.ReturnCode !== '0') return void refuse(answer)
  const data = pricedOrTold(app, answer.Data, refuse)
  if (!data || asked.QuotationID || isNumbered(data, data.PurchaseResponse[0])) return data
  refuse()
}

/** The answer if it has premiums. If not, the user is told why. */
export function pricedOrTold<Data extends Pick<AccidentData, 'PurchaseResponse'>>(
  app: App,
  answered: Data,
  refuse: Refuse,
): Data | undefined {
  const data = { ...answered, PurchaseResponse: listOf(answered.PurchaseResponse) }
  const refusal = data.PurchaseResponse[0]?.Result_pa?.Root?.ValidationError
  if (pricedIn(data)) return data
  if (refusal) app.service.showToast(refusal)
  else refuse()
}

/** What each cover of the last enquiry costs for a year. */
export async function askBreakUp(
  app: App,
  { QuotationID: quotationID, PurchaseResponse: [{ UID }] }: AccidentData,
  refuse: Refuse,
): Promise<PricedCover[] | undefined> {
  const path = 'QuotePurchase.svc/GetPremiumBreakup_PA'
  const answer = await app.service.ask<{ PremiumBreakup: PricedCover[] }>(
    path,
    { quotationID, UID },
    { needs: 'PremiumBreakup' },
  )
  if (answer?.ReturnCode === '0') return listOf(answer.Data.PremiumBreakup)
  refuse(answer)
}
