import { coverLists, coverNames, type PricedCover } from '../../src/kits/covers/covers'
import { templates } from '../data/accident-orvin'
import { plainDate } from '../dates'
import { type Context, Refusal, type Service } from '../protocol'
import type { Offer, Quote } from '../records'
import { ownOffer, quoted } from '../services/quotes'
import { priceAccident } from './accident-price'
import { coverOf, personsLack } from './health'
import type { Product } from './product'

/** A second son's code has a digit; whom it insures is told by the date of birth. */
const person = (row: any) => ({
  relation: String(row.Relation).toUpperCase().replace(/\d$/, ''),
  born: plainDate(row.InsuredDob),
})

const rowsOf = ({ BeneficiaryDetails, beneficiaryDetailsMember }: any): any[] =>
  BeneficiaryDetails ?? beneficiaryDetailsMember ?? []

/** One `UID` stands for every term and way to pay: the save says which is meant. A template has one of its own. */
function chosenOffer({ UID, Risk }: any, { offers }: Quote): Offer {
  const way = String(Risk.Installments).toUpperCase()
  const offer = Object.values(offers).find(
    ({ Duration, Installment, plan }) => !plan && Duration === String(Risk.Duration) && Installment === way,
  )
  if (!offer && !offers[UID].plan) throw new Refusal('There is no such term or way to pay.')
  return offer ?? offers[UID]
}

const rupees = (amount: string | number) => `Rs. ${Number(amount).toLocaleString('en-IN')}`

/** The row of somebody who takes a template. */
const templateRow = (row: any, id: string) => ({
  ...row,
  ...coverLists(code => String(templates[id].sums[code] ?? 0)),
})

const askTemplates: Service = (record, context) => {
  const row = {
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
  return quoted({ members: [row], offers, data }, 'pa', {}, context)
}

/** What a template covers, as an enquiry for it would be answered. */
const askTemplate: Service = ({ TemplateId, eID }, context) => {
  const { quote, offer } = ownOffer({ QuotationID: eID, UID: `${eID}${TemplateId}F1` }, context)
  const IscmEmployee = context.agent?.user.UserType
  const Risk = { BeneficiaryDetails: [templateRow(quote.members[0], TemplateId)], IscmEmployee }
  const { QuotationID, RefrenceNo } = quote
  const { UID, Installment, Duration } = offer
  const [{ answer }] = priceAccident({ Risk }, ['1']).offers
  return { Data: { QuotationID, RefrenceNo, PurchaseResponse: [{ UID, Installment, Duration, ...answer }] } }
}

const breakUp: Service = ({ quotationID, UID }, context: Context) => {
  const { quote } = ownOffer({ QuotationID: quotationID, UID }, context)
  const { covers } = priceAccident({ Risk: { BeneficiaryDetails: quote.members } })
  const PremiumBreakup = covers.flatMap(({ MaxSumInsured, ...cover }: PricedCover) =>
    Number(cover.SumInsured) ? cover : [],
  )
  return { Data: { PremiumBreakup } }
}

export const accidentOrvin: Product = {
  title: 'Accident Orvin',
  productType: 'pa',
  policyTypes: ['PATI', 'PATF'],
  policyPrefix: 'PAL',
  services: { selling: ['QuotePurchase.svc'], payment: 'Payment.svc' },
  pendingCode: '500',
  price: record => ({ members: record.Risk.BeneficiaryDetails, offers: priceAccident(record).offers }),
  lacks(record, quote) {
    const { Risk } = record
    const rows = rowsOf(Risk)
    return personsLack({ ...record, Risk: { ...Risk, BeneficiaryDetails: rows } }, quote, person)
  },
  due: chosenOffer,
  covers: ({ Risk }) =>
    rowsOf(Risk).map(row => {
      const { title, facts } = coverOf(row, person(row), false)
      const sums = [...row.PrimaryCover.Cover, ...row.SecondaryCover.Cover]
        .filter(({ SumInsured }) => Number(SumInsured))
        .map(({ CoverCode, SumInsured }) => `${coverNames[CoverCode as 'AD']} ${rupees(SumInsured)}`)
      return { title, facts: [...facts, ...sums] }
    }),
  more: {
    'QuotePurchase.svc/GetPremiumBreakup_PA': breakUp,
    'QuoteEnquiry.svc/GetPADetailsTemplate': askTemplates,
    'QuoteEnquiry.svc/ENQ_PATemplates': askTemplate,
  },
}
