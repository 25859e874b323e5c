import { randomBytes } from 'node:crypto'
import dayjs from 'dayjs'
import { productOf } from '../products/products'
import { Refusal, type Service, type Services } from '../protocol'
import { nextNumber } from '../state'
import { type Contact, type Moment, tell } from './messages'

export interface Policy {
  PolicyNo: string
  QuotationID: string
  username: string
  title: string
  productType: string
  /** One sum insured for the whole family. */
  floater: boolean
  /** First and last day of cover. */
  start: string
  end: string
  /** One payment with tax, and how often it falls due. */
  premium: number
  Installment: string
  holder: Contact & { name: string; address: string }
  insured: { name: string; relation: string; born: string; sumInsured: number; nominee: string }[]
  issued: string
  /** Name of the document's file: the address is all that a reader needs. */
  document: string
}

/** The policy of a paid proposal. It is issued once, however often the proposal is paid. */
export function issuePolicy(QuotationID: string, moment: Moment): Policy {
  const { state, now } = moment
  const earlier = state.policies.find(policy => policy.QuotationID === QuotationID)
  if (earlier) return earlier
  const quote = state.quotes[QuotationID]
  const proposal = state.proposals[QuotationID]
  const offer = quote.offers[proposal.UID]
  const product = productOf(quote.policyType)
  const { Client, Risk } = JSON.parse(proposal.text)
  const { AddrLine1, AddrLine2, AddrLine3, City, State, Pincode, MobileNo, EmailAddr } = Client.Address1
  const number = String(nextNumber(state, 'policy')).padStart(7, '0')
  const today = dayjs(now).startOf('day')
  const policy: Policy = {
    PolicyNo: `${product.policyPrefix}-${today.format('YY-MM')}-${number}-00-000`,
    QuotationID,
    username: quote.username,
    title: product.title,
    productType: product.productType,
    floater: quote.policyType === product.floater,
    start: today.format('YYYY-MM-DD'),
    end: today.add(Number(offer.Duration), 'year').subtract(1, 'day').format('YYYY-MM-DD'),
    premium: offer.premium,
    Installment: offer.Installment,
    holder: {
      name: Client.FirstName,
      email: EmailAddr,
      mobile: MobileNo,
      address: [AddrLine1, AddrLine2, AddrLine3, City, State, Pincode].filter(Boolean).join(', '),
    },
    insured: Risk.BeneficiaryDetails.map((row: any) => ({
      name: row.InsuredName,
      relation: row.Relation,
      born: row.InsuredDob,
      sumInsured: Number(row.SumInsured),
      nominee: row.NomineeName,
    })),
    issued: now.toISOString(),
    document: `${randomBytes(12).toString('hex')}.pdf`,
  }
  state.policies.push(policy)
  sendDocument(policy, moment)
  return policy
}

export const documentPath = ({ document }: Policy) => `documents/${document}`

const sendDocument = (policy: Policy, moment: Moment) =>
  tell(policy.holder, `Your policy ${policy.PolicyNo}`, moment, documentPath(policy))

const createPdf: Service = ({ policyNo }, context) => {
  const policy = context.state.policies.find(({ PolicyNo }) => PolicyNo === policyNo)
  if (!policy || policy.username !== context.agent?.username) throw new Refusal('This policy was not found.')
  sendDocument(policy, context)
  return {}
}

export const policies: Services = { 'RODazave.svc/CreatePDF': createPdf }
