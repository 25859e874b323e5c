import type { MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import type { SessionKey } from '../../core/stores'
import type { Request } from './inquiry'
import { type MoneyDefinition, MoneyPage } from './MoneyPage'
import type { Details, PaymentOutcome } from './outcome'

interface PayingParams {
  /** The proposer first. */
  memberDetails: MemberCard[]
  planCardDetails: PlanCard
  /** The back end has said so, before a bank sets up its mandate. */
  firstPremiumPaid?: boolean
}

export interface PayingDefinition extends MoneyDefinition {
  /** The product, above the titles of its pages. */
  caption: string
  /** The file of the product's payment services. */
  service: string
}

/** What the session knows of the proposal in work, by key. */
const proposalKeys = ['policyID', 'ckyc_number', 'ReferenceNo'] as const

/** Takes the money for a proposal. */
export abstract class PayingPage extends MoneyPage<PayingParams> {
  abstract override readonly definition: PayingDefinition

  private inWork: [key: SessionKey, text: string][] = []
  private medicalText = ''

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

  protected get bill() {
    const { mobile, age } = this.params.memberDetails[0]
    return { id: this.QuotationID, payer: `${mobile} ${age}` }
  }

  protected outcomeRequest(): Request {
    return [`/${this.definition.service}/GetPaymentDetails`, this.paymentIds]
  }

  protected failureRequest(): Request {
    return [`/${this.definition.service}/TransactionFailure`, { UID: this.UID }]
  }

  override load() {
    super.load()
    const { session, service } = this.app
    this.inWork = proposalKeys.map(key => [key, session.get(key) ?? ''])
    this.medicalText = service.additionalnformationDeclairation
  }

  /** Another proposal may have been worked on since: one that is corrected after the way back must not get its data. */
  override enter() {
    const { session, service } = this.app
    for (const [key, text] of this.inWork) session.set(key, text)
    session.set('RefNO', this.ReferenceNo)
    service.additionalnformationDeclairation = this.medicalText
  }

  protected override showFailed(Data: Details, more?: Partial<PaymentOutcome>) {
    return super.showFailed(Data, { ReferenceNo: this.ReferenceNo, ...more })
  }
}
