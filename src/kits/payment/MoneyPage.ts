import { ServicePage } from '../../app/service-page'
import { type Answer, NO_ANSWER } from '../../core/answer'
import { type GatewayHabits, GatewayVisit, type Handlers } from './GatewayVisit'
import { inquire, type Request } from './inquiry'
import type { Details, Ending, PaymentOutcome } from './outcome'
import { type Attempt, type Bill, UnknownOutcomes } from './UnknownOutcomes'

export interface MoneyDefinition extends GatewayHabits {
  resultPage: string
}

/** The codes that grant what lets somebody pay later. */
const granted = { cheque: '0', link: '0', financing: '200' }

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

  private async mayPay() {
    const earlier = this.outcomes.of(this.bill)
    if (!earlier.length) return true
    const again = await this.app.ui.confirm({
      title: 'Earlier payment',
      message: 'An earlier payment may have gone through. Pay again?',
      cancel: 'Check first',
      ok: 'Pay again',
      cautious: true,
    })
    if (!again) await this.followUpEarlier(earlier)
    return again
  }

  /** Before the agent pays again: the back end may know by now how the earlier payments went. */
  protected async followUpEarlier(earlier: Attempt[]) {
    const asked = new Set<string>()
    for (const attempt of earlier) {
      if (attempt.road === 'float' || asked.has(attempt.id)) continue
      asked.add(attempt.id)
      const answer = await (attempt.id === this.bill.id ? this.askOutcome() : this.askOther(attempt))
      if (answer?.ReturnCode !== '400') return
    }
    if (!asked.size) this.showServicePopup('Your float’s balance tells whether the premium was taken.')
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
      succeeded: () => void this.outcomes.succeeded(attempt),
      ...on,
    })
    closed.then(last => {
      if (last === 'Cancel') this.outcomes.end(attempt)
    })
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
    const answer = await this.inquire(token)
    if (answer?.ReturnCode === '0') await this.showPaid(answer.Data, 'gateway')
    else {
      if (answer?.ReturnCode === '400') await this.outcomes.deny(this.bill.id)
      await this.showUnpaid(answer)
    }
    return answer
  }

  protected inquire(token?: string) {
    return this.during(() => inquire(this.app, this.outcomeRequest(), token))
  }

  /** The same customer's payment for something else. */
  private async askOther(attempt: Attempt) {
    const question = this.outcomes.question(attempt, this.bill)
    const answer = await this.app.service.ask<Details>(...question)
    if (answer?.ReturnCode === '0') {
      const isTold = await this.openResult('paid', answer.Data, { ReferenceNo: '' })
      if (isTold) await this.outcomes.settle(attempt.id)
    } else {
      if (answer?.ReturnCode === '400') await this.outcomes.deny(attempt.id)
      this.refuse(answer)
    }
    return answer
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
    } else {
      this.failureRefused(answer)
    }
  }

  /** The back end did not take the report of a failure. */
  protected failureRefused(answer: Answer<Details> | undefined) {
    this.refuse(answer)
    if (answer && this.serviceCodeStatus !== 400) this.app.nav.push('LoginPage')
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
