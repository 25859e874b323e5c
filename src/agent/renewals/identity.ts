import type { App } from '../../app/app'
import type { Refuse } from '../../core/answer'
import { dateIn } from '../../core/dates'
import {
  type CkycResult,
  datesAgree,
  followKycPage,
  kycAddress,
  registeredDate,
  registryResult,
} from '../../kits/plans/kyc'
import type { Renewal } from './RenewalService'

interface Identity {
  known: Pick<Renewal, 'ckyc_number' | 'ReferenceNo'>
  /** Policy and registry have other dates of birth. */
  differing?: { policy: string; registry: string }
}

interface KnownClient {
  CKYCNo?: string | null
  /** The reference of an earlier check. */
  ProposalNo?: string | null
  DOB?: string | null
}

/**
 * Finds the number or the reference by which the KYC registry knows the customer: from the back end, or else through
 * the registry's own web page. If there is none, the user is told why, and the result is undefined.
 */
export async function identify(app: App, renewal: Renewal, refuse: Refuse): Promise<Identity | undefined> {
  const { service } = app
  const { policyNumber } = renewal
  const ids = () => ({
    proposal_id: policyNumber,
    Policy_Number: service.generateString(10).toUpperCase(),
  })
  const answer = await service.ask<KnownClient | null>('RODazave.svc/ClientIdCKYCdetails', {
    ClientId: renewal.clientId,
    ...ids(),
  })
  if (answer?.ReturnCode === '807') {
    refuse(answer)
    return undefined
  }
  const { CKYCNo, ProposalNo, DOB } = (answer?.ReturnCode === '200' && answer.Data) || {}
  if (CKYCNo || ProposalNo) {
    return compared(renewal, { ckyc_number: CKYCNo, dob: dateIn(DOB) || null }, ProposalNo ?? '')
  }

  const visit = await followKycPage(app, kycAddress(app, { ...ids(), pan: '', dob: '' }))
  const isVerified = visit === 'verified'
  service.showToast(isVerified ? 'CKYC Verification Successful.' : 'Verification Not Successful.')
  if (!isVerified) return undefined
  const result = await registryResult(app, policyNumber, 'plain')
  if (result?.ReturnCode === '0') return compared(renewal, result.Data.api_result, policyNumber)
  refuse(result)
  return undefined
}

/** Compares dates of birth. A vehicle's policy has none, so a registered one always differs from it. */
function compared({ DOB }: Renewal, result: CkycResult, reference: string): Identity {
  const { ckyc_number } = result
  const policy = dateIn(DOB)
  return {
    known: { ckyc_number: String(ckyc_number ?? ''), ReferenceNo: ckyc_number ? '' : String(reference) },
    differing: datesAgree(result, policy) ? undefined : { policy, registry: registeredDate(result) },
  }
}
