import type { App } from '../../app/app'
import { dashed } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { marriedStatusArray } from '../../core/people'
import type { ProceedRequest } from '../../core/records'
import type { ProposerParams } from '../../kits/proposer/definition'
import type { ProductRow } from './bundle'
import { type BundleCard, bundleCard } from './card'

/** What the dashboard hands over: the last save, and the quote's number beside it. */
export interface SavedBundle {
  saved: ProceedRequest
  referenceNo: string
}

/** Persons and premium of a saved proposal, for the proposer page. Older ones have little in `CardDetails`. */
export function resumeBundle(app: App, { saved, referenceNo }: SavedBundle): ProposerParams {
  const { QuotationID, UID, Product = [], Risk } = saved
  const card = (Risk.CardDetails ?? {}) as Partial<BundleCard>
  const code = String(card.Installment ?? Risk.Installments ?? 'FULL')
  const way = app.data?.Masters.Installments.find(({ CMCode }) => CMCode === code)
  const product = (Product as ProductRow[]).map((row, i) => ({ figures: {}, ...card.product?.[i], row }))
  return {
    buyPageMemberDetailsResult: personsOf(saved),
    buyPageCardDetailsResult: {
      ...bundleCard({
        QuotationID,
        ReferenceNo: referenceNo,
        product,
        term: String(Risk.Duration),
        way: way ?? { CMCode: code, frequencyCode: '', frequencyTitle: code },
        members: Risk.BeneficiaryDetails ?? [],
        premium: Risk.TotalPremiumAmount ?? undefined,
      }),
      UID,
      selected: false,
      clickColorChange: true,
    },
  }
}

/** The persons' cards. What the proposer's card lacks comes from the client's record. */
function personsOf({ Client, Risk }: ProceedRequest): MemberCard[] {
  const [proposer, ...others] = Risk.MemberDetails ?? []
  const address = Client.Address1
  const home = { pincode: address?.Pincode ?? '', city: address?.City ?? '', state: address?.State ?? '' }
  const status = marriedStatusArray.find(({ maritalCode }) => maritalCode === Client.MaritalStatus)
  const known: Partial<MemberCard> = {
    proposerName: Client.FirstName,
    Gender: Client.Gender,
    age: dashed(Client.DOB ?? ''),
    maritalStatus: status?.code,
    maritalCode: status?.maritalCode,
    occupationCode: Client.Occupation,
    pan: Client.PANNo,
    address: address?.AddrLine1,
    address2: address?.AddrLine2,
    address3: address?.AddrLine3,
    ...home,
    mobile: address?.MobileNo,
    proposerEmail: address?.EmailAddr,
  }
  const filled = (card: object = {}) => Object.fromEntries(Object.entries(card).filter(([, value]) => value))
  return [{ ...proposer, ...filled(known), ...filled(proposer) }, ...others].map(member => ({
    ...member,
    occupationCode: member.occupationCode || member.Occupation,
  }))
}
