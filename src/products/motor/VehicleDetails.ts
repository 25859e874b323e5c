import { ServicePage } from '../../app/service-page'
import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { VehicleModel } from '../../core/master-data'
import { pickDate } from '../../core/pick-date'
import { PincodeLookup } from '../../kits/proposer/PincodeLookup'
import type { Refusal } from '../../ui/ui'
import { noAnswers } from './answers'
import { isNewVehicle, longAgo, registrationRefusal } from './dates'
import type { Vehicle } from './definition'
import { modelsOf, officesAndInsurers } from './models'
import { masterDetails, withReason } from './registry'

/** So many rows are offered at once. */
const ROWS = 50

/** Which vehicle it is, how old, and where it is kept. */
export abstract class VehicleDetails extends ServicePage {
  static override view = () => import('./VehicleDetailsView.vue')
  abstract readonly vehicle: Vehicle

  form = noAnswers().bikeDetails
  /** As given on the first page, or empty: only then its office counts. */
  regNo = ''
  cityRto = ''
  makeModel = ''
  models: VehicleModel[] = []
  home = { pincode: '', city: '', state: '' }
  readonly lookup = new PincodeLookup(this.app, true)
  /** Of the model that was tapped: another office's list may lack it. */
  private modelDetails = noAnswers().bikeMasterDetails

  get journey() {
    return this.app.ofSale(this.vehicle.Journey)
  }
  private get allOffices() {
    return officesAndInsurers(this.app)?.RTO_Master ?? []
  }
  private officeOf(code: string) {
    return this.allOffices.find(({ RTOCode }) => RTOCode === code)
  }
  private modelOf(code: string) {
    return this.models.find(({ VehCode }) => VehCode === code)
  }
  get years() {
    const { manuFactYear } = this.form
    const years = Array.from({ length: 22 }, (_, i) => String(now().getFullYear() - i))
    // The registry knows older cars too.
    return !manuFactYear || years.includes(manuFactYear) ? years : [...years, manuFactYear]
  }

  override load() {
    const { answers } = this.journey
    this.regNo = answers.regNo
    this.form = { ...answers.bikeDetails }
    this.modelDetails = answers.bikeMasterDetails
    this.models = modelsOf(this.app, this.vehicle.kind)
    const { cityRtoCode, makeModelCode, pinCode } = this.form
    const office = this.officeOf(cityRtoCode) ?? this.officeOfPlate
    this.form.cityRtoCode = office?.RTOCode ?? ''
    this.cityRto = office?.CityRTO ?? ''
    this.makeModel = this.modelOf(makeModelCode)?.Make ?? ''
    this.home.pincode = pinCode
    if (pinCode) this.changePinCode()
  }

  /** Where the plate names exactly one: what comes before its own number begins with the office. */
  private get officeOfPlate() {
    const plate = this.regNo.slice(0, -4)
    const named = this.allOffices.filter(({ RTOCode }) => plate.startsWith(RTOCode))
    return named.length === 1 ? named[0] : undefined
  }

  get offices() {
    if (this.form.cityRtoCode || !this.cityRto) return []
    const typed = this.cityRto.toUpperCase()
    return this.allOffices
      .filter(({ CityRTO }) => CityRTO.includes(typed))
      .slice(0, ROWS)
      .map(({ RTOCode, CityRTO }) => ({ code: RTOCode, title: CityRTO }))
  }

  get modelsFound() {
    if (this.form.makeModelCode || !this.makeModel) return []
    const typed = this.makeModel.toUpperCase()
    return this.models
      .filter(({ Make }) => Make.includes(typed))
      .slice(0, ROWS)
      .map(({ VehCode, Make }) => ({ code: VehCode, title: Make }))
  }

  oncitySelection(code: string) {
    if (this.regNo && this.regNo.slice(0, 4) !== code) {
      this.cityRto = ''
      const toast = 'Selected RTO does not match the RTO of Regitsration Number'
      return this.app.service.showToast({ toast, field: 'cityRto' })
    }
    this.form.cityRtoCode = code
    this.cityRto = this.officeOf(code)?.CityRTO ?? ''
    return this.getMakeModel()
  }

  onmakeModelSelection(code: string) {
    const model = this.modelOf(code)
    if (!model) return
    this.makeModel = model.Make
    Object.assign(this.form, { makeModelCode: code, make: model.MakeName1 })
    if (!this.vehicle.bodyTypes) this.form.bodyType = model.BodyType
    this.modelDetails = { ...this.modelDetails, ...masterDetails(model) }
  }

  /** The registry's office decides which cars there are. */
  private async getMakeModel() {
    const { cityRtoCode: VehicleRTOCode } = this.form
    if (!this.vehicle.hasRegistry || !VehicleRTOCode) return
    const answer = await this.app.service.ask<{ GetMakeModel: string; response_msg?: string }>(
      'RODazave.svc/GetMakeModel',
      { VehicleRTOCode },
      { needs: 'GetMakeModel' },
    )
    if (answer?.ReturnCode !== '0') return this.refuse(withReason(answer))
    try {
      const models = JSON.parse(answer.Data.GetMakeModel)
      if (!Array.isArray(models)) return this.refuse()
      this.models = models
      this.makeModel ||= this.modelOf(this.form.makeModelCode)?.Make ?? ''
    } catch {
      this.refuse()
    }
  }

  async changePinCode() {
    this.lookup.refuseZero(this.home)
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
    if (!toast) return
    this.form.regDate = ''
    this.app.service.showToast({ toast, field: 'regDate' })
  }

  onChangeManYear() {
    const { regDate, manuFactYear } = this.form
    if (!regDate || Number(manuFactYear) <= Number(regDate.slice(6))) return
    this.form.manuFactYear = ''
    this.app.service.showToast('Manufacturing year cannot be more than registration year')
  }

  private refusal(): Refusal | undefined {
    const { form, home, lookup } = this
    const checks: [fails: unknown, toast: string, field: string][] = [
      [!this.cityRto, FILL, 'cityRto'],
      [!home.pincode, FILL, 'pincode'],
      [!this.makeModel, FILL, 'makeModel'],
      [!form.manuFactYear, FILL, 'manuFactYear'],
      [!form.regDate, FILL, 'regDate'],
      [!form.cityRtoCode, 'Please select City and RTO from dropdown', 'cityRto'],
      [!form.makeModelCode, 'Please select Make and Model from dropdown', 'makeModel'],
      [
        !/^[1-9]\d{5}$/.test(home.pincode) || lookup.status !== 'known',
        'Please enter correct pincode',
        'pincode',
      ],
      [!form.bodyType, 'Please select Body Type from dropdown', 'bodyType'],
    ]
    const [, toast, field] = checks.find(([fails]) => fails) ?? []
    if (toast) return { toast, field }
    const date = registrationRefusal(form.regDate, form.manuFactYear, now())
    return date ? { toast: date, field: 'regDate' } : undefined
  }

  async onProceedClick() {
    if (this.lookup.status === 'failed') {
      await this.changePinCode()
      if (this.lookup.status === 'failed') return
    }
    const refusal = this.refusal()
    if (refusal) return this.app.service.showToast(refusal)
    const { journey, form, home, vehicle, app } = this
    form.isBikeNew = isNewVehicle(form.regDate, now())
    // The owner may live elsewhere: only another place for the vehicle is a new home.
    const isElsewhere = home.pincode !== journey.answers.bikeDetails.pinCode
    if (isElsewhere || !journey.owner.city) Object.assign(journey.owner, home)
    journey.takeDetails({ ...form, pinCode: home.pincode })
    const MotRegiYear = String(ageYears(form.regDate, now()))
    journey.answers.bikeMasterDetails = { ...this.modelDetails, MotRegiYear }
    Object.assign(app.service.HOR_Add, home)
    return app.nav.push(form.isBikeNew ? vehicle.pages.covers : vehicle.pages.previousPolicy)
  }
}

const FILL = 'Please fill all the details to proceed'
