import { ServicePage } from '../../app/service-page'
import type { Answer } from '../../core/answer'
import type { ReturnPage } from './addresses'
import { type GatewayHabits, GatewayVisit, type Handlers } from './GatewayVisit'
import {
  type Details,
  type Ending,
  endsSession,
  isPaid,
  isPending,
  type PaymentOutcome,
  type Request,
} from './outcome'
import { type Attempt, type Bill, UnknownOutcomes } from './UnknownOutcomes'

export interface MoneyDefinition extends GatewayHabits {
  resultPage: string
  /** Where the session is over when a failure is reported, a popup says so. Absent: sign-in opens at once. */
  staysAfterFailure?: true
}

const ONLINE = 'An online payment was begun'

/** "Please try again" would sound as if nothing had been paid. */
const UNCONFIRMED =
  'The payment may have been received, but no answer has come yet. Please tap to pay again: we ask first, before anything is charged.'

/** Said of a proposal that was sent to the customer, or that another phone may have begun. */
const UNSURE = 'It is not certain yet whether this has been paid. The customer could pay twice.'

const NO_ROOM = 'This phone has no room to note the payment, so none was begun. Please free some space.'

const forbidsPayment = (answer: Answer<Details> | undefined): answer is Answer<Details> =>
  isPaid(answer) || isPending(answer) || answer?.ReturnCode === '807'

/** The ways to pay later: the return code that grants each, and the words in which it is remembered. */
const later = {
  cheque: { granted: '0', what: 'A cheque', done: 'recorded' },
  link: { granted: '0', what: 'A payment link', done: 'sent' },
  financing: { granted: '200', what: 'A loan application', done: 'sent' },
}

/**
 * A page that takes money. Where a bill may be paid already, the back end is asked before any further payment.
 * Only the back end's answer makes a payment count as paid.
 */
export abstract class MoneyPage<Params extends object = object> extends ServicePage<Params> {
  abstract readonly definition: MoneyDefinition

  /** The return pages whose addresses bring the session's next token. */
  protected readonly tokenPages: ReturnPage[] = ['Cancel', 'Success', 'SuccessEnach']
  /** Payment requests and questions under way. */
  private underWay = 0
  private attempt?: Attempt

  protected abstract get bill(): Bill
  /** Asks how the payment went. This takes no money. */
  protected abstract outcomeRequest(): Request
  /** The request that records a failure which the gateway has reported. */
  protected abstract failureRequest(): Request
  /** What the result page is told beside the answer. */
  protected abstract get told(): Partial<PaymentOutcome>

  protected get outcomes() {
    return this.app.single(UnknownOutcomes)
  }

  override load() {
    this.app.nav.prepare(this.definition.resultPage)
  }

  /** Begins a payment, unless another is under way or stands in its way. */
  protected async pay(step: () => Promise<unknown>) {
    if (this.underWay || !this.ready('network')) return
    await this.during(async () => {
      if (await this.mayPay()) await step()
    })
  }

  private async during<T>(work: () => Promise<T>): Promise<T> {
    this.underWay++
    try {
      return await work()
    } finally {
      this.underWay--
    }
  }

  /**
   * Whether a payment can begin. There may be an earlier one where this phone remembers an attempt, or where others
   * have the proposal. If the back end confirms it, no further payment begins; any other doubt is left to the agent.
   */
  private async mayPay() {
    const { app, bill, outcomes } = this
    const { mayBePaid } = app.session.sale.purchase
    const known = await outcomes.about(bill)
    const own = known.filter(({ id }) => id === bill.id)
    const answer = own.length || mayBePaid ? await this.inquireAll(own) : undefined
    // Where this phone has begun no payment, "806" may only mean that nobody has paid yet.
    const isUnclear = !answer || (!own.length && answer.ReturnCode === '806')
    if (!isUnclear && forbidsPayment(answer)) {
      await this.tellEarlier(answer, own.at(-1))
      return false
    }
    const doubt = (await outcomes.reminder(known, bill)) ?? (mayBePaid && isUnclear && UNSURE)
    if (!doubt) return true
    // With "0" the message is "Success", but here it only means that the bill was found.
    const said = answer?.ReturnCode !== '0' && answer?.ReturnMsg
    return app.ui.confirm({
      title: 'Earlier payment',
      message: `${doubt}${said ? ` The insurer says: “${said}”` : ''} Go on all the same?`,
      cancel: 'Not now',
      ok: 'Go on',
      cautious: true,
    })
  }

  /** A renewal gets another number with each enquiry: earlier attempts are asked about under theirs, too. */
  private async inquireAll(attempts: Attempt[]) {
    const now = JSON.stringify(this.outcomeRequest())
    let answer: Answer<Details> | undefined
    for (const question of new Set([now, ...attempts.map(({ question = now }) => question)])) {
      answer = await this.inquire(JSON.parse(question))
      if (forbidsPayment(answer)) break
    }
    return answer
  }

  /** Tells how this bill stands, in place of a further payment. */
  protected tellEarlier(answer: Answer<Details>, _latest?: Attempt): unknown {
    return this.tell(answer)
  }

  /** Remembers that a payment begins. Undefined where the phone cannot: then no money may move. */
  protected async begin(what: string) {
    // Without a product the attempt concerns whatever the customer buys next: money may be gone.
    const bill = { ...this.bill, product: undefined }
    const attempt = await this.outcomes.begin(bill, what, this.outcomeRequest())
    if (!attempt) this.showServicePopup(NO_ROOM)
    return attempt
  }

  /**
   * Has the customer pay on the gateway's page. Its address is made when it opens, with the newest token.
   * `on` replaces what the return pages usually lead to. `what` are the words in which the attempt is remembered.
   */
  protected async visitGateway(address: () => string, on: Handlers = {}, what = ONLINE) {
    this.attempt = await this.begin(what)
    if (!this.attempt) return
    const { closed } = this.openGateway(address(), {
      Cancel: () => this.endAttempt(),
      Failure: () => this.reportFailure(),
      Success: () => this.askOutcome(),
      ...on,
    })
    closed.then(last => {
      if (last === 'Cancel') this.app.service.showToast('The payment was cancelled.')
    })
  }

  protected openGateway(address: string, on: Handlers) {
    return new GatewayVisit(this.app, address, on, this.definition, this.tokenPages)
  }

  /** Forgets the attempt: the gateway itself has said that no money was taken. */
  private async endAttempt() {
    if (this.attempt) await this.outcomes.end(this.attempt)
  }

  /** Asks the back end how the payment went, and shows the answer. */
  protected async askOutcome() {
    await this.tell(await this.inquire())
  }

  protected inquire(request = this.outcomeRequest()) {
    return this.during(() => this.app.service.ask<Details>(...request))
  }

  private tell(answer: Answer<Details> | undefined) {
    if (isPaid(answer)) return this.showPaid(answer.Data)
    return answer?.ReturnCode === '0' ? this.openResult('pending', answer.Data) : this.showUnpaid(answer)
  }

  /** Tells why the back end does not call the payment paid. */
  protected showUnpaid(answer: Answer<Details> | undefined): unknown {
    if (!answer) return this.showServicePopup(UNCONFIRMED)
    return answer.ReturnCode === '806' ? this.openResult('pending', answer.Data) : this.refuse(answer)
  }

  protected async showPaid(Data: Details, resultPage?: string) {
    // If the result page does not open, the attempt is kept, so that a further payment is asked about.
    if (!(await this.openResult('paid', Data, {}, resultPage))) return
    await this.outcomes.settle(this.bill)
  }

  /** Records a failure which the gateway has reported. The back end may know better, and then its answer counts. */
  protected async reportFailure(more?: Partial<PaymentOutcome>) {
    const answer = await this.during(() => this.app.service.ask<Details>(...this.failureRequest()))
    if (answer?.ReturnCode === '0') await this.showFailed(answer.Data, more)
    else if (answer?.ReturnCode === '806') await this.openResult('pending', answer.Data)
    else if (endsSession(answer) && !this.definition.staysAfterFailure) await this.signInAgain(answer)
    else this.refuse(answer)
  }

  protected async showFailed(Data: Details, more?: Partial<PaymentOutcome>) {
    await this.endAttempt()
    await this.openResult('failed', Data, more)
  }

  /** Records a cheque, or sends a payment link or a loan application: the money comes later. */
  protected payLater(ending: keyof typeof later, request: Request, more?: Partial<PaymentOutcome>) {
    const { service } = this.app
    const { granted, what, done } = later[ending]
    const remember = (was: string) =>
      this.outcomes.begin(this.bill, `${what} ${was} ${done}`, this.outcomeRequest())
    return this.pay(async () => {
      const attempt = await remember('may have been')
      const answer = await service.ask<Details & { FibeResData?: Details }>(...request)
      if (!answer) return this.refuse()
      const isGranted = answer.ReturnCode === granted
      // "May have been sent" is forgotten once nothing was, or once "was sent" is noted in its place.
      const isKnown = !isGranted || (await remember('was'))
      if (attempt && isKnown) await this.outcomes.end(attempt)
      if (!isGranted) return this.refuse(answer)
      await this.openResult(ending, answer.Data?.FibeResData ?? answer.Data, more)
      if (ending !== 'cheque' && answer.ReturnMsg) service.showToast(answer.ReturnMsg)
    })
  }

  protected openResult(
    Result: Ending,
    Data: Details,
    more?: Partial<PaymentOutcome>,
    resultPage = this.definition.resultPage,
  ) {
    const outcome: PaymentOutcome = { Result, Data, ...this.told, ...more }
    return this.app.nav.push(resultPage, outcome)
  }
}
