import { ServicePage } from '../../app/service-page'
import { type Answer, NO_ANSWER, reasonOf } from '../../core/answer'
import type { Question } from '../../ui/ui'
import { type GatewayHabits, GatewayVisit, type Handlers } from './GatewayVisit'
import { endsSession, inquire, isDenied, isUnpaid, type Request } from './inquiry'
import type { Details, Ending, PaymentOutcome } from './outcome'
import { type Attempt, type Bill, UnknownOutcomes } from './UnknownOutcomes'

export interface MoneyDefinition extends GatewayHabits {
  resultPage: string
  /** Whoever may not report a failure is told so, and not led to sign-in at once. */
  staysAfterFailure?: true
}

/** The codes that grant what lets somebody pay later. */
const granted = { cheque: '0', link: '0', financing: '200' }

/** What the agent is asked where a payment may be one too many. */
const doubt = (message: string, ok: string): Question => ({
  title: 'Earlier payment',
  message,
  cancel: 'Check first',
  ok,
  cautious: true,
})
const earlierPayment = doubt('An earlier payment may have gone through. Pay again?', 'Pay again')
const noAnswer = doubt('The insurer cannot say whether this is paid already. Go on all the same?', 'Go on')

/**
 * A page that takes money. Only the back end's own word makes a payment paid, and while an earlier
 * one may have gone through, no other begins unasked.
 */
export abstract class MoneyPage<Params extends object = object> extends ServicePage<Params> {
  abstract readonly definition: MoneyDefinition

  /** Payment requests and questions under way. */
  private underWay = 0
  private visit!: GatewayVisit
  protected attempt?: Attempt
  private result?: Promise<unknown>

  protected abstract get bill(): Bill
  /** Asks how the payment went. This takes no money. */
  protected abstract outcomeRequest(): Request
  /** Has a failure recorded that the gateway told of. */
  protected abstract failureRequest(): Request

  protected get outcomes() {
    return this.app.single(UnknownOutcomes)
  }

  override load() {
    this.app.nav.prepare(this.definition.resultPage)
  }

  /** Where a payment by this road ends. */
  protected resultPage(_road: Attempt['road']): string {
    return this.definition.resultPage
  }

  /** Begins a payment, unless another is under way or the agent rather leaves it. */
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
   * The back end is asked first how this bill stands: the customer may have paid by a link, or at another
   * phone. Where its answer or the memory of this phone leaves doubt, the agent decides.
   */
  private async mayPay() {
    const answer = await this.inquire()
    const earlier = this.outcomes.of(this.bill)
    if (isUnpaid(answer) && !earlier.length) return true
    const isDecided = answer?.ReturnCode === '0' || answer?.ReturnCode === '807'
    const again = !isDecided && (await this.app.ui.confirm(earlier.length ? earlierPayment : noAnswer))
    if (!again) await this.tellEarlier(answer, earlier)
    return again
  }

  /** Tells how things stand, in place of a further payment. */
  protected tellEarlier(answer: Answer<Details> | undefined, [latest]: Attempt[]): unknown {
    if (!answer) return this.askOutcome()
    if (!isDenied(answer)) return this.tell(answer)
    if (latest.road === 'float') {
      return this.showServicePopup('Your float’s balance tells whether the premium was taken.')
    }
    return latest.id === this.bill.id ? this.refuse(answer) : this.askOther(latest)
  }

  /** Remembers that a payment begins. Undefined where the phone cannot: then no money may move. */
  protected async begin(road: Attempt['road']) {
    const attempt = await this.outcomes.begin(this.bill, road, this.outcomeRequest())
    if (!attempt) this.showServicePopup(NO_ANSWER)
    return attempt
  }

  /**
   * Has the customer pay on the gateway's page. Its address is made when it opens, of the newest token.
   * `on`: what a return page leads to, where that is not the usual.
   */
  protected async visitGateway(address: () => string, on: Handlers = {}) {
    const attempt = await this.begin('gateway')
    if (!attempt) return
    this.attempt = attempt
    const { closed } = this.openGateway(address(), {
      Cancel() {},
      Failure: () => this.reportFailure(),
      Success: token => this.askOutcome(token),
      succeeded: () => void this.outcomes.turn(attempt, 'success'),
      ...on,
    })
    closed.then(last => {
      if (last === 'Cancel') this.confirmCancelled(attempt)
    })
  }

  /** Whoever has given up at the gateway's page hears from the back end that no money went. */
  private async confirmCancelled(attempt: Attempt) {
    await this.outcomes.end(attempt)
    const answer = await this.inquire()
    if (isDenied(answer)) this.app.service.showToast('Nothing was paid.')
    else if (answer?.ReturnCode === '0') await this.tell(answer)
  }

  protected openGateway(address: string, on: Handlers) {
    this.visit = new GatewayVisit(this.app, address, on, this.definition)
    return this.visit
  }

  /** A failure told before no longer holds where the customer has tried again in the same window. */
  protected async takeBackResult() {
    await this.result
    if (this.app.nav.topName === this.definition.resultPage) this.app.nav.pop()
  }

  /** Asks the back end how the payment went, and tells it. */
  protected async askOutcome(token?: string) {
    await this.takeBackResult()
    await this.tell(await this.inquire(token))
  }

  protected async inquire(token?: string) {
    const answer = await this.during(() => inquire(this.app, this.outcomeRequest(), token))
    if (isDenied(answer)) await this.outcomes.deny(this.bill.id)
    return answer
  }

  private tell(answer: Answer<Details> | undefined) {
    return answer?.ReturnCode === '0' ? this.showPaid(answer.Data, 'gateway') : this.showUnpaid(answer)
  }

  /** The same customer's payment for something else. */
  private async askOther(attempt: Attempt) {
    const question = this.outcomes.question(attempt, this.bill)
    const answer = await this.app.service.ask<Details>(...question)
    if (answer?.ReturnCode === '0') {
      const isTold = await this.openResult('paid', answer.Data, { ReferenceNo: '' })
      if (isTold) await this.outcomes.settle(attempt.id)
    } else {
      if (isDenied(answer)) await this.outcomes.deny(attempt.id)
      this.refuse(answer)
    }
  }

  /** Tells why the back end does not call the payment paid. */
  protected showUnpaid(answer: Answer<Details> | undefined): unknown {
    if (answer?.ReturnCode === '806') return this.openResult('pending', answer.Data)
    return this.refuse(answer)
  }

  protected async showPaid(Data: Details, road: Attempt['road']) {
    // Until the agent has seen it, a further payment has to be asked about.
    if (!(await this.openResult('paid', Data, {}, road))) return
    await this.outcomes.settle(this.bill.id)
    await this.outcomes.overrule(this.bill)
  }

  /** Has a failure recorded that the gateway told of. The back end may know better. */
  protected async reportFailure(more?: Partial<PaymentOutcome>) {
    const { attempt, visit } = this
    const answer = await this.during(() => this.app.service.ask<Details>(...this.failureRequest()))
    if (visit.succeeded) return
    if (answer?.ReturnCode === '0') {
      const last = await this.showFailed(answer.Data, more)
      if (last === 'Failure' && attempt) await this.outcomes.end(attempt)
    } else if (answer?.ReturnCode === '806') {
      this.openResult('pending', answer.Data)
    } else if (endsSession(answer) && !this.definition.staysAfterFailure) {
      this.signInAgain(answer)
    } else {
      this.refuse(answer)
    }
  }

  /** Leads to sign-in at once. The popup stays behind with the page, so its words go along. */
  protected async signInAgain(answer: Answer) {
    this.refuse(answer)
    await this.app.nav.push('LoginPage')
    this.app.service.showToast(reasonOf(answer))
  }

  /** Tells of a failure, and asks once more where the customer leaves after a further try. */
  protected async showFailed(Data: Details, more?: Partial<PaymentOutcome>) {
    const { visit } = this
    this.openResult('failed', Data, more)
    const last = await visit.closed
    if (!last && !visit.succeeded) await this.askOutcome()
    return last
  }

  /** Sends what lets the customer or a bank pay later. */
  protected payLater(ending: keyof typeof granted, request: Request, more?: Partial<PaymentOutcome>) {
    const { service } = this.app
    return this.pay(async () => {
      const answer = await service.ask<Details & { FibeResData?: Details }>(...request)
      if (answer?.ReturnCode !== granted[ending]) return this.refuse(answer)
      await this.openResult(ending, answer.Data?.FibeResData ?? answer.Data, more)
      if (ending !== 'cheque' && answer.ReturnMsg) service.showToast(answer.ReturnMsg)
    })
  }

  protected openResult(
    Result: Ending,
    Data: Details,
    more?: Partial<PaymentOutcome>,
    road: Attempt['road'] = 'gateway',
  ) {
    const outcome: PaymentOutcome = { Result, Data, ...more }
    this.result = this.app.nav.push(this.resultPage(road), outcome)
    return this.result
  }
}
