import { dateOf } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
import { contactRefusal, tidyContact } from '../../kits/proposal/contact'
import type { Refusal } from '../../ui/ui'
import { identify } from './identity'
import { findPolicy } from './lookup'
import { endDates } from './RenewalNowPage'
import { Renewing } from './Renewing'

/** Contact and KYC check of the customer whose policy was found. */
export class RenewalNowDetailsPage extends Renewing {
  static override view = () => import('./RenewalNowDetailsView.vue')
  /** Whether the details on show were found with the end date on show. */
  serviceResponseMdal = true
  /** The dates of birth of policy and registry, where they differ. */
  differing?: { policy: string; registry: string }

  /** At each key in the end date. */
  onDateChange() {
    this.serviceResponseMdal = false
    if (this.renewal.insertedDate.length < 10) return
    if (dateOf(this.renewal.insertedDate)) return this.fetchPolicyDetails()
    this.app.service.showToast({ toast: 'Please enter valid End Date.', field: 'insertedDate' })
  }

  async DatePick() {
    const date = await pickDate(this.app.phone, this.renewal.insertedDate, endDates)
    // The same date again has nothing new to tell, and would undo what was corrected.
    if (!date || (this.serviceResponseMdal && date === this.renewal.insertedDate)) return
    this.renewal.insertedDate = date
    await this.fetchPolicyDetails()
  }

  private async fetchPolicyDetails() {
    this.serviceResponseMdal = false
    const answer = await findPolicy(this.app, this.renewal, this.line ?? 'HKL')
    this.serviceResponseMdal = answer?.ReturnCode === '0'
    // The details that were found may replace typed ones: the agent should see them before going on.
    if (this.serviceResponseMdal) this.app.service.showToast('Please check the details.')
    else this.explain(answer)
  }

  private get refusal(): Refusal | undefined {
    const { renewal } = this
    if (!dateOf(renewal.insertedDate)) return { toast: 'Invalid Date', field: 'insertedDate' }
    // E-mail addresses of earlier policies may hold a percent sign, which the check would refuse.
    const email = renewal.cEmail.replaceAll('%', '_')
    const refusal = contactRefusal({ name: renewal.cName, email, mobile: renewal.cNumber })
    if (refusal || this.line !== 'motor' || renewal.regNo) return refusal
    return { toast: 'Please enter the registration number', field: 'regNo' }
  }

  private tidyContact() {
    const { cName, cEmail, cNumber } = this.renewal
    const { name, email, mobile } = tidyContact({ name: cName, email: cEmail, mobile: cNumber })
    Object.assign(this.renewal, { cName: name, cEmail: email, cNumber: mobile })
  }

  async proceedToPremiumBreakUp() {
    const { app, renewal } = this
    this.tidyContact()
    if (this.refusal) return app.service.showToast(this.refusal)
    if (!this.serviceResponseMdal) return this.fetchPolicyDetails()
    if (!this.ready('network')) return
    const identity = await identify(app, renewal, answer => this.refuse(answer))
    if (!identity) return
    Object.assign(renewal, identity.known)
    this.differing = identity.differing
    if (!this.differing) await this.goOn()
  }

  /** The agent goes on in spite of the registry's date of birth. */
  async disAgreeButton() {
    this.differing = undefined
    await this.goOn()
  }

  private goOn() {
    this.renewal.flow = 'Normal'
    return this.app.nav.push('RenewalPremiumBreakupPage')
  }
}
