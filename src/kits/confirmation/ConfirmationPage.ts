import { answerTo, given } from '../../core/given'
import { refusalOf } from '../../core/refusals'
import type { Consents } from '../../core/sale'
import type { Refusal } from '../../ui/ui'
import type { ProposalDefinition } from '../proposal/definition'
import { ProposalPage } from '../proposal/ProposalPage'
import { OneTimePassword } from './OneTimePassword'

export interface ConfirmationDefinition extends ProposalDefinition {
  resendSeconds: number
  payPage: string
  /** Where instalments are set up; absent: `payPage` takes every premium. */
  instalmentPage?: string
  /** The customer is not asked to let health accounts be linked. */
  withoutAbha?: true
  /** The proposer's mobile number becomes the one that the password has confirmed. */
  takesNumber?: true
  /** "Save & e-mail" asks for the proposer's Aadhaar number. */
  asksAadhaar?: true
}

const COVERED =
  'We apologise that you cannot purchase policy as you are already covered under this plan. Kindly contact nearest branch'

const NOT_TEN = 'Enter your 10 digit mobile number'

/** The customer's consents, the last save, and the one-time password that confirms it. */
export abstract class ConfirmationPage extends ProposalPage {
  static override view: typeof ProposalPage.view = () => import('./ConfirmationView.vue')
  abstract override readonly definition: ConfirmationDefinition
  readonly kind = 'confirmation'

  termsConditionFirst = true
  /** The insured are covered under this plan already. */
  termsConditionSecond = false
  termsConditionThird = true
  termsConditionFour = true
  /** Messages by WhatsApp. */
  termsConditionFive = true
  /** No printed policy. */
  termsConditionSix = true
  abhaCondition = false

  mobile = ''
  /** True while the number is locked. */
  mobileField = true
  adhaar = ''
  /** True while the popup for the password shows. */
  otpPopup = false
  otpValue = ''
  password!: OneTimePassword

  /** The boxes that keep the proposal from being confirmed, by name. */
  protected get wrongBoxes(): string[] {
    const needed = ['termsConditionFirst', 'termsConditionThird', 'termsConditionFour'] as const
    const missing = needed.filter(box => !this[box])
    return this.termsConditionSecond ? [...missing, 'termsConditionSecond'] : missing
  }
  private get termsRefusal(): Refusal | undefined {
    const [field, ...others] = this.wrongBoxes
    return field ? { toast: 'Please accept Terms & Condition', field, others } : undefined
  }
  get lastDigits() {
    return this.password.mobile.slice(8)
  }
  get emailString() {
    return this.memberDetails[0].proposerEmail?.split('@')[1] ?? ''
  }

  override load() {
    this.password = new OneTimePassword(this.app, this.definition.resendSeconds)
    const [{ mobile = '' }] = this.memberDetails
    this.mobile = answerTo(mobile, this.sale.purchase.otherNumber) ?? mobile
    Object.assign(this, this.sale.purchase.consents)
  }

  override leave() {
    this.password.stop()
  }

  /** After a change of one of the first five boxes. */
  termsToggle(box?: 'second') {
    this.mobileField = !!this.termsRefusal
    if (!box || !this.termsConditionSecond) return
    this.app.service.showToast({ toast: COVERED, field: 'termsConditionSecond', stands: true })
  }

  protected override proposalValues() {
    const { termsConditionFive, termsConditionSix, adhaar } = this
    return { consents: { termsConditionFive, termsConditionSix }, adhaar }
  }

  /** Saves the proposal with its consents, then asks the customer for a one-time password. */
  async mobileVerify() {
    if (!this.ready('token', 'network')) return
    this.otpValue = ''
    if (!this.abhaCondition && !this.definition.withoutAbha) {
      return this.app.service.showToast({ toast: 'ABHA declaration', field: 'abhaCondition' })
    }
    if (this.termsRefusal) return this.app.service.showToast(this.termsRefusal)
    if (this.mobile.length !== 10) return this.app.service.showToast({ toast: NOT_TEN, field: 'mobile' })
    if (await this.sendStage1Data()) await this.sendPassword(this.mobile)
  }

  async resend() {
    this.otpValue = ''
    await this.sendPassword(this.password.mobile)
  }

  private async sendPassword(mobile: string) {
    if (!this.ready('network')) return
    const answer = await this.password.getGenerateOtpServiceCall(mobile)
    if (answer?.ReturnCode === '0') this.otpPopup = true
    else this.refuse(answer)
  }

  async submitPassword() {
    if (!this.otpValue.trim()) return this.app.service.showToast({ toast: 'Enter OTP.', field: 'otpValue' })
    if (!this.ready('network')) return
    const answer = await this.password.getValidateOtpResponseData(this.otpValue)
    if (answer?.ReturnCode === '0') return this.goToPayment()
    if (answer) this.otpValue = ''
    // For this service "870" ends the session. "807", which does so elsewhere, only refuses the password.
    if (answer?.ReturnCode === '870') this.showServicePopup(answer.ReturnMsg, 807)
    else if (answer?.ReturnCode === '807') this.showServicePopup(answer.ReturnMsg)
    else this.refuse(answer)
  }

  private goToPayment() {
    const { payPage, instalmentPage = payPage, takesNumber } = this.definition
    const { mobile } = this.password
    const [proposer] = this.memberDetails
    this.sale.purchase.savedNumber = proposer.mobile
    Object.assign(proposer, { verifiedNumber: mobile }, takesNumber && { mobile })
    this.otpPopup = false
    const isFull = this.selectedCardArray.Installment.toUpperCase() === 'FULL'
    this.openNext(isFull ? payPage : instalmentPage)
  }

  protected override emailRefusal() {
    if (this.termsRefusal || !this.definition.asksAadhaar) return this.termsRefusal
    const { adhaar, mobile } = this
    return refusalOf(
      [
        [!adhaar, 'Enter your adhaar number', 'adhaar'],
        [adhaar.length > 12, 'Enter your 12 digit adhaar number', 'adhaar'],
        [!mobile, 'Enter your mobile number', 'mobile'],
        [mobile.length > 10, NOT_TEN, 'mobile'],
      ],
      this,
    )
  }

  /** What a customer who went back finds again. The first four boxes start anew. */
  protected get kept(): Consents {
    const { termsConditionFive, termsConditionSix, abhaCondition, adhaar } = this
    return { termsConditionFive, termsConditionSix, abhaCondition, adhaar }
  }

  override onBackClick() {
    const { purchase } = this.sale
    purchase.otherNumber = given(this.memberDetails[0].mobile ?? '', this.mobile)
    purchase.consents = this.kept
    super.onBackClick()
  }
}
