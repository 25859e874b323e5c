import { Page } from '../../app/page'
import { now } from '../../core/clock'
import { pickDate } from '../../core/pick-date'
import { noAnswers } from './answers'
import { asksBonus } from './bonus'
import { expiryRefusal, isLessThan90days, reportedExpiry } from './dates'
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
    return this.app.single(this.vehicle.Journey)
  }
  get asksBonus() {
    return asksBonus(this.form)
  }

  override load() {
    this.form = { ...this.journey.answers.claimBonusPageDetails }
    // Reported in place of a date that nobody has to know.
    if (this.form.isPolicyExpired) this.form.PolicYExpiryDate = ''
  }

  onPoliyStateChange() {
    const { form } = this
    form.PolicYExpiryDate = ''
    form.policyExpMonths = ''
    if (form.isPolicyExpired) this.popupMsg = EXPIRED
  }

  onOtherDateChange() {
    if (this.form.PolicYExpiryDate.length === 10) this.acceptDate()
  }

  async DatePick() {
    const today = now()
    const day = (days: number) => new Date(today.getFullYear(), today.getMonth(), today.getDate() + days)
    const limits = this.form.isPolicyExpired
      ? { earliest: new Date(today.getFullYear() - 20, 1, 1), latest: day(-1) }
      : { earliest: day(0), latest: day(29) }
    const date = await pickDate(this.app.phone, this.form.PolicYExpiryDate, { ...limits, start: today })
    if (!date) return
    this.form.PolicYExpiryDate = date
    this.acceptDate()
  }

  /** An expired policy's date tells how long ago it was. */
  private acceptDate() {
    const { form } = this
    const toast = this.dateRefusal()
    if (toast) {
      form.PolicYExpiryDate = ''
      return this.app.service.showToast({ toast, field: 'PolicYExpiryDate' })
    }
    if (!form.isPolicyExpired) return
    form.policyExpMonths = isLessThan90days(form.PolicYExpiryDate, now()) ? 'lessThan90' : 'moreThan90'
  }

  private dateRefusal() {
    const { PolicYExpiryDate, isPolicyExpired } = this.form
    return expiryRefusal(PolicYExpiryDate, isPolicyExpired, this.journey.answers.bikeDetails.regDate, now())
  }

  onProceedClick() {
    const { form, vehicle, app } = this
    if (form.isPolicyExpired && !form.policyExpMonths) {
      return app.service.showToast('Please answer when did the policy expiry')
    }
    const toast = form.isPolicyExpired ? undefined : this.dateRefusal()
    if (toast) return app.service.showToast({ toast, field: 'PolicYExpiryDate' })
    const reported = vehicle.kind === 'car' ? reportedExpiry(form.policyExpMonths, now()) : ''
    const earns = this.asksBonus && !form.isPolicyClaimMade
    this.journey.take('claimBonusPageDetails', {
      ...form,
      PolicYExpiryDate: form.isPolicyExpired ? reported : form.PolicYExpiryDate,
      isPolicyClaimMade: this.asksBonus && form.isPolicyClaimMade,
      NoClaimBonusVal: earns ? form.NoClaimBonusVal : '0',
    })
    return app.nav.push(vehicle.pages.covers)
  }
}
