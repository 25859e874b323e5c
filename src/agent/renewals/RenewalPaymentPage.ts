import { listOf } from '../../core/answer'
import { dateIn } from '../../core/dates'
import { gatewayAddress } from '../../kits/payment/addresses'
import { ChequeForm } from '../../kits/payment/ChequeForm'
import { type MoneyDefinition, MoneyPage } from '../../kits/payment/MoneyPage'
import type { Request } from '../../kits/payment/outcome'
import { RenewalService } from './RenewalService'

type Method = 'online' | 'cheque' | 'link'

/** Takes the money for a renewal. */
export class RenewalPaymentPage extends MoneyPage<{ SentToOutSourcePrint?: 0 | 1 }> {
  static override view = () => import('./RenewalPaymentView.vue')
  readonly definition: MoneyDefinition = {
    resultPage: 'RenewalPaymentSuccessPage',
    errorToast: true,
    staysAfterFailure: true,
  }
  readonly renewal = this.app.single(RenewalService).renewalPolicyObj
  readonly cheque = new ChequeForm(this.app)
  /** The methods on offer, as the back end calls them. */
  PaymentType: string[] = []
  /** The methods have been asked for, and have not come yet. */
  isAsking = false
  /** The method whose form is open. */
  method?: Method

  protected get bill() {
    const { policyNumber, insertedDate } = this.renewal
    // The policy identifies the bill, because the number of the enquiry may change each time. The policy number comes
    // with hyphens or without.
    return { id: `${policyNumber.replace(/\W/g, '')} ${dateIn(insertedDate)}` }
  }
  private get kyc() {
    return { CKYCNo: this.renewal.ckyc_number, CKYCRefNo: this.renewal.ReferenceNo }
  }
  /** What the new policy needs to know of the customer. */
  private get customer() {
    const { DOB, clientId, gender, memberStatus } = this.renewal
    const { SentToOutSourcePrint } = this.params
    const client = { ClientCode: clientId, ClientGender: gender, ClientMaritalStatus: memberStatus }
    return { SentToOutSourcePrint, DOB, ...client, ...this.kyc }
  }
  private get ids() {
    return { QuotationID: '', UID: '', PID: '', enqID: this.renewal.enqID }
  }

  protected outcomeRequest(): Request {
    const { DOB, enqID } = this.renewal
    return ['/Payment.svc/GetPaymentDetails_renewal', { DOB, ...this.kyc, enqID }]
  }

  protected failureRequest(): Request {
    return ['/Payment.svc/TransactionFailure_Renewal', { enqID: this.renewal.enqID }]
  }

  override load() {
    super.load()
    if (this.renewal.enqID) this.fetchPaymentMethod()
  }

  async fetchPaymentMethod() {
    const { service } = this.app
    this.isAsking = true
    const answer = await service.ask<{ liDropDown?: { DisplayValue: string }[] } | null>(
      'RODazave.svc/GetDropDownValues',
      { sType: 'PG' },
      { plain: true, quiet: true },
    )
    this.isAsking = false
    this.PaymentType = listOf(answer?.Data?.liDropDown).map(({ DisplayValue }) => DisplayValue)
    if (!this.PaymentType.length) this.refuse(answer)
  }

  choose(method?: Method) {
    if (method === 'online') return this.openBrowser()
    this.method = method
  }

  openBrowser() {
    const { service } = this.app
    const { SentToOutSourcePrint } = this.params
    const address = () =>
      gatewayAddress(
        service.baseUrl,
        'PGRequest',
        service.webPageQuery({ ...this.ids, SentToOutSourcePrint }),
      )
    return this.pay(() => this.visitGateway(address))
  }

  async submitCheque() {
    const { refusal, record } = this.cheque
    if (refusal) return this.app.service.showToast(refusal)
    return this.payLater('cheque', [
      'Payment.svc/PaymentRequestByCheque_Renewal',
      { ...this.ids, Amount: this.renewal.amount, ...record, ...this.customer },
      { alsoNamed: 'PaymentRequestByChequeResult' },
    ])
  }

  sendPaymentLink() {
    const record = { enqID: this.renewal.enqID, ...this.customer }
    return this.payLater('link', ['Payment.svc/PaymentRequestByLink_Renewal', record])
  }

  protected get told() {
    return { email: this.renewal.cEmail, mobile: this.renewal.cNumber }
  }
}
