import type { App } from '../../app/app'
import { figure } from '../../core/amounts'
import { slashed } from '../../core/dates'
import type { Renewal } from './RenewalService'

type Line = 'HKL' | 'motor'
type Amount = string | number

interface HealthPremium {
  enqID?: string
  GrossPremium?: Amount
}
interface MotorPremium {
  Root?: { enqID?: string; PremiumDetail?: { TotalPremium?: Amount } }
}

interface Way {
  path: string
  record(renewal: Renewal): object
  /** The enquiry that is paid, and its amount. */
  read(data: HealthPremium & MotorPremium, renewal: Renewal): (Amount | undefined)[]
}

const contact = ({ cNumber, cEmail }: Renewal) => ({ ChangeMobileNo: cNumber, ChangeEmailID: cEmail })

/** The contact of a renewal that was opened from a list cannot be corrected. */
const unchanged = { IsMobileChange: 0, IsEmailChange: 0 }

const health: Way['read'] = ({ enqID, GrossPremium }) => [enqID, GrossPremium]

/** How each kind of renewal is priced: found by its number, or opened from a list. */
const ways: Record<`${Line} ${'Normal' | 'UPcomm'}`, Way> = {
  'HKL Normal': {
    path: '/RODazave.svc/policy_GetMemberDetails',
    record: renewal => ({
      ProductType: 'HKL',
      IsMobileChange: renewal.cNumber === renewal.mobileFromService ? 0 : 1,
      IsEmailChange: renewal.cEmail === renewal.emailFromService ? 0 : 1,
      ...contact(renewal),
    }),
    read: health,
  },
  'motor Normal': {
    path: '/RODazave.svc/policy_GetMemberDetails_Motor',
    record: renewal => ({
      ProductType: 'motor',
      IsMobileChange: 1,
      IsEmailChange: 1,
      IsNameChange: 1,
      ...contact(renewal),
      ChangeCustName: renewal.cName,
      RegistrationNo: renewal.regNo,
    }),
    read: ({ enqID }, { motorPremium }) => [enqID, motorPremium],
  },
  'HKL UPcomm': {
    path: '/Dashboard.svc/UpcomingRenewals_PPNPED_MemberDetails',
    record: renewal => ({
      ProductType: 'HKL',
      ...unchanged,
      ...contact(renewal),
      RegistrationNo: renewal.regNo,
      Contracttype: renewal.contracttype,
    }),
    read: health,
  },
  'motor UPcomm': {
    path: '/RODazave.svc/UpcomingMotorRenewal_GetQuote',
    record: renewal => ({
      ProductType: /^(car|bike)$/i.test(renewal.productType) ? 'mot' : renewal.productType,
      ...unchanged,
      IsNameChange: 0,
      ...contact(renewal),
      ChangeCustName: renewal.cName,
      RegistrationNo: renewal.regNo,
    }),
    read: ({ Root }) => [Root?.enqID, Root?.PremiumDetail?.TotalPremium],
  },
}

/** Asks what a renewal costs, and writes its enquiry and amount into the renewal. Gives the answer. */
export async function priceRenewal({ service }: App, renewal: Renewal, line: Line) {
  const { policyNumber, insertedDate, flow } = renewal
  const isListed = flow === 'UPcomm'
  const { path, record, read } = ways[`${line} ${isListed ? 'UPcomm' : 'Normal'}`]
  Object.assign(renewal, { enqID: '', amount: '' })
  const answer = await service.ask<(HealthPremium & MotorPremium) | null>(path, {
    PreviousPolicyNumber: policyNumber,
    // A date from a list goes back as the back end wrote it.
    PolicyEndDate: isListed ? insertedDate : slashed(insertedDate),
    ...record(renewal),
  })
  if (answer?.ReturnCode !== '0') return answer
  const [enqID, amount] = read(answer.Data ?? {}, renewal)
  // An answer without an enquiry or an amount is none.
  if (!enqID || figure(amount) <= 0) return undefined
  Object.assign(renewal, { enqID, amount })
  return answer
}
