import { plainDate } from '../dates'
import { payment, yearlyPremium } from '../products/pricing'
import { productOf } from '../products/products'
import { type Context, Refusal, type Service, type Services, signedIn } from '../protocol'
import { nextNumber } from '../state'

export interface Quote {
  QuotationID: string
  RefrenceNo: string
  username: string
  created: string
  policyType: string
  /** The insured persons as they were priced. */
  members: any[]
  /** What can be bought, by `UID`. */
  offers: Record<string, Offer>
}

/** One way to pay for one term. */
export interface Offer {
  UID: string
  Installment: string
  Duration: string
  /** One payment with tax. */
  premium: number
}

/** The quotation and offer that a request names, where they belong to the agent who asks. */
export function ownOffer(ids: { QuotationID: string; UID: string }, context: Context) {
  const quote = ownQuote(ids.QuotationID, context)
  const offer = quote.offers[ids.UID]
  if (!offer) throw new Refusal('This premium is not part of the quotation.')
  return { quote, offer }
}

function ownQuote(id: string, { state, agent }: Context): Quote {
  const quote = state.quotes[id]
  if (!quote || quote.username !== agent?.username) throw new Refusal('This quotation was not found.')
  return quote
}

const askPremium: Service = (record, context) => {
  const { state, now } = context
  const { PolicyType: policyType, BeneficiaryDetails } = record.Risk
  const product = productOf(policyType)
  const rows: any[] = [BeneficiaryDetails].flat()
  const floater = policyType === product.floater
  if (rows.length < (floater ? 2 : 1)) throw new Refusal('There are too few members for this policy.')
  const earlier = record.QuotationID ? ownQuote(record.QuotationID, context) : undefined
  if (earlier && state.policies.some(({ QuotationID }) => QuotationID === earlier.QuotationID)) {
    throw new Refusal('A policy has already been issued on this quotation.')
  }

  const yearly = yearlyPremium(product, rows, floater, now)
  const ways = ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY', 'YEARLY']
  const asked = [record.Installments].flat().sort((a, b) => ways.indexOf(a) - ways.indexOf(b))
  const terms = [record.Duration].flat().map(String).sort()
  const priced = asked.flatMap(Installment =>
    terms.map(Duration => ({
      Installment,
      Duration,
      ...payment(yearly, Number(Duration), Installment, floater),
    })),
  )

  const number = earlier ? '' : String(nextNumber(state, 'quote')).padStart(7, '0')
  const quote: Quote = earlier ?? {
    QuotationID: `Q${number}`,
    RefrenceNo: `R${number}`,
    username: signedIn(context).username,
    created: now.toISOString(),
    policyType,
    members: [],
    offers: {},
  }
  state.quotes[quote.QuotationID] = quote
  quote.policyType = policyType
  quote.members = rows.map(echoed)

  const PurchaseResponse = priced.map(
    ({ Installment, Duration, premium, saving, savingRate, loadingRate }) => {
      const UID = `${quote.QuotationID}${Installment[0]}${Duration}`
      quote.offers[UID] = { UID, Installment, Duration, premium }
      const OutputRes = {
        PremWithServTax: premium.toFixed(2),
        LngTrmDisc: saving ? saving.toFixed(2) : '0',
        LngTrmDiscRate: String(savingRate),
        // The app shows this rate of an instalment as its loading.
        FmlyDiscRate: String(loadingRate),
        PreviousAmount: premium.toFixed(2),
        KeralaCess: '0',
      }
      const Member = quote.members.length > 1 ? quote.members : quote.members[0]
      const BeneficiaryDetails = { PolicyType: policyType, Member }
      const InputParameters = {
        PolicyType: policyType,
        Duration,
        Installments: Installment,
        BeneficiaryDetails,
      }
      return {
        Installment,
        Duration,
        UID,
        [product.result]: { Root: { Policy: { OutputRes, InputParameters } } },
      }
    },
  )
  return { Data: { RefrenceNo: quote.RefrenceNo, QuotationID: quote.QuotationID, PurchaseResponse } }
}

/** A row as it comes back: every value as text, and the date of birth with a time. */
const echoed = (row: Record<string, unknown>) => ({
  ...Object.fromEntries(
    Object.entries(row).map(([name, value]) => [name, typeof value === 'number' ? String(value) : value]),
  ),
  InsuredDob: `${plainDate(row.InsuredDob, '/')} 00:00:00`,
})

export const quotes: Services = {
  'QuotePurchase.svc/ENQ_Policy': askPremium,
  'HUQuoteEnquiry.svc/ENQ_Policy': askPremium,
}
