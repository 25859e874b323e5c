import { ServicePage } from '../../app/service-page'
import { safeAddress } from '../../core/outside'
import type { Ending, PaymentOutcome } from '../payment/outcome'
import { PaymentPage } from '../payment/PaymentPage'

export interface ResultDefinition {
  /** Absent: "Payment". */
  title?: string
  /** A line above the title. */
  caption?: string
  texts: { paid: string; link: string; financing?: string }
  /** The page that "New policy" opens; absent: there is no such button. */
  newSalePage?: string
  /** The home page opens once the policy document has been sent. */
  homeAfterDocument?: true
}

/** Tells how a payment ended. */
export abstract class ResultPage extends ServicePage<PaymentOutcome> {
  static override view = () => import('./ResultView.vue')
  abstract readonly definition: ResultDefinition

  ending: Ending = 'pending'
  ReferenceNo = ''
  email = ''
  mobile = ''
  /** The service that makes the policy document and e-mails it. */
  protected readonly documentPath: string = '/RODazave.svc/CreatePDF'

  /** True while "Fetch PDF" is hidden: there is no policy yet, or its document has been sent. */
  showFooter = true
  /** True while the popup for the policy document shows. */
  pdfpopupClose = false

  /** The page that took the payment, where it can send a payment link instead. */
  private linkPage?: PaymentPage

  get data() {
    return this.params.Data ?? {}
  }
  get mayRetry() {
    return this.ending === 'failed' && !this.params.firstPremiumTaken
  }
  get maySendLink() {
    return this.mayRetry && !!this.linkPage
  }
  /** Not while money is on its way: the agent might sell the same policy twice. */
  get offersNewSale() {
    return !!this.definition.newSalePage && this.ending !== 'pending' && !this.params.firstPremiumTaken
  }
  get customerCare() {
    return this.app.settings.customerCareEmail
  }
  get webJourneyUrl() {
    return safeAddress(this.data.webJourneyUrl)
  }
  get PDF() {
    return safeAddress(this.data.PDF)
  }

  override load() {
    const { params } = this
    this.ending = params.Result
    this.showFooter = this.ending !== 'paid' || !this.data.PolicyNo
    const below = this.app.nav.pages.at(-2)
    if (below instanceof PaymentPage && below.offers.link) this.linkPage = below
    this.ReferenceNo = params.ReferenceNo ?? ''
    // The back end names a contact only where a payment was made.
    const { Email, Mobile } = this.ending === 'paid' ? this.data : {}
    this.email = Email || params.email || ''
    this.mobile = Mobile || params.mobile || ''
  }

  /** Has the policy document made. */
  async createPDF() {
    const answer = await this.app.service.ask(this.documentPath, { policyNo: this.data.PolicyNo })
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    this.showFooter = true
    this.pdfpopupClose = true
  }

  OkButton() {
    this.pdfpopupClose = false
    if (this.definition.homeAfterDocument) this.goToHome()
  }

  showPDF() {
    this.openOutside(this.PDF)
  }

  async copied(text: string) {
    await this.app.phone.copy(text)
    this.app.service.showToast('Copied')
  }

  /** Back to the page that takes the money. */
  retry() {
    this.app.nav.pop()
  }

  emailPaymentLink() {
    this.retry()
    this.linkPage?.choose('link')
  }

  generateNew() {
    if (this.definition.newSalePage) this.app.nav.begin(this.definition.newSalePage)
  }

  goToHome() {
    this.app.nav.push('LandingScreenPage')
  }
}
