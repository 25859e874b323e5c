import { Page } from '../../app/page'
import { now } from '../../core/clock'
import { pickDate } from '../../core/pick-date'
import { asksBonus, newBonus } from './bonus'
import { expiryLimits, expiryRefusal, lapseOf, reportedExpiry } from './dates'
import type { Vehicle } from './definition'
import type { VehicleJourney } from './VehicleJourney'

export const EXPIRED =
  'Since policy has expired, the inception date of policy will be 48 hours after issuance of the policy.'

/** The policy that a used vehicle has, or had, and the bonus that it earned. */
export abstract class PreviousPolicy extends Page {
  static override view = () => import('./PreviousPolicyView.vue')
  abstract readonly vehicle: Vehicle

  journey!: VehicleJourney
  /** Hidden while empty. */
  popupMsg = ''

  get form() {
    return this.journey.answers.claimBonusPageDetails
  }
  /** Only the last day is entered here. A later page asks for the rest, and for the day once more. */
  get policy() {
    return this.journey.answers.hypothecationDetails
  }
  get asksBonus() {
    return asksBonus(this.form)
  }

  override load() {
    this.journey = this.app.ofSale(this.vehicle.Journey)
  }

  /** The last day may have been entered on a later page since. */
  override enter() {
    if (this.form.isPolicyExpired && !this.dateRefusal()) this.tellLapse()
  }

  /** Answers how long ago the policy expired, by its last day. */
  private tellLapse() {
    this.form.policyExpMonths = lapseOf(this.policy.polExpDate, now())
  }

  onPoliyStateChange() {
    const { form, policy } = this
    policy.polExpDate = ''
    form.policyExpMonths = ''
    if (form.isPolicyExpired) this.popupMsg = EXPIRED
  }

  /** Empties a last day that contradicts the answer how long ago the policy expired. */
  onPolicyExpire() {
    const { form, policy } = this
    if (this.dateRefusal() || lapseOf(policy.polExpDate, now()) !== form.policyExpMonths)
      policy.polExpDate = ''
  }

  onClaimStateChange() {
    if (!this.form.isPolicyClaimMade) this.form.NoClaimBonusVal = '0'
  }

  onOtherDateChange() {
    if (this.policy.polExpDate.length === 10) this.acceptDate()
  }

  async DatePick() {
    const { form, policy } = this
    const limits = expiryLimits(form.isPolicyExpired ? 'moreThan90' : '', now())
    const date = await pickDate(this.app.phone, policy.polExpDate, limits)
    if (!date) return
    policy.polExpDate = date
    this.acceptDate()
  }

  private acceptDate() {
    const toast = this.dateRefusal()
    if (toast) return this.app.service.refuseEntry(this.policy, 'polExpDate', toast)
    if (this.form.isPolicyExpired) this.tellLapse()
  }

  private dateRefusal() {
    const { regDate } = this.journey.answers.bikeDetails
    return expiryRefusal(this.policy.polExpDate, this.form.isPolicyExpired, regDate, now())
  }

  onProceedClick() {
    const { form, policy, journey, vehicle, app } = this
    if (form.isPolicyExpired && !form.policyExpMonths) {
      const toast = 'Please answer when did the policy expiry'
      return app.service.showToast({ toast, field: 'policyExpMonths' })
    }
    const toast = this.dateRefusal()
    if (toast && !form.isPolicyExpired) return app.service.showToast({ toast, field: 'polExpDate' })
    const reported = vehicle.kind === 'car' ? reportedExpiry(form.policyExpMonths, now()) : ''
    form.PolicYExpiryDate = form.isPolicyExpired ? reported : policy.polExpDate
    form.NCBInExpiringPolicy = newBonus(form)
    // Nobody has to know the last day of an expired policy.
    journey.answers.accepted.hypothecationDetails.polExpDate = toast ? '' : policy.polExpDate
    return app.nav.push(vehicle.pages.covers)
  }
}
