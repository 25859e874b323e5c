import { figure } from '../../core/amounts'
import { reasonOf } from '../../core/answer'
import { now } from '../../core/clock'
import type { Refusal } from '../../ui/ui'
import { gatewayAddress } from './addresses'
import { ChequeForm, type ChequeRules } from './ChequeForm'
import { contactRefusal } from './contact'
import { type Borrower, borrowerOf, financingRefusal, financingRequest } from './financing'
import { type Details, isPaid, isPending } from './outcome'
import { type PayingDefinition, PayingPage } from './PayingPage'

export interface PaymentDefinition extends PayingDefinition, ChequeRules {
  /** The product's name at the lender. Absent: no financing. */
  financingName?: string
  /** A payment link may go to another contact than the proposal's. */
  editsContact?: true
  /** The product's own message for a payment link without an e-mail address. */
  noEmail?: string
  /** The gateway's address lacks `isOpt_enach`, by which other products say that they want no bank mandate. */
  withoutEnach?: true
  /** A popup, not a toast, tells why a payment from the agent's float was refused. */
  floatPopup?: true
  /** The result page of a payment from the agent's float, where it is not the usual one. */
  floatResultPage?: string
}

/** Takes the full premium of a confirmed proposal, by whichever method suits the customer. */
export abstract class PaymentPage extends PayingPage {
  static override view = () => import('./PaymentView.vue')
  abstract override readonly definition: PaymentDefinition

  /** The method whose form is open. */
  method?: 'cheque' | 'link' | 'float' | 'financing'
  cheque!: ChequeForm
  borrower!: Borrower
  /** Where the back end sends a payment link. */
  email = ''
  mobile = ''
  /** True once the balance of the agent's float is known. */
  showAgentFloat = false
  floatMessage = ''

  /** The methods that the signed-in user may offer, beside the agent's float. Financing is open to all. */
  get offers() {
    const { IsOnlinePG, IsCheque, IsPaymentLink } = this.app.service.PaymentOptions
    return {
      online: String(IsOnlinePG) === '1',
      cheque: String(IsCheque) === '1',
      link: String(IsPaymentLink) === '1',
      financing: !!this.definition.financingName,
    }
  }
  private get proposer() {
    return this.memberDetails[0]
  }

  override load() {
    super.load()
    this.cheque = new ChequeForm(this.app, this.definition)
    this.borrower = borrowerOf(this.proposer.proposerName)
    Object.assign(this, this.contact)
    if (this.definition.editsContact) this.mobile = this.proposer.mobile ?? ''
  }

  /** Opens the form of a method. */
  choose(method: PaymentPage['method']) {
    this.method = method
    if (method === 'float') this.CheckAgentFloat()
  }

  openBrowser() {
    const { service } = this.app
    const address = () =>
      gatewayAddress(service.baseUrl, 'PGRequest', {
        ...service.webPageQuery(this.paymentIds),
        ...(this.definition.withoutEnach ? {} : { isOpt_enach: 'N' }),
      })
    return this.pay(() => this.visitGateway(address))
  }

  async submitCheque() {
    const { refusal, record } = this.cheque
    if (refusal) return this.app.service.showToast(refusal)
    const path = `${this.definition.service}/PaymentRequestByCheque`
    return this.payLater('cheque', [path, { ...this.paymentIds, Amount: this.amount, ...record }])
  }

  /** Why no link can go to this contact. */
  protected linkRefusal(): Refusal | undefined {
    return contactRefusal(this.email, this.mobile, this.definition.noEmail)
  }

  async sendPaymentLink() {
    const { email, mobile, contact, paymentIds } = this
    const refusal = this.linkRefusal()
    if (refusal) return this.app.service.showToast(refusal)
    const path = `${this.definition.service}/PaymentRequestByLink`
    if (!this.definition.editsContact) return this.payLater('link', [path, paymentIds])
    const record = {
      ...paymentIds,
      IsMobileChange: mobile === contact.mobile ? '0' : '1',
      IsEmailChange: email === contact.email ? '0' : '1',
      ChangeEmailID: email,
      ChangeMobileNo: mobile,
    }
    return this.payLater('link', [path, record], { email, mobile })
  }

  async sendFibePaymentLink() {
    const { borrower, proposer } = this
    const refusal = financingRefusal(borrower, figure(this.amount), proposer, now())
    if (refusal) return this.app.service.showToast(refusal)
    const record = financingRequest({
      ids: this.paymentIds,
      borrower,
      proposer,
      card: this.planCardDetails,
      product: this.definition.financingName ?? '',
    })
    return this.payLater('financing', ['FibeService.svc/FibeLoginDetails', record], {
      mobile: proposer.mobile,
    })
  }

  /** What the agent's float is asked to cover. */
  protected get floatAmount() {
    return this.amount
  }

  /** Shows what is left in the agent's float. */
  async CheckAgentFloat() {
    const { service, session } = this.app
    const answer = await service.ask<{ CreditBalance: string } | null>('RODazave.svc/GetAgentFloatStatus', {
      AgentCode: session.get('username'),
      PolicyAmt: this.floatAmount,
      contractType: this.planCardDetails.Request.PolicyType,
    })
    if (answer && answer.ReturnCode !== '0') return service.showToast(reasonOf(answer))
    // A granted answer without the balance is as good as none.
    if (!answer?.Data) return this.refuse()
    this.showAgentFloat = true
    this.floatMessage = answer.Data.CreditBalance
  }

  AgentFloat() {
    const { service } = this.app
    return this.pay(async () => {
      const attempt = await this.begin('A payment from your float was begun')
      if (!attempt) return
      const answer = await service.ask<Details>('Payment.svc/GetPaymentDetails_AF', this.paymentIds)
      if (!answer) return this.showUnpaid(answer)
      const { floatPopup, floatResultPage } = this.definition
      if (isPaid(answer)) return this.showPaid(answer.Data, floatResultPage)
      if (answer.ReturnCode === '0') return this.openResult('pending', answer.Data)
      if (!isPending(answer)) await this.outcomes.end(attempt)
      if (floatPopup) this.showServicePopup(answer.ReturnMsg)
      else service.showToast(reasonOf(answer))
    })
  }
}
