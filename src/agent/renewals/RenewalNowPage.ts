import { dateOf } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
import { refusalOf } from '../../core/refusals'
import type { Refusal } from '../../ui/ui'
import { findPolicy } from './lookup'
import { policyNumber } from './policy-number'
import { NOT_RENEWABLE, Renewing } from './Renewing'

/** The end dates that a policy may have, and where the calendar opens. */
export const endDates = {
  start: new Date(2020, 0, 1),
  earliest: new Date(2010, 1, 20),
  latest: new Date(2040, 1, 20),
}

/** Finds the policy that falls due. */
export class RenewalNowPage extends Renewing {
  static override view = () => import('./RenewalNowView.vue')
  productType = ''
  policyNumber = ''
  insertedDate = ''

  get prodType() {
    return this.shared.prodType
  }
  get placeholder() {
    return this.prodType.find(({ DisplayValue }) => DisplayValue === this.productType)?.Placeholder
  }

  async DatePick() {
    this.insertedDate = (await pickDate(this.app.phone, this.insertedDate, endDates)) ?? this.insertedDate
  }

  private get refusal(): Refusal | undefined {
    const { productType, policyNumber, insertedDate } = this
    const isNumber = /^[a-z\d\s-]+$/i.test(policyNumber)
    return refusalOf(
      [
        [!productType, 'Please select the product', 'productType'],
        [!policyNumber.trim(), 'Please enter the policy number', 'policyNumber'],
        [!isNumber, 'Please enter a valid policy number', 'policyNumber'],
        [!dateOf(insertedDate), 'Invalid Date', 'insertedDate'],
      ],
      this,
    )
  }

  async proceedRenewNowDetailsPage() {
    const { app, shared, refusal, productType, insertedDate } = this
    if (refusal) return app.service.showToast(refusal)
    this.policyNumber = policyNumber(this.policyNumber, this.placeholder)
    shared.updaterenewalPolicyRenew({ productType, insertedDate, policyNumber: this.policyNumber })
    const renewal = shared.renewalPolicyObj
    const line = shared.lineOf(renewal)
    if (!line) return app.service.showToast(NOT_RENEWABLE)
    const answer = await findPolicy(app, renewal, line)
    // Only the last search counts.
    if (renewal !== shared.renewalPolicyObj) return
    if (answer?.ReturnCode === '0') await app.nav.push('RenewalNowDetailsPage')
    else this.explain(answer)
  }
}
