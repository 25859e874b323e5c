import { Page } from '../../../../app/page'
import { now } from '../../../../core/clock'
import { ageYears } from '../../../../core/dates'
import { pickDate } from '../../../../core/pick-date'
import { refuseZero } from '../../../../kits/proposer/PincodeLookup'
import { choicesLike } from '../../../../ui/choices'
import { longAgo } from '../../dates'
import { modelChoices, modelsOf, officeChoices } from '../../models'

/** Asks about a bike before the example prices. Nothing has to be entered, and nothing is sent. */
export class TwOfflineBikeDetailsPage extends Page {
  static override view = () => import('./BikeDetailsView.vue')

  cityRto = ''
  makeModel = ''
  bikeRegDate = ''
  mfgYear = ''
  home = { pincode: '' }

  get offices() {
    return choicesLike(this.cityRto, officeChoices(this.app))
  }
  get models() {
    return choicesLike(this.makeModel, modelChoices(modelsOf(this.app, 'bike')))
  }
  get years() {
    return Array.from({ length: 20 }, (_, i) => String(now().getFullYear() - i))
  }

  validatePinCode() {
    refuseZero(this.app, this.home)
  }

  onOtherDateChange() {
    if (this.bikeRegDate.length < 10) return
    const age = ageYears(this.bikeRegDate, now())
    if (age !== undefined && age < 20) return
    const toast = 'selected manufacturing date is older than 20 years. '
    if (age) this.app.service.refuseEntry(this, 'bikeRegDate', toast)
    else this.bikeRegDate = ''
  }

  async DatePick() {
    const limits = { earliest: longAgo(now()), latest: now(), start: now() }
    this.bikeRegDate = (await pickDate(this.app.phone, this.bikeRegDate, limits)) ?? this.bikeRegDate
  }

  onProceedClick() {
    return this.app.nav.push('TwOfflineClaimBonusPage')
  }
}
