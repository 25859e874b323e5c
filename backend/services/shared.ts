import { appData } from '../data/app-data'
import { merrowTables } from '../data/health-merrow'
import { areaOf } from '../data/pincodes'
import { type Context, Refusal, type Reply, type Service, type ServiceRule, type Services } from '../protocol'
import type { Message } from '../records'
import { send, tell } from './messages'
import { checkOneTimePassword, sendOneTimePassword } from './one-time-passwords'
import { confirmProposal, contactOf, ownProposal } from './proposals'
import { ownOffer } from './quotes'

const bootstrap = (Data: object) => ({ signedOut: true as const, answer: () => ({ Data }) })

const dropDowns: Record<string, string[][]> = {
  RP: [
    ['Health', 'HKL', 'HKL-26-01-0000123-00-000'],
    ['Motor', 'motor', 'CAR-26-01-0000123-00-000'],
  ],
  PG: [
    ['Online payment', 'online', ''],
    ['Cheque', 'cheque', ''],
    ['Payment link', 'link', ''],
  ],
}

const confirmationBy = (mobileNo: string, { session }: Context) =>
  `confirmation by ${mobileNo}, asked by ${session?.username}`

/** Tells a customer of a quotation, and notes whom it was for. */
function sendQuote(kind: Message['kind'], record: any, context: Context): Reply {
  const { pname, qid, emailto, mobile, uid, HOR_uid, HKL_uid, PA_uid, TOPUP_uid } = record
  const to: string | string[] = kind === 'SMS' ? mobile : emailto
  const reply = { ReturnMsg: `The quote has been sent by ${kind}.` }
  // Everybody may share a quick quote: the phone priced it, so there is nothing to look up.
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
  const premium = `a premium of ₹ ${offer.premium.toLocaleString('en-IN')}`
  send(kind, to, `Dear ${pname}, your quotation ${qid}: ${premium}.`, context)
  return reply
}

const quoteByEmail: ServiceRule = {
  signedOut: true,
  answer: (record, context) => sendQuote('e-mail', record, context),
}
const quoteBySms: ServiceRule = {
  signedOut: true,
  answer: (record, context) => sendQuote('SMS', record, context),
}

export const sendProposal: Service = (record, context) => {
  const proposal = ownProposal(record, context)
  proposal.sent = context.now.toISOString()
  tell(contactOf(proposal), `Please read and complete your proposal ${record.QuotationID}.`, context)
  return {}
}

export const shared: Services = {
  'RODazave.svc/Bootstrap': bootstrap(appData),
  'MRWQuoteEnquiry.svc/GetBootstrapDetails_MRW': bootstrap(merrowTables),
  'RODazave.svc/GetDropDownValues': {
    signedOut: true,
    plainRequest: true,
    answer({ sType }) {
      const rows = dropDowns[sType] ?? []
      const liDropDown = rows.map(([DisplayValue, StoreValue, Placeholder]) => ({
        DisplayValue,
        StoreValue,
        Placeholder,
      }))
      return { Data: { liDropDown } }
    },
  },
  'RODazave.svc/GetPinDetails'({ pin }) {
    const area = areaOf(pin)
    if (!area) throw new Refusal('We do not serve this pincode.', '801')
    const [city, state, Zone] = area
    return { Data: { city, state, Zone } }
  },
  'RODazave.svc/GenerateOTP'({ mobileNo }, context) {
    sendOneTimePassword(confirmationBy(mobileNo, context), mobileNo, context)
    return {}
  },
  'RODazave.svc/ValidateOTP': {
    // On its "807" the app stays where it is.
    sessionOverCode: '870',
    answer({ mobileNo, otp }, context) {
      checkOneTimePassword(confirmationBy(mobileNo, context), otp, context, ['400', '870'])
      confirmProposal(context)
      return {}
    },
  },
  'RODazave.svc/SendQuotationByEmail': quoteByEmail,
  'RODazave.svc/SendQuotationByEmail_Combo': quoteByEmail,
  'RODazave.svc/SendQuotationBySMS': quoteBySms,
  'RODazave.svc/SendQuotationBySMS_Combo': quoteBySms,
  'RODazave.svc/Eproposal': sendProposal,
  'RODazave.svc/Wexor_Eproposal': sendProposal,
  'RODazave.svc/ABHAProcess': {
    signedOut: true,
    plainRequest: true,
    // For the one page that makes the address itself.
    beside: { Table: [{ Message: 'Valid', Token: 'health-account' }] },
    answer: (_, { baseUrl }) => ({
      ReturnCode: '200',
      Data: { RedirectURL: `${baseUrl}ABHAProcess/web/#/app-home-page` },
    }),
  },
}
