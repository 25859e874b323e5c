import type { Answer } from '../../core/answer'
import type { Details } from '../payment/outcome'
import { premiumBeforeMandate } from './instalments'
import { MandatePage } from './MandatePage'

/** Seconds until the set-up page opens by itself. */
const WAIT = 15

/** Sets up the mandate with a bank that needs a payment first. */
export abstract class FollowUpPage extends MandatePage {
  static override view = () => import('./FollowUpView.vue')

  time = WAIT
  /** The set-up page has reported success. */
  hideShowPaymentText = false
  /** The last question got no answer: it can be asked again. */
  isUnanswered = false
  private ticker?: ReturnType<typeof setInterval>

  override get amount() {
    return premiumBeforeMandate(this.planCardDetails)
  }

  get mandateMessage() {
    return this.app.service.EMandateMessage
  }

  override enter() {
    if (!this.hideShowPaymentText) this.startCountdown()
  }

  /** The set-up page must not open over another page. */
  override leave() {
    clearInterval(this.ticker)
  }

  private startCountdown() {
    clearInterval(this.ticker)
    this.time = WAIT
    this.ticker = setInterval(() => this.startTimeCall(), 1000)
  }

  private startTimeCall() {
    if (--this.time) return
    clearInterval(this.ticker)
    this.goToPaymentPage()
  }

  /** Opens the set-up page. It takes no money, so no payment is noted. */
  private async goToPaymentPage() {
    if (!this.app.service.globeNetworkStatus) return this.refuse()
    const visit = this.openGateway(this.mandateAddress('PGRequestSI', 'Y', { isOpt_enach: 'Y' }), {
      Cancel: () => this.startCountdown(),
      Failure: () => this.reportFailure({ firstPremiumTaken: true }),
      Success: () => {
        this.hideShowPaymentText = true
        this.askOutcome()
      },
    })
    const closedByHand = !(await visit.closed)
    if (closedByHand && this.app.nav.top === this) this.startCountdown()
  }

  checkAgain() {
    return this.askOutcome()
  }

  /** Without an answer this page offers "Check again", where other pages suggest paying again. */
  protected override showUnpaid(answer: Answer<Details> | undefined) {
    return answer ? super.showUnpaid(answer) : this.refuse()
  }

  protected override refuse(answer?: Answer) {
    this.isUnanswered = !answer
    super.refuse(answer)
  }

  override serviceResponseOkButton() {
    const { serviceCodeStatus, isUnanswered } = this
    super.serviceResponseOkButton()
    if (serviceCodeStatus === 807) return
    if (!isUnanswered) this.onBackClick()
    else if (!this.hideShowPaymentText) this.startCountdown()
  }
}
