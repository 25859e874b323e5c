import type { Answer } from '../../core/answer'
import { now } from '../../core/clock'
import { gatewayAddress } from './addresses'
import { ChequeForm } from './ChequeForm'
import { contactRefusal } from './contact'
import { type Borrower, borrowerOf, financingRefusal, financingRequest } from './financing'
import type { Details } from './outcome'
import { type PayingDefinition, PayingPage } from './PayingPage'

export interface PaymentDefinition extends PayingDefinition {
  /** The product's name at the lender. */
  financingName: string
}

/** The codes that grant a request. */
const granted = { cheque: '0', link: '0', financing: '200' }

/** Takes the full premium of a confirmed proposal, by whichever method suits the customer. */
export abstract class PaymentPage extends PayingPage {
  static override view = () => import('./PaymentView.vue')
  abstract override readonly definition: PaymentDefinition

  /** The method whose form is open. */
  method?: 'cheque' | 'link' | 'float' | 'financing'
  cheque!: ChequeForm
  borrower!: Borrower
  /** True once the balance of the agent's float is known. */
  showAgentFloat = false
  floatMessage = ''

  /** The methods that the signed-in user may offer; float and financing are open to all. */
  get offers() {
    const { IsOnlinePG, IsCheque, IsPaymentLink } = this.app.service.PaymentOptions
    return { online: IsOnlinePG === '1', cheque: IsCheque === '1', link: IsPaymentLink === '1' }
  }
  private get proposer() {
    return this.params.memberDetails[0]
  }
  /** Where the back end sends a payment link. */
  get email() {
    return this.proposer.proposerEmail ?? ''
  }
  get mobile() {
    return this.proposer.mobile ?? ''
  }

  override load() {
    super.load()
    this.cheque = new ChequeForm(this.app)
    this.borrower = borrowerOf(this.proposer.proposerName)
  }

  /** The result page tells from the session who is written to. */
  override enter() {
    super.enter()
    this.app.session.set('email', this.email)
    this.app.session.set('mobile', this.mobile)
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
        isOpt_enach: 'N',
      })
    return this.pay(() =>
      this.visitGateway(address, {
        Cancel() {},
        Failure: () => this.reportFailure(),
        Success: () => this.askOutcome(),
        oldTokenAfter: 'Failure',
      }),
    )
  }

  protected showUnpaid(answer: Answer<Details> | undefined) {
    if (answer?.ReturnCode === '806') return this.openResult('pending', answer.Data)
    return this.refuse(answer)
  }

  submitCheque() {
    const { refusal, record } = this.cheque
    const path = `${this.definition.service}/PaymentRequestByCheque`
    return this.payLater('cheque', path, { ...this.paymentIds, Amount: this.amount, ...record }, refusal)
  }

  sendPaymentLink() {
    const path = `${this.definition.service}/PaymentRequestByLink`
    return this.payLater('link', path, this.paymentIds, contactRefusal(this.email, this.mobile))
  }

  sendFibePaymentLink() {
    const { borrower, proposer } = this
    const refusal = financingRefusal(borrower, Number(this.amount), proposer, now())
    const record = financingRequest({
      ids: this.paymentIds,
      borrower,
      proposer,
      card: this.params.planCardDetails,
      product: this.definition.financingName,
    })
    return this.payLater('financing', 'FibeService.svc/FibeLoginDetails', record, refusal)
  }

  /** Sends what lets the customer or a bank pay later. */
  private async payLater(
    ending: keyof typeof granted,
    path: string,
    record: object,
    refusal: string | undefined,
  ) {
    const { service } = this.app
    if (refusal) return service.showToast(refusal)
    await this.pay(async () => {
      const answer = await service.ask<Details & { FibeResData?: Details }>(path, record)
      if (answer?.ReturnCode !== granted[ending]) return this.refuse(answer)
      const { QuotationID, UID, ReferenceNo } = this
      const Data = answer.Data?.FibeResData ?? answer.Data
      await this.openResult(ending, Data, { QuotationID, UID, ReferenceNo })
      if (ending !== 'cheque') service.showToast(answer.ReturnMsg)
    })
  }

  /** Shows what is left in the agent's float. */
  async CheckAgentFloat() {
    const { service, session } = this.app
    this.showAgentFloat = false
    const answer = await service.ask<{ CreditBalance: string }>('RODazave.svc/GetAgentFloatStatus', {
      AgentCode: session.get('username'),
      PolicyAmt: this.amount,
      contractType: this.params.planCardDetails.Request.PolicyType,
    })
    if (!answer) return this.refuse(answer, 400)
    if (answer.ReturnCode !== '0') return service.showToast(answer.ReturnMsg)
    this.showAgentFloat = true
    this.floatMessage = answer.Data.CreditBalance
  }

  AgentFloat() {
    const { service } = this.app
    return this.pay(async () => {
      const attempt = await this.begin('float')
      if (!attempt) return
      const answer = await service.ask<Details>('Payment.svc/GetPaymentDetails_AF', this.paymentIds)
      if (!answer) return this.refuse(answer)
      if (answer.ReturnCode === '0') return this.showPaid(answer.Data)
      await this.outcomes.end(attempt)
      service.showToast(answer.ReturnMsg)
    })
  }
}
