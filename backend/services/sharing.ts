import { rupees } from '../../src/core/amounts'
import type { Context, Reply, Service, ServiceRule, Services } from '../protocol'
import { Refusal } from '../protocol'
import type { Message, Offer, Quote } from '../records'
import { send, tell } from './messages'
import { customerOf, ownProposal } from './proposals'
import { ownOffer } from './quotes'

/** Names the quote by the number that the agent sees in the app. */
const quoteText = (name: string, { RefrenceNo }: Quote, { premium }: Offer) =>
  `Dear ${name}, your quote number ${RefrenceNo}: a premium of ${rupees(premium)}.`

/** Tells a customer of a quotation, and notes whom it was for. */
function sendQuote(kind: Message['kind'], record: any, context: Context): Reply {
  const { pname, qid, emailto, mobile, uid, HOR_uid, HKL_uid, PA_uid, TOPUP_uid } = record
  const to: string | string[] = kind === 'SMS' ? mobile : emailto
  const reply = { ReturnMsg: `The quote has been sent by ${kind}.` }
  // Quick quotes are sent without a session, even after sign-in. The phone priced them: there is nothing to look up.
  if (!context.session) {
    send(kind, to, `Dear ${pname}, your quick quote is ready. Please ask your agent for details.`, context)
    return reply
  }
  // A combined cover names the premiums of all its products; one of them stands for the whole.
  const uids: string[] = [uid, HOR_uid, HKL_uid, PA_uid, TOPUP_uid].flat()
  const UID = uids.find(id => context.state.quotes[qid]?.offers[id]) ?? ''
  const { quote, offer: priced } = ownOffer({ QuotationID: qid, UID }, context)
  // Where one id stands for several terms, the proposal says which the customer wants.
  const proposal = context.state.proposals[qid]
  const offer = proposal?.UID === UID ? proposal.offer : priced
  const contact = kind === 'SMS' ? { mobile: [to].flat()[0] } : { email: [to].flat()[0] }
  quote.sentTo = { ...quote.sentTo, UID, name: pname, ...contact }
  send(kind, to, quoteText(pname, quote, offer), context)
  return reply
}

const quoteBy = (kind: Message['kind']): ServiceRule => ({
  signedOut: true,
  answer: (record, context) => sendQuote(kind, record, context),
})

const sendProposal: Service = (record, context) => {
  const proposal = ownProposal(record, context)
  proposal.sent = context.now.toISOString()
  const { RefrenceNo } = context.state.quotes[proposal.QuotationID]
  tell(customerOf(proposal), `Please read and complete your proposal, quote number ${RefrenceNo}.`, context)
  return {}
}

const sendAgain: Service = (record, context) => {
  const { quote, offer } = ownOffer(record, context)
  const ReturnMsg = 'The customer has been sent the details again.'
  if (context.state.proposals[quote.QuotationID]) return { ...sendProposal(record, context), ReturnMsg }
  if (!quote.sentTo) throw new Refusal('This quote was not sent to a customer yet.')
  tell(quote.sentTo, quoteText(quote.sentTo.name, quote, offer), context)
  return { ReturnMsg }
}

const shareBrochure: Service = ({ cust_email, cust_mobile, pdflink, pdfname }, context) => {
  const link = String(pdflink).replace(context.baseUrl, '')
  tell({ email: cust_email, mobile: cust_mobile }, `For you to read: ${pdfname}`, context, link)
  return {}
}

/** What agents send to their customers. */
export const sharing: Services = {
  'RODazave.svc/SendQuotationByEmail': quoteBy('e-mail'),
  'RODazave.svc/SendQuotationByEmail_Combo': quoteBy('e-mail'),
  'RODazave.svc/SendQuotationBySMS': quoteBy('SMS'),
  'RODazave.svc/SendQuotationBySMS_Combo': quoteBy('SMS'),
  'RODazave.svc/Eproposal': sendProposal,
  'RODazave.svc/Wexor_Eproposal': sendProposal,
  'RODazave.svc/Retrigger_Eproposal': sendAgain,
  'RODazave.svc/SendCollateralMailSMS': shareBrochure,
}
