import { type MoneyDefinition, MoneyPage } from './MoneyPage'
import type { Request } from './outcome'

interface PayingParams {
  /** The back end has confirmed the first premium. The mandate for the later ones has yet to be set up by a bank. */
  firstPremiumPaid?: boolean
}

export interface PayingDefinition extends MoneyDefinition {
  /** The product, above the titles of its pages. */
  caption: string
  /** The payment service of the product, such as "Payment.svc". */
  service: string
}

/** Takes the money for a proposal. */
export abstract class PayingPage extends MoneyPage<PayingParams> {
  abstract override readonly definition: PayingDefinition
  private readonly sale = this.app.session.sale
  /** The purchase for which the page was opened: another buyer may begin one in the same sale meanwhile. */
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
  /** The contact in the proposal. */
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
      // All pages that take money for a product share its result page.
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
