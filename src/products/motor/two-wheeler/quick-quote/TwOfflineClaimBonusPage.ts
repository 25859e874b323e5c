import { Page } from '../../../../app/page'
import { now } from '../../../../core/clock'
import { dateOf } from '../../../../core/dates'
import { pickDate } from '../../../../core/pick-date'
import { asksBonus } from '../../bonus'

/** Asks for value and previous policy before the example prices. Nothing has to be entered, and nothing is sent. */
export class TwOfflineClaimBonusPage extends Page {
  static override view = () => import('./ClaimBonusView.vue')

  /** Places on the sliders. */
  insuredValue = 2
  bonus = 0
  isPolicyExpired = false
  bikeExpDate = ''
  policyExpMonths = 'moreThan90'
  isPolicyClaimMade = false
  /** The note about an expired policy is open. */
  showPopUp = false

  get asksClaims() {
    return asksBonus(this)
  }

  onPoliyStateChange() {
    this.showPopUp = this.isPolicyExpired
  }

  onOtherDateChange() {
    if (this.bikeExpDate.length === 10 && !dateOf(this.bikeExpDate)) this.bikeExpDate = ''
  }

  async DatePick() {
    const limits = { earliest: new Date(1900, 1, 1), latest: now() }
    this.bikeExpDate = (await pickDate(this.app.phone, this.bikeExpDate, limits)) ?? this.bikeExpDate
  }

  onProceedClick() {
    return this.app.nav.push('TwOfflineCoverDetailsPage')
  }
}
