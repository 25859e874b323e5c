import type { App } from '../../app/app'
import { type Answer, listOf } from '../../core/answer'
import { dashed, slashed } from '../../core/dates'
import type { Renewal } from './RenewalService'

type HealthPolicy = Record<
  | 'InsuredName'
  | 'ClientEmailId'
  | 'ClientMobileNo'
  | 'ClientCode'
  | 'ClientMaritalStatus'
  | 'ClientGender'
  | 'ClientDOB',
  string | null
>

interface MotorQuote {
  Vehicle?: { RegistrationNo?: string }
  PremiumDetail?: { TotalPremium?: string | number }
}

/** Has the back end look a policy up, and writes into the renewal what it tells. Gives the answer. */
export async function findPolicy(
  { service }: App,
  renewal: Renewal,
  line: 'HKL' | 'motor',
): Promise<Answer | undefined> {
  const record = {
    PreviousPolicyNumber: renewal.policyNumber,
    PolicyEndDate: slashed(renewal.insertedDate),
    ProductType: line,
  }
  if (line === 'HKL') {
    const path = 'RODazave.svc/policy_getPPNPED'
    const answer = await service.ask<{ PolicyData: HealthPolicy }>(path, record, { needs: 'PolicyData' })
    if (answer?.ReturnCode !== '0') return answer
    const [policy] = listOf(answer.Data.PolicyData)
    Object.assign(renewal, policy && ofHealth(policy))
    return policy && answer
  }
  const path = '/RODazave.svc/MotorRenewal_GetQuote'
  const answer = await service.ask<{ Root: MotorQuote }>(path, record, { needs: 'Root' })
  if (answer?.ReturnCode === '0') Object.assign(renewal, ofMotor(answer.Data.Root))
  return answer
}

const ofMotor = ({ Vehicle, PremiumDetail }: MotorQuote): Partial<Renewal> => ({
  regNo: Vehicle?.RegistrationNo ?? '',
  motorPremium: PremiumDetail?.TotalPremium ?? '',
})

function ofHealth(policy: HealthPolicy): Partial<Renewal> {
  const text = (name: keyof HealthPolicy) => String(policy[name] ?? '').trim()
  return {
    cName: text('InsuredName'),
    cEmail: text('ClientEmailId'),
    cNumber: text('ClientMobileNo'),
    nameFromService: text('InsuredName'),
    emailFromService: text('ClientEmailId'),
    mobileFromService: text('ClientMobileNo'),
    DOB: dashed(text('ClientDOB')),
    clientId: text('ClientCode'),
    memberStatus: text('ClientMaritalStatus'),
    gender: text('ClientGender'),
  }
}
