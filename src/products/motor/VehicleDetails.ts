import { ServicePage } from '../../app/service-page'
import { now } from '../../core/clock'
import type { VehicleModel } from '../../core/master-data'
import { pickDate } from '../../core/pick-date'
import { PincodeLookup } from '../../kits/proposer/PincodeLookup'
import type { Refusal } from '../../ui/ui'
import { noAnswers } from './answers'
import { isNewVehicle, registrationRefusal } from './dates'
import type { Vehicle } from './definition'
import { modelsOf, officesAndInsurers } from './models'
import { masterDetails } from './registry'

/** So many rows are offered at once. */
const ROWS = 50

/** Which vehicle it is, how old, and where it is kept. */
export abstract class VehicleDetails extends ServicePage {
  static override view = () => import('./VehicleDetailsView.vue')
  abstract readonly vehicle: Vehicle

  form = noAnswers().bikeDetails
  cityRto = ''
  makeModel = ''
  models: VehicleModel[] = []
  home = { pincode: '', city: '', state: '' }
  readonly lookup = new PincodeLookup(this.app)

  get journey() {
    return this.app.single(this.vehicle.Journey)
  }
  private get allOffices() {
    return officesAndInsurers(this.app)?.RTO_Master ?? []
  }
  private officeOf(code: string) {
    return this.allOffices.find(({ RTOCode }) => RTOCode === code)?.CityRTO ?? ''
  }
  private modelOf(code: string) {
    return this.models.find(({ VehCode }) => VehCode === code)
  }
  get years() {
    return Array.from({ length: 22 }, (_, i) => String(now().getFullYear() - i))
  }

  override load() {
    const { answers } = this.journey
    this.form = { ...answers.bikeDetails }
    this.models = modelsOf(this.app, this.vehicle.kind)
    const { cityRtoCode, makeModelCode, pinCode } = this.form
    this.cityRto = this.officeOf(cityRtoCode)
    if (!this.cityRto) this.form.cityRtoCode = ''
    this.makeModel = this.modelOf(makeModelCode)?.Make ?? ''
    this.home.pincode = pinCode
    if (pinCode) this.changePinCode()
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
    const { regNo } = this.journey.answers
    if (regNo && regNo.slice(0, 4) !== code) {
      this.cityRto = ''
      const toast = 'Selected RTO does not match the RTO of Regitsration Number'
      return this.app.service.showToast({ toast, field: 'cityRto' })
    }
    this.form.cityRtoCode = code
    this.cityRto = this.officeOf(code)
    return this.getMakeModel()
  }

  onmakeModelSelection(code: string) {
    const model = this.modelOf(code)
    if (!model) return
    this.makeModel = model.Make
    Object.assign(this.form, { makeModelCode: code, make: model.MakeName1 })
    if (!this.vehicle.bodyTypes) this.form.bodyType = model.BodyType
  }

  /** The registry's office decides which cars there are. */
  private async getMakeModel() {
    const { cityRtoCode: VehicleRTOCode } = this.form
    if (!this.vehicle.hasRegistry || !VehicleRTOCode) return
    const answer = await this.app.service.ask<{ GetMakeModel: string }>(
      'RODazave.svc/GetMakeModel',
      { VehicleRTOCode },
      { needs: 'GetMakeModel' },
    )
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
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
    const refusal = await this.lookup.stateCityService(this.home)
    if (refusal || this.lookup.status === 'failed') return this.refuse(refusal)
    if (this.home.city) await this.getMakeModel()
  }

  onDateChange() {
    if (this.form.regDate.length === 10) this.acceptDate()
  }

  async DatePick() {
    const earliest = new Date(now().getFullYear() - 20, 1, 1)
    const date = await pickDate(this.app.phone, this.form.regDate, { earliest, latest: now(), start: now() })
    if (!date) return
    this.form.regDate = date
    this.acceptDate()
  }

  private acceptDate() {
    const toast = registrationRefusal(this.form.regDate, this.form.manuFactYear, now())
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
    journey.take('bikeDetails', { ...form, pinCode: home.pincode })
    const model = this.modelOf(form.makeModelCode)
    if (model && vehicle.hasRegistry) Object.assign(journey.answers.bikeMasterDetails, masterDetails(model))
    Object.assign(app.service.HOR_Add, home)
    return app.nav.push(form.isBikeNew ? vehicle.pages.covers : vehicle.pages.previousPolicy)
  }
}

const FILL = 'Please fill all the details to proceed'
