import type { App } from '../../app/app'
import type { Answer } from '../../core/answer'
import { dateIn, isSameDay } from '../../core/dates'
import type { SessionValues } from '../../core/stores'
import type { ProposalProduct } from '../proposal/definition'

/** `api_result` of the registry. */
export interface CkycResult {
  ckyc_number?: string | null
  /** With its salutation. */
  registered_name?: string
  dob?: string | null
  /** In spite of its name a date of birth, year first, for records without `dob`. */
  age?: string | null
  gender?: string | null
  email?: string | null
  mobile?: string | null
  c_address?: string | null
  p_address?: string | null
}

type KycVisit = 'verified' | 'failed' | 'closed'

const returnPages: Record<string, KycVisit> = {
  'KYC/KYCResponse.aspx': 'verified',
  'KYC/CKYCFetch.aspx': 'verified',
  'KYC/KYCFailed.aspx': 'failed',
}

/** What an address says about the check; undefined for any page on the way. */
export function kycOutcome(address: string, baseUrl: string): KycVisit | undefined {
  const [page, query] = address.split('?', 2)
  return query !== undefined && page.startsWith(baseUrl) ? returnPages[page.slice(baseUrl.length)] : undefined
}

/** The address of the registry's web page, for the person whom the record names. */
export function kycAddress({ service }: App, record: object): string {
  const { request, tokenID } = service.webPageQuery(record)
  return `${service.baseUrl}KYC/CKYCRequest.aspx?request=${request}&tokenID=${tokenID}`
}

/** Shows the registry's web page until it comes to an end or the user closes it. */
export function followKycPage(app: App, address: string): Promise<KycVisit> {
  return new Promise(resolve => {
    const browser = app.phone.openBrowser(address)
    browser.on('loadstart', page => {
      const outcome = kycOutcome(page, app.service.baseUrl)
      if (!outcome) return
      resolve(outcome)
      browser.close()
    })
    browser.on('exit', () => resolve('closed'))
  })
}

/** What the registry's web page found out. How the page ended proves nothing: the back end is asked. */
export function registryResult(
  { service }: App,
  proposal_id: string,
  kyc: ProposalProduct['kyc'],
): Promise<Answer<{ api_result: CkycResult }> | undefined> {
  const needs = 'api_result'
  return kyc === 'plain'
    ? service.ask('CKYC.svc/GetCKYCDetails', { proposal_id }, { needs })
    : service.ask('CKYC.svc/GetCKYCEncDetails', { proposal_id }, { needs, answerIsCipher: true })
}

/** What names a customer in the insurer's records: the registry's number, or without one the quotation's reference. */
export const customerIds = (
  { ckyc_number }: CkycResult,
  ReferenceNo: string,
  { keepsReference }: ProposalProduct,
): SessionValues => ({
  ckyc_number: ckyc_number ?? '',
  ...((!ckyc_number || keepsReference) && { ReferenceNo }),
})

/** The registered date of birth; empty where the registry has none. */
export const registeredDate = ({ dob, age }: CkycResult) => dateIn(dob || age)

/**
 * Whether the registry confirms a date of birth. An empty `dob` without an `age` does not. If neither field was sent,
 * nothing is compared.
 */
export function datesAgree(result: CkycResult, known: string, isSelf = true): boolean {
  const { dob, age } = result
  const isSame = isSameDay(registeredDate(result), known)
  return dob || (dob === '' && !age) ? !isSelf || isSame : age == null || isSame
}
