import { coverLists, type PricedCover } from '../../src/kits/covers/covers'
import { templates } from '../data/accident-orvin'
import { accidentOrvin } from '../products/accident-orvin'
import { priceAccident } from '../products/accident-price'
import type { Service, Services } from '../protocol'
import type { Quote } from '../records'
import { ownOffer, quoted } from './quotes'

/** The row of somebody who takes a template. */
const templateRow = (row: any, id: string) => ({
  ...row,
  ...coverLists(code => String(templates[id].sums[code] ?? 0)),
})

const askTemplates: Service = (record, context) => {
  const row = {
    MemberId: 1,
    Relation: 'SELF',
    InsuredDob: record.DOB,
    InsuredGender: record.Gender,
    InsuredOccpn: record.Occupation,
    AnualIncome: record.AnnualIncome,
  }
  const offers = Object.keys(templates).map(plan => {
    const Risk = { BeneficiaryDetails: [templateRow(row, plan)], IscmEmployee: record.IscmEmployee }
    const [{ answer, ...offer }] = priceAccident({ Risk }, ['1']).offers
    return { ...offer, plan }
  })
  const data = (quote: Quote) => ({
    Templates: Object.values(quote.offers).map(({ plan = '', UID, premium, Duration }) => ({
      TemplateId: plan,
      eID: quote.QuotationID,
      UID,
      Title: templates[plan].title,
      TotalPremium: premium.toFixed(2),
      Duration,
    })),
  })
  return quoted({ members: [row], offers, data }, accidentOrvin.productType, {}, context)
}

/** What a template covers, as an enquiry for it would be answered; its ids are known from the list. */
const askTemplate: Service = ({ TemplateId, eID }, context) => {
  const { quote, offer } = ownOffer({ QuotationID: eID, UID: `${eID}${TemplateId}F1` }, context)
  const IscmEmployee = context.agent?.user.UserType
  const Risk = { BeneficiaryDetails: [templateRow(quote.members[0], TemplateId)], IscmEmployee }
  const { Installment, Duration } = offer
  const [{ answer }] = priceAccident({ Risk }, ['1']).offers
  return { Data: { PurchaseResponse: [{ Installment, Duration, ...answer }] } }
}

const breakUp: Service = ({ quotationID, UID }, context) => {
  const { quote } = ownOffer({ QuotationID: quotationID, UID }, context)
  const { covers } = priceAccident({ Risk: { BeneficiaryDetails: quote.members } })
  const PremiumBreakup = covers.flatMap(({ MaxSumInsured, ...cover }: PricedCover) =>
    cover.SumInsured === '0' ? [] : cover,
  )
  return { Data: { PremiumBreakup } }
}

/** What only accident covers have: ready-made ones, and the price of each part. */
export const accident: Services = {
  'QuotePurchase.svc/GetPremiumBreakup_PA': breakUp,
  'QuoteEnquiry.svc/GetPADetailsTemplate': askTemplates,
  'QuoteEnquiry.svc/ENQ_PATemplates': askTemplate,
}
