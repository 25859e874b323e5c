import { plainDate } from '../dates'
import { payment, yearlyPremium } from '../products/pricing'
import { productOf, products } from '../products/products'
import { type Context, Refusal, type Service, type Services, signedIn } from '../protocol'
import { nextNumber } from '../state'
import { mustBeUnpaid } from './ledger'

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
  const { PolicyType, BeneficiaryDetails } = record.Risk
  const product = productOf(PolicyType)
  const rows: any[] = [BeneficiaryDetails].flat()
  const floater = PolicyType === product.floater
  if (rows.length < (floater ? product.smallestFamily : 1))
    throw new Refusal('There are too few members for this policy.')
  const yearly = yearlyPremium(product, rows, floater, context.now)
  const priced = asked(record).map(way => ({
    ...way,
    ...payment(yearly, Number(way.Duration), way.Installment, floater),
  }))
  if (!priced.length) throw new Refusal('There is no such term or way to pay.')

  const quote = record.QuotationID ? reopened(record.QuotationID, context) : newQuote(context)
  quote.policyType = PolicyType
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
      const InputParameters = {
        PolicyType,
        Duration,
        Installments: Installment,
        BeneficiaryDetails: { PolicyType, Member },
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

/** Every asked way to pay and term: full payment first, terms rising. */
const asked = ({ Installments, Duration }: { Installments: string[]; Duration: (string | number)[] }) =>
  ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY', 'YEARLY']
    .filter(way => Installments.includes(way))
    .flatMap(Installment =>
      ['1', '2', '3']
        .filter(years => Duration.map(String).includes(years))
        .map(years => ({ Installment, Duration: years })),
    )

function newQuote(context: Context): Quote {
  const { state, now } = context
  const number = String(nextNumber(state, 'quote')).padStart(7, '0')
  const quote: Quote = {
    QuotationID: `Q${number}`,
    RefrenceNo: `R${number}`,
    username: signedIn(context).username,
    created: now.toISOString(),
    policyType: '',
    members: [],
    offers: {},
  }
  state.quotes[quote.QuotationID] = quote
  return quote
}

/** An earlier quotation, priced again: what its customer confirmed no longer holds. */
function reopened(id: string, context: Context): Quote {
  const quote = ownQuote(id, context)
  mustBeUnpaid(id, context.state)
  const proposal = context.state.proposals[id]
  if (proposal) proposal.confirmed = false
  return quote
}

/** A row as it comes back: every value as text, and the date of birth with a time. */
const echoed = (row: Record<string, unknown>) => ({
  ...Object.fromEntries(
    Object.entries(row).map(([name, value]) => [name, typeof value === 'number' ? String(value) : value]),
  ),
  InsuredDob: `${plainDate(row.InsuredDob, '/')} 00:00:00`,
})

export const quotes: Services = Object.fromEntries(
  products.map(({ services }) => [`${services.selling}/ENQ_Policy`, askPremium]),
)
