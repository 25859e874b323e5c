import { Page } from '../../app/page'
import { now } from '../../core/clock'
import { pickDate } from '../../core/pick-date'
import { noAnswers } from './answers'
import { asksBonus, newBonus } from './bonus'
import { expiryLimits, expiryRefusal, lapseOf, reportedExpiry } from './dates'
import type { Vehicle } from './definition'

const EXPIRED =
  'Since policy has expired, the inception date of policy will be 48 hours after issuance of the policy.'

/** The policy that a used vehicle has, or had, and the bonus that it earned. */
export abstract class PreviousPolicy extends Page {
  static override view = () => import('./PreviousPolicyView.vue')
  abstract readonly vehicle: Vehicle

  form = noAnswers().claimBonusPageDetails
  /** Hidden while empty. */
  popupMsg = ''

  get journey() {
    return this.app.ofSale(this.vehicle.Journey)
  }
  get asksBonus() {
    return asksBonus(this.form)
  }

  /** The last day may have been corrected on a later page. */
  override enter() {
    const { claimBonusPageDetails, hypothecationDetails } = this.journey.answers
    this.form = { ...claimBonusPageDetails, PolicYExpiryDate: hypothecationDetails.polExpDate }
  }

  onPoliyStateChange() {
    const { form } = this
    form.PolicYExpiryDate = ''
    form.policyExpMonths = ''
    if (form.isPolicyExpired) this.popupMsg = EXPIRED
  }

  onClaimStateChange() {
    if (!this.form.isPolicyClaimMade) this.form.NoClaimBonusVal = '0'
  }

  onOtherDateChange() {
    if (this.form.PolicYExpiryDate.length === 10) this.acceptDate()
  }

  async DatePick() {
    const { form } = this
    const limits = expiryLimits(form.isPolicyExpired ? 'moreThan90' : '', now())
    const date = await pickDate(this.app.phone, form.PolicYExpiryDate, limits)
    if (!date) return
    form.PolicYExpiryDate = date
    this.acceptDate()
  }

  /** An expired policy's date tells how long ago it was. */
  private acceptDate() {
    const { form } = this
    const toast = this.dateRefusal()
    if (toast) return this.app.service.refuseEntry(form, 'PolicYExpiryDate', toast)
    if (form.isPolicyExpired) form.policyExpMonths = lapseOf(form.PolicYExpiryDate, now())
  }

  private dateRefusal() {
    const { PolicYExpiryDate, isPolicyExpired } = this.form
    return expiryRefusal(PolicYExpiryDate, isPolicyExpired, this.journey.answers.bikeDetails.regDate, now())
  }

  onProceedClick() {
    const { form, vehicle, app } = this
    if (form.isPolicyExpired && !form.policyExpMonths) {
      const toast = 'Please answer when did the policy expiry'
      return app.service.showToast({ toast, field: 'policyExpMonths' })
    }
    const toast = form.isPolicyExpired ? undefined : this.dateRefusal()
    if (toast) return app.service.showToast({ toast, field: 'PolicYExpiryDate' })
    const reported = vehicle.kind === 'car' ? reportedExpiry(form.policyExpMonths, now()) : ''
    const policy = {
      ...form,
      PolicYExpiryDate: form.isPolicyExpired ? reported : form.PolicYExpiryDate,
      isPolicyClaimMade: this.asksBonus && form.isPolicyClaimMade,
      NoClaimBonusVal: this.asksBonus ? form.NoClaimBonusVal : '0',
    }
    this.journey.takePolicy({ ...policy, NCBInExpiringPolicy: newBonus(policy) }, form.PolicYExpiryDate)
    return app.nav.push(vehicle.pages.covers)
  }
}
