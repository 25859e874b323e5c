import { ServicePage } from '../../app/service-page'
import { type Answer, NO_ANSWER } from '../../core/answer'
import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { GatewayVisit, type Handlers } from './GatewayVisit'
import { codeOf, type Details, type Ending, type PaymentOutcome } from './outcome'
import { type Attempt, UnknownOutcomes } from './UnknownOutcomes'

interface PayingParams {
  /** The proposer first. */
  memberDetails: MemberCard[]
  planCardDetails: PlanCard
}

export interface PayingDefinition {
  /** The file of the product's payment services. */
  service: string
  resultPage: string
}

/**
 * A page that takes money. Only the back end's own word makes a payment paid, and while an earlier
 * one may have gone through, no other begins unasked.
 */
export abstract class PayingPage extends ServicePage<PayingParams> {
  abstract readonly definition: PayingDefinition

  /** Payment requests and questions under way. */
  private underWay = 0
  private visit!: GatewayVisit
  protected attempt?: Attempt
  private result?: Promise<unknown>
  private policyID = ''

  get QuotationID() {
    return this.params.planCardDetails.QuotationID
  }
  get UID() {
    return this.params.planCardDetails.UID
  }
  get ReferenceNo() {
    return this.params.planCardDetails.ReferenceNo
  }
  /** The premium with tax, as the back end gave it. */
  get amount() {
    return this.params.planCardDetails.CalculatedServiceResp.PremWithServTax
  }
  protected get paymentIds() {
    return { QuotationID: this.QuotationID, UID: this.UID, PID: this.app.session.get('policyID') }
  }
  protected get outcomes() {
    return this.app.single(UnknownOutcomes)
  }

  private get proposal() {
    const { mobile, age } = this.params.memberDetails[0]
    const person = `${mobile} ${age}`
    // The phone keeps this to recognise a customer, and shall not keep who that is.
    return { id: this.QuotationID, payer: this.app.service.encryptData(person, person) }
  }

  override load() {
    this.policyID = this.app.session.get('policyID') ?? ''
    this.app.nav.prepare(this.definition.resultPage)
  }

  /** Another proposal may have been worked on since. */
  override enter() {
    this.app.session.set('policyID', this.policyID)
    this.app.session.set('RefNO', this.ReferenceNo)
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
    const attempts = this.outcomes.of(this.proposal)
    if (!attempts.length) return true
    const again = await this.app.ui.confirm({
      title: 'Earlier payment',
      message: 'An earlier payment may have gone through. Pay again?',
      cancel: 'No',
      ok: 'Pay again',
    })
    const own = attempts.filter(({ id }) => id === this.QuotationID)
    if (!again) await this.followUpEarlier(own.map(({ road }) => road))
    return again
  }

  /** When the agent does not pay again: the back end may know by now how the earlier payment went. */
  protected async followUpEarlier(roads: Attempt['road'][]) {
    if (roads.includes('gateway')) await this.askOutcome()
  }

  /** Remembers that a payment begins. Undefined where the phone cannot: then no money may move. */
  protected async begin(road: Attempt['road']) {
    const attempt = await this.outcomes.begin({ ...this.proposal, road })
    if (!attempt) this.showServicePopup(NO_ANSWER)
    return attempt
  }

  /** Has the customer pay on the gateway's page. Its address is made when it opens, of the newest token. */
  protected async visitGateway(address: () => string, on: Handlers) {
    const attempt = await this.begin('gateway')
    if (!attempt) return
    this.attempt = attempt
    const { closed } = this.openGateway(address(), on)
    closed.then(last => {
      if (last === 'Cancel') this.outcomes.end(attempt)
    })
  }

  protected openGateway(address: string, on: Handlers) {
    this.visit = new GatewayVisit(this.app, address, on)
    return this.visit
  }

  /** A failure told before no longer holds where the customer has tried again in the same window. */
  protected async takeBackResult() {
    await this.result
    if (this.app.nav.topName === this.definition.resultPage) this.app.nav.pop()
  }

  /** Asks the back end how the payment went. This takes no money. */
  protected async askOutcome() {
    await this.takeBackResult()
    const path = `/${this.definition.service}/GetPaymentDetails`
    const answer = await this.during(() => this.app.service.ask<Details>(path, this.paymentIds))
    if (answer?.ReturnCode === '0') await this.showPaid(answer.Data)
    else await this.showUnpaid(answer)
  }

  protected abstract showUnpaid(answer: Answer<Details> | undefined): unknown

  protected async showPaid(Data: Details) {
    // Until the agent has seen it, a further payment has to be asked about.
    if (await this.openResult('paid', Data)) await this.outcomes.settle(this.proposal)
  }

  /** Has a failure recorded that the gateway told of. The back end may know better. */
  protected async reportFailure(more?: Partial<PaymentOutcome>) {
    const { attempt, visit } = this
    const path = `/${this.definition.service}/TransactionFailure`
    const answer = await this.during(() => this.app.service.ask<Details>(path, { UID: this.UID }))
    if (visit.succeeded) return
    if (answer?.ReturnCode === '0') {
      const last = await this.showFailed(answer.Data, { ReferenceNo: this.ReferenceNo, ...more })
      if (last === 'Failure' && attempt) await this.outcomes.end(attempt)
    } else if (answer?.ReturnCode === '806') {
      this.openResult('pending', answer.Data)
    } else {
      this.refuse(answer)
      if (answer && this.serviceCodeStatus !== 400) this.app.nav.push('LoginPage')
    }
  }

  /** Tells of a failure, and asks once more where the customer leaves after a further try. */
  protected async showFailed(Data: Details, more?: Partial<PaymentOutcome>) {
    const { visit } = this
    this.openResult('failed', Data, more)
    const last = await visit.closed
    if (!last && !visit.succeeded) await this.askOutcome()
    return last
  }

  protected openResult(ending: Ending, Data: Details, more?: Partial<PaymentOutcome>) {
    const outcome: PaymentOutcome = { Result: codeOf(ending), Data, ...more }
    this.result = this.app.nav.push(this.definition.resultPage, outcome)
    return this.result
  }
}
