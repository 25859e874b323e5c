import { reasonOf } from '../../core/answer'
import { isValidMobile, matchEmail } from '../../core/checks'
import { type QuickQuoteDefinition, upTo } from '../../kits/quick-quote/definition'
import { QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import { yearlyPremium } from '../../kits/quick-quote/yearly'
import { threeFromChosen } from '../../kits/quoting/series'
import { lunorPremiums } from './premiums'
import { lunor } from './product'

/** Quick quotes have no ids of their own: the back end knows all of this product by these. */
const offlineQuote = { qid: 'QUICK-QUOTE', uid: ['HUI', 'HUF'] }

/** The place of the first receiver who is not valid, or -1. Fields may stay empty, but not all. */
const wrongPlace = (receivers: string[], isValid: (text: string) => boolean) =>
  receivers.some(Boolean) ? receivers.findIndex(text => text && !isValid(text)) : 0

export class QuickQuoteResultLunorPage extends QuickQuoteResult {
  static override view = () => import('./QuickQuoteLunorView.vue')
  readonly definition: QuickQuoteDefinition = {
    ...lunor,
    yearly: (...quote) => yearlyPremium(lunorPremiums, ...quote),
    series: threeFromChosen,
    admits: upTo(6, 'CLASSIC'),
    buyPage: 'BuyLunorPage',
  }

  /** Open while the quote is being sent to a customer. */
  sharing = false
  customerName = ''
  emails = ['']
  mobiles = ['']
  /** Who has been sent the quote since the sheet was opened. */
  private sentTo: string[] = []
  /** What the back end said to the quotes that were sent, until it has been read. */
  reply = ''

  share() {
    this.sentTo = []
    this.sharing = true
  }

  /** Whether one of these receivers has not been sent the quote yet. */
  private isWaiting(receivers: string[]) {
    return receivers.some(text => text && !this.sentTo.includes(text))
  }

  /** Whether everybody on the sheet has been sent the quote. */
  get isSent() {
    return this.sentTo.length > 0 && !this.isWaiting([...this.emails, ...this.mobiles])
  }

  async sendQuote() {
    if (this.isWaiting(this.emails) || !this.isWaiting(this.mobiles)) await this.sendEmail()
    if (this.isWaiting(this.mobiles)) await this.sendSms()
  }

  async sendEmail() {
    const place = wrongPlace(this.emails, matchEmail)
    if (place >= 0) {
      return this.app.service.showToast({ toast: 'Please enter valid email id', field: `email${place}` })
    }
    await this.send('RODazave.svc/SendQuotationByEmail', 'emailto', this.emails)
  }

  async sendSms() {
    const place = wrongPlace(this.mobiles, isValidMobile)
    if (place >= 0) {
      return this.app.service.showToast({ toast: 'Please enter valid mobile no', field: `mobile${place}` })
    }
    await this.send('RODazave.svc/SendQuotationBySMS', 'mobile', this.mobiles)
  }

  /** This works without signing in. */
  private async send(path: string, name: string, list: string[]) {
    const receivers = list.filter(Boolean)
    const record = { [name]: receivers, pname: this.customerName, ...offlineQuote }
    const answer = await this.app.service.ask(path, record, { signedOut: true })
    this.reply = [this.reply, reasonOf(answer)].filter(Boolean).join(' ')
    if (answer?.ReturnCode === '0') this.sentTo.push(...receivers)
  }
}
