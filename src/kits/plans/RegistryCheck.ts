import type { App } from '../../app/app'
import type { Refuse } from '../../core/answer'
import { isInsured, type MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { Watched } from '../../core/watched'
import type { ProposalProduct } from '../proposal/definition'
import { type CkycResult, datesAgree, followKycPage, kycAddress, registeredDate, registryResult } from './kyc'

type Quoted = Pick<PlanCard, 'ReferenceNo'>

/** Checks a buyer with the KYC registry: on its web page first, then by asking the back end for the result. */
export class RegistryCheck extends Watched {
  /** True while the popup about another date of birth is hidden. */
  ProposalDatePopup = true
  /** Says which date of birth the proposer has in the registry. */
  otherBirth = ''

  constructor(
    private readonly app: App,
    private readonly refuse: Refuse,
  ) {
    super()
  }

  /**
   * What the registry knows of a quotation's proposer; undefined once the user was told why the sale cannot go on.
   * `wasChecked`: its web page need not open again.
   */
  async ask(
    quote: Quoted,
    proposer: MemberCard,
    kyc: ProposalProduct['kyc'],
    wasChecked = false,
  ): Promise<CkycResult | undefined> {
    if (kyc === 'none') return {}
    const { ReferenceNo } = quote
    const { purchase } = this.app.session.sale
    const isVerified = wasChecked || (!!ReferenceNo && purchase.verifiedFor === ReferenceNo)
    if (!isVerified && !(await this.CommonCKyc(quote, kyc))) return undefined
    const answer = await registryResult(this.app, ReferenceNo, kyc)
    const result = this.getCYCDetails(answer, proposer)
    // After a refusal the web page opens again. A missing answer is no reason to have the buyer checked twice.
    purchase.verifiedFor = result || !answer ? ReferenceNo : ''
    return result
  }

  /** Opens the registry's web page. How it ends proves nothing yet: the result comes from the back end. */
  async CommonCKyc({ ReferenceNo }: Quoted, kyc: ProposalProduct['kyc']): Promise<boolean> {
    const { app } = this
    const address = kycAddress(app, { proposal_id: ReferenceNo, pan: '', dob: '' })
    const visit = await followKycPage(app, address)
    const isVerified = visit === 'verified'
    // The page may have been closed because the session is over: it cannot tell the app, but the back end does.
    const answer = visit === 'closed' ? await registryResult(app, ReferenceNo, kyc) : undefined
    if (answer?.ReturnCode === '807') this.refuse(answer)
    else app.service.showToast(isVerified ? 'CKYC Verification Successful.' : 'Verification Not Successful.')
    return isVerified
  }

  /** What the registry knows of the proposer; undefined once the user was told why that is not enough. */
  private getCYCDetails(
    answer: Awaited<ReturnType<typeof registryResult>>,
    proposer: MemberCard,
  ): CkycResult | undefined {
    if (answer?.ReturnCode !== '0') return void this.refuse(answer)
    const { api_result } = answer.Data
    // A proposer who is not insured, or was not asked for a date of birth, has none to compare.
    const quotedDob = isInsured(proposer) && proposer.age
    this.otherBirth = `In the KYC registry the proposer was born on ${registeredDate(api_result) || 'another day'}.`
    this.ProposalDatePopup = !quotedDob || datesAgree(api_result, quotedDob, proposer.code === 'SELF')
    return this.ProposalDatePopup ? api_result : undefined
  }
}
