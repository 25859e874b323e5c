import { randomBytes } from 'node:crypto'
import dayjs from 'dayjs'
import { type Context, Refusal, type Service, type Services } from '../protocol'
import type { Policy } from '../records'
import { nextNumber } from '../state'
import { type Moment, tell } from './messages'
import type { Purchase } from './purchases'

/** The policy of a paid purchase. It is issued once, however often it is paid. */
export function issuePolicy({ QuotationID, username, offer, ...purchase }: Purchase, moment: Moment): Policy {
  const { state, now } = moment
  const earlier = state.policies.find(policy => policy.QuotationID === QuotationID)
  if (earlier) return earlier
  const number = String(nextNumber(state, 'policy')).padStart(7, '0')
  const told = purchase.policy(now)
  const policy: Policy = {
    PolicyNo: `${purchase.policyPrefix}-${dayjs(now).format('YY-MM')}-${number}-00-${purchase.policyEnd}`,
    QuotationID,
    username,
    end: dayjs(told.start).add(Number(offer.Duration), 'year').subtract(1, 'day').format('YYYY-MM-DD'),
    premium: offer.later ?? offer.premium,
    Installment: offer.Installment,
    ...told,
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

export const ownPolicies = ({ state, agent }: Context) =>
  state.policies.filter(({ username }) => username === agent?.username)

function ownPolicy(number: string, context: Context): Policy {
  const policy = ownPolicies(context).find(({ PolicyNo }) => PolicyNo === number)
  if (!policy) throw new Refusal('This policy was not found.')
  return policy
}

const createPdf: Service = ({ policyNo }, context) => {
  sendDocument(ownPolicy(policyNo, context), context)
  return {}
}

const getPdf: Service = ({ policyno }, context) => ({
  Data: { PdfLink: `${context.baseUrl}${documentPath(ownPolicy(policyno, context))}` },
})

export const policies: Services = {
  'RODazave.svc/CreatePDF': createPdf,
  'RODazave.svc/CreatePDF_Renewal': createPdf,
  'Dashboard.svc/GetPDFDashboard': getPdf,
  'Dashboard.svc/GetDashboardPDF_Ren': getPdf,
}
