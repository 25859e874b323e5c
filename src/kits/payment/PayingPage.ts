import { type MoneyDefinition, MoneyPage } from './MoneyPage'
import type { Request } from './outcome'

interface PayingParams {
  /** The back end has said so, before a bank sets up its mandate. */
  firstPremiumPaid?: boolean
}

export interface PayingDefinition extends MoneyDefinition {
  /** The product, above the titles of its pages. */
  caption: string
  /** The file of the product's payment services. */
  service: string
}

/** Takes the money for a proposal. */
export abstract class PayingPage extends MoneyPage<PayingParams> {
  abstract override readonly definition: PayingDefinition
  private readonly sale = this.app.session.sale
  /** Whoever else buys meanwhile pays for a premium of his own. */
  protected readonly purchase = this.sale.purchase

  /** The proposer first. */
  get memberDetails() {
    return this.sale.members
  }
  get planCardDetails() {
    return this.purchase.premium
  }
  get QuotationID() {
    return this.planCardDetails.QuotationID
  }
  get UID() {
    return this.planCardDetails.UID
  }
  get ReferenceNo() {
    return this.planCardDetails.ReferenceNo
  }
  /** The premium with tax, as the back end gave it. */
  get amount() {
    return this.planCardDetails.CalculatedServiceResp.PremWithServTax
  }
  /** The proposal's own. */
  protected get contact() {
    const [{ proposerEmail = '', mobile = '' }] = this.memberDetails
    return { email: proposerEmail, mobile: this.purchase.savedNumber ?? mobile }
  }
  protected get paymentIds() {
    return { QuotationID: this.QuotationID, UID: this.UID, PID: this.app.session.get('policyID') }
  }

  protected get bill() {
    const { caption, resultPage } = this.definition
    const [{ proposerName = '', age }] = this.memberDetails
    return {
      id: this.QuotationID,
      name: `${caption}, quote ${this.ReferenceNo}`,
      sale: this.sale.mark,
      customer: [proposerName.toLowerCase(), this.contact.mobile, age],
      // All pages that take money for a product lead there.
      product: resultPage,
    }
  }

  protected outcomeRequest(): Request {
    return [`/${this.definition.service}/GetPaymentDetails`, this.paymentIds]
  }

  protected failureRequest(): Request {
    return [`/${this.definition.service}/TransactionFailure`, { UID: this.UID }]
  }

  protected get told() {
    return { ReferenceNo: this.ReferenceNo, ...this.contact }
  }
}
