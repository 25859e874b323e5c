import dayjs from 'dayjs'
import { plainDate } from '../dates'
import { type Context, Refusal, type Service, type Services } from '../protocol'
import type { Policy, Renewal, State } from '../records'
import { nextNumber } from '../state'
import { isFound, onPage } from './lists'
import { ownPolicies } from './policies'
import { pricedAgain } from './proposals'
import { mustBeUnpaid } from './unpaid'

/** Days of the grace period after a policy's end. */
const GRACE = 30

const vehicles: Record<string, string> = { motor: 'motor', fourwheeler: 'car' }

/** The product of a policy, as the filters of the lists name it. */
const kindOf = ({ productType }: Policy) =>
  vehicles[productType.toLowerCase()] ?? (productType === 'pa' ? 'PA' : 'HKL')
const lineOf = (policy: Policy) => (['motor', 'car'].includes(kindOf(policy)) ? 'motor' : 'HKL')

const written = (date: string, form = 'DD-MM-YYYY') => dayjs(date).format(form)
const daysTo = (end: string, now: Date) => dayjs(end).diff(dayjs(now).startOf('day'), 'day')

const isRenewed = ({ PolicyNo }: Policy, { policies }: State) =>
  policies.some(({ renews }) => renews === PolicyNo)

/** The policy that a request names, where the app can renew it. */
function duePolicy({ PreviousPolicyNumber, PolicyEndDate, ProductType }: any, context: Context): Policy {
  const policy = ownPolicies(context).find(
    policy =>
      policy.PolicyNo === PreviousPolicyNumber &&
      written(policy.end) === plainDate(PolicyEndDate) &&
      (lineOf(policy) === 'HKL') === (ProductType === 'HKL'),
  )
  if (!policy) throw new Refusal('No policy of this product has this number and end date.')
  if (isRenewed(policy, context.state)) throw new Refusal('This policy has been renewed already.')
  const days = daysTo(policy.end, context.now)
  if (days < 0) {
    const which = days < -GRACE ? 'Expired policies' : 'Policies in grace period'
    throw new Refusal(`${which} cannot be renewed on the app. Please contact the nearest branch.`)
  }
  return policy
}

/** Five per cent more than a year paid at once, even where the old policy was for three years or paid monthly. */
function renewalAmount({ QuotationID, premium }: Policy, { proposals, quotes }: State): number {
  const sold = proposals[QuotationID]
  const year = { Duration: '1', Installment: 'FULL' }
  return Math.round(
    ((sold && pricedAgain(JSON.parse(sold.text), quotes[QuotationID], year)) ?? premium) * 1.05,
  )
}

const healthPolicy: Service = (record, context) => {
  const { holder } = duePolicy(record, context)
  const PolicyData = {
    InsuredName: holder.name,
    ClientEmailId: holder.email,
    ClientMobileNo: holder.mobile,
    ClientCode: `C${holder.mobile}`,
    ClientMaritalStatus: holder.maritalStatus,
    ClientGender: holder.gender,
    ClientDOB: plainDate(holder.born, '/') ?? '',
  }
  return { Data: { PolicyData } }
}

const motorPolicy: Service = (record, context) => {
  const policy = duePolicy(record, context)
  const Vehicle = { RegistrationNo: policy.registrationNo ?? '' }
  return {
    Data: {
      Root: { Vehicle, PremiumDetail: { TotalPremium: String(renewalAmount(policy, context.state)) } },
    },
  }
}

const knownCustomer: Service = ({ proposal_id }, context) => {
  const kyc = ownPolicies(context).find(({ PolicyNo }) => PolicyNo === proposal_id)?.holder.kyc
  if (!kyc) throw new Refusal('The KYC number of this customer is not known.', '404')
  return { ReturnCode: '200', Data: { CKYCNo: kyc.number, ProposalNo: '', DOB: kyc.born } }
}

/** Prices a renewal for the contact that the agent has confirmed. Asked again, it keeps its number. */
const askPremium =
  (answer: (renewal: Renewal) => object): Service =>
  (record, context) => {
    const policy = duePolicy(record, context)
    const { state, now } = context
    const { PolicyNo, holder } = policy
    const enqID =
      state.renewals[PolicyNo]?.enqID ?? `E${String(nextNumber(state, 'renewal')).padStart(7, '0')}`
    mustBeUnpaid(enqID, state)
    state.renewals[PolicyNo] = {
      enqID,
      PolicyNo,
      name: record.ChangeCustName || holder.name,
      email: record.ChangeEmailID || holder.email,
      mobile: record.ChangeMobileNo || holder.mobile,
      amount: renewalAmount(policy, state),
      at: now.toISOString(),
    }
    return { Data: answer(state.renewals[PolicyNo]) }
  }

const premium = askPremium(({ enqID, amount }) => ({ enqID, GrossPremium: String(amount) }))
const motorPremium = askPremium(({ enqID, amount }) => ({
  Root: { enqID, PremiumDetail: { TotalPremium: String(amount) } },
}))

const fallingDue: Service = ({ Date: day, productType }, context) => {
  const asked = dayjs(plainDate(day)?.split('-').reverse().join('-')).toDate()
  const isOver = ({ end }: Policy) => daysTo(end, context.now) < 0
  const due = ownPolicies(context)
    .filter(policy => Math.abs(daysTo(policy.end, asked)) <= GRACE && !isRenewed(policy, context.state))
    .filter(policy => productType === 'all' || productType === kindOf(policy))
    // Policies that can still be renewed come first.
    .sort((a, b) => Number(isOver(a)) - Number(isOver(b)) || a.end.localeCompare(b.end))
  if (!due.length) throw new Refusal('There are no policies that fall due.', '101')
  const PolicyData = due.map(policy => {
    const days = daysTo(policy.end, context.now)
    return {
      PolicyNumber: policy.PolicyNo,
      ExpiryDate: written(policy.end),
      IsGrace: days < 0 && days >= -GRACE ? 'Y' : 'N',
      IsExpire: days < -GRACE ? 'Y' : 'N',
      LOB: lineOf(policy),
      MajorClass: policy.title,
      InsuredName: policy.holder.name,
      ClientEmailId: policy.holder.email,
      ClientMobileNo: policy.holder.mobile,
      Contracttype: '',
    }
  })
  return { Data: { PolicyData } }
}

interface Entry {
  at: string
  policy: Policy
  row: { PreviousPolicyNumber: string; FirstName: string; MobileNo: string; [member: string]: string }
}

/** A list page by page, the newest first; behind its end come no rows. */
const listed =
  (name: string, entries: (context: Context) => Entry[]): Service =>
  ({ PageNumber, filter, searchText }, context) => {
    const found = entries(context)
      .filter(({ policy }) => filter === 'All' || filter === kindOf(policy))
      .filter(({ row }) => isFound(searchText, Object.values(row)))
      .sort((a, b) => b.at.localeCompare(a.at))
    const rows = onPage(PageNumber, found).map(({ at, row }) => ({
      ...row,
      createdOn: written(at, 'DD-MM-YYYY HH:mm'),
    }))
    return { Data: { [name]: rows } }
  }

const renewed = (context: Context): Entry[] =>
  ownPolicies(context).flatMap(policy => {
    const { renews, issued, PolicyNo, holder, end } = policy
    if (!renews) return []
    const row = {
      RenewedPolicyNo: PolicyNo,
      PreviousPolicyNumber: renews,
      FirstName: holder.name,
      MobileNo: holder.mobile,
      PolicyEndDate: written(end, 'DD/MM/YYYY'),
    }
    return [{ at: issued, policy, row }]
  })

const unfinished = (context: Context): Entry[] =>
  ownPolicies(context).flatMap(policy => {
    const renewal = context.state.renewals[policy.PolicyNo]
    if (!renewal || isRenewed(policy, context.state)) return []
    const row = {
      PreviousPolicyNumber: policy.PolicyNo,
      PolicyEndDate: written(policy.end, 'DD/MM/YYYY'),
      ProductType: lineOf(policy),
      LOB: lineOf(policy),
      FirstName: renewal.name,
      MobileNo: renewal.mobile,
      ClientEmailId: renewal.email,
    }
    return [{ at: renewal.at, policy, row }]
  })

export const renewals: Services = {
  'RODazave.svc/policy_getPPNPED': healthPolicy,
  'RODazave.svc/MotorRenewal_GetQuote': motorPolicy,
  'RODazave.svc/ClientIdCKYCdetails': knownCustomer,
  'RODazave.svc/policy_GetMemberDetails': premium,
  'RODazave.svc/policy_GetMemberDetails_Motor': premium,
  'Dashboard.svc/UpcomingRenewals_PPNPED_MemberDetails': premium,
  'RODazave.svc/UpcomingMotorRenewal_GetQuote': motorPremium,
  'Dashboard.svc/GetUpcomingRenewalData': fallingDue,
  'Dashboard.svc/GetPoliciesRenewed': listed('RenewalData', renewed),
  'Dashboard.svc/GetIncompleteRenewal': listed('IncompleteRenewalData', unfinished),
}
