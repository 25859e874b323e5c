import { now } from '../../core/clock'
import { ageYears, dateOf } from '../../core/dates'
import { pickDate } from '../../core/pick-date'
import { type Fault, refusalOf } from '../../core/refusals'
import { PincodeLookup, refuseZero } from '../../kits/proposer/PincodeLookup'
import type { Refusal } from '../../ui/ui'
import { FILL } from './answers'
import { isNewVehicle, longAgo, registrationRefusal } from './dates'
import { OfficeAndModel } from './OfficeAndModel'

export const NO_LISTS =
  'The lists of offices and models are missing. Please start the app again with a network.'

/** Which vehicle it is, how old, and where it is kept. */
export abstract class VehicleDetails extends OfficeAndModel {
  static override view = () => import('./VehicleDetailsView.vue')

  readonly lookup = new PincodeLookup(this.app, true)

  get home() {
    return this.journey.answers.home
  }

  get years() {
    const { manuFactYear } = this.form
    const years = Array.from({ length: 22 }, (_, i) => String(now().getFullYear() - i))
    // The registry may have found an older car.
    return !manuFactYear || years.includes(manuFactYear) ? years : [...years, manuFactYear]
  }

  override load() {
    super.load()
    if (this.home.city) this.getMakeModel()
    else if (this.home.pincode) this.changePinCode()
  }

  async changePinCode() {
    refuseZero(this.app, this.home)
    const refusal = await this.lookup.stateCityService(this.home)
    if (refusal || this.lookup.status === 'failed') return this.refuse(refusal)
    if (this.home.city) await this.getMakeModel()
  }

  onDateChange() {
    if (this.form.regDate.length === 10) this.acceptDate('typed')
  }

  async DatePick() {
    const limits = { earliest: longAgo(now()), latest: now(), start: now() }
    const date = await pickDate(this.app.phone, this.form.regDate, limits)
    if (!date) return
    this.form.regDate = date
    this.acceptDate()
  }

  private acceptDate(typed?: 'typed') {
    const toast = registrationRefusal(this.form.regDate, this.form.manuFactYear, now(), typed)
    if (toast) this.app.service.refuseEntry(this.form, 'regDate', toast)
  }

  onChangeManYear() {
    const { regDate, manuFactYear } = this.form
    if (!dateOf(regDate) || Number(manuFactYear) <= Number(regDate.slice(6))) return
    const toast = 'Manufacturing year cannot be more than registration year'
    this.app.service.refuseEntry(this.form, 'manuFactYear', toast)
  }

  private refusal(): Refusal | undefined {
    const { form, home, lookup, vehicle } = this
    const wrongDate = registrationRefusal(form.regDate, form.manuFactYear, now())
    const faults: Fault[] = [
      [this.lacksLists, NO_LISTS],
      [!this.cityRto, FILL, 'cityRto'],
      [!home.pincode, FILL, 'pincode'],
      [!form.makeModelCode && !this.models.length, 'There are no models for this office.', 'makeModel'],
      [!this.makeModel, FILL, 'makeModel'],
      [!form.manuFactYear, FILL, 'manuFactYear'],
      [!form.regDate, FILL, 'regDate'],
      [!form.cityRtoCode, 'Please select City and RTO from dropdown', 'cityRto'],
      [!form.makeModelCode, 'Please select Make and Model from dropdown', 'makeModel'],
      [wrongDate, wrongDate ?? '', 'regDate'],
      [
        !/^[1-9]\d{5}$/.test(home.pincode) || lookup.status !== 'known',
        'Please enter correct pincode',
        'pincode',
      ],
      [vehicle.bodyTypes && !form.bodyType, 'Please select Body Type from dropdown', 'bodyType'],
    ]
    return refusalOf(faults, { ...form, ...home, cityRto: this.cityRto, makeModel: this.makeModel })
  }

  async onProceedClick() {
    // Fetches again what got no answer before.
    if (this.lookup.status === 'failed') await this.changePinCode()
    else if (!this.form.makeModelCode && !this.models.length) await this.getMakeModel()
    if (!this.serviceResponsePopup) return
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    const { journey, form, vehicle, app } = this
    const { isFound, hypothecationDetails, bikeMasterDetails } = journey.answers
    // A vehicle with a policy in the registry is not new, however young it is.
    const isInsured = isFound && !!hypothecationDetails.previousPolicyName
    form.isBikeNew = !isInsured && isNewVehicle(form.regDate, now())
    bikeMasterDetails.MotRegiYear = String(ageYears(form.regDate, now()))
    journey.acceptDetails()
    return app.nav.push(form.isBikeNew ? vehicle.pages.covers : vehicle.pages.previousPolicy)
  }
}
