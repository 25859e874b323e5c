import type { App } from '../../app/app'
import type { Answer } from '../../core/answer'
import { slashed } from '../../core/dates'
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

/** Has the back end look a policy up, and writes into the renewal what it tells. Gives the answer that refused. */
export async function findPolicy(
  { service }: App,
  renewal: Renewal,
  line: 'HKL' | 'motor',
): Promise<{ found: boolean; answer?: Answer }> {
  const record = {
    PreviousPolicyNumber: renewal.policyNumber,
    PolicyEndDate: slashed(renewal.insertedDate),
    ProductType: line,
  }
  if (line === 'HKL') {
    const path = 'RODazave.svc/policy_getPPNPED'
    const answer = await service.ask<{ PolicyData: HealthPolicy }>(path, record, { needs: 'PolicyData' })
    const found = answer?.ReturnCode === '0'
    if (found) Object.assign(renewal, ofHealth(answer.Data.PolicyData))
    return { found, answer }
  }
  const answer = await service.ask<{ Root: MotorQuote }>('/RODazave.svc/MotorRenewal_GetQuote', record, {
    needs: 'Root',
  })
  const found = answer?.ReturnCode === '0'
  if (found) {
    const { Vehicle, PremiumDetail } = answer.Data.Root
    renewal.regNo = Vehicle?.RegistrationNo ?? ''
    renewal.motorPremium = PremiumDetail?.TotalPremium ?? ''
  }
  return { found, answer }
}

function ofHealth(policy: HealthPolicy): Partial<Renewal> {
  const text = (name: keyof HealthPolicy) => String(policy[name] ?? '')
  return {
    cName: text('InsuredName'),
    cEmail: text('ClientEmailId'),
    cNumber: text('ClientMobileNo'),
    emailFromService: text('ClientEmailId'),
    mobileFromService: text('ClientMobileNo'),
    DOB: text('ClientDOB'),
    clientId: text('ClientCode'),
    memberStatus: text('ClientMaritalStatus'),
    gender: text('ClientGender'),
  }
}
