import { ServicePage } from '../../app/service-page'
import type { VehicleModel } from '../../core/master-data'
import { choiceCalled, choicesLike } from '../../ui/choices'
import type { Vehicle } from './definition'
import { masterDetails, modelChoices, modelsIn, modelsOf, officeChoices, officesOf } from './models'
import { isOfficeOf } from './plates'
import { withReason } from './registry'
import type { VehicleJourney } from './VehicleJourney'

/** Keeps a title that was typed in full: replacing it would disturb a keyboard that is still writing. */
const titled = (typed: string, title = '') => (choiceCalled(typed, [title]) ? typed : title)

/** Where a vehicle is registered, and which model it is, as both are found in the master data. */
export abstract class OfficeAndModel extends ServicePage {
  abstract readonly vehicle: Vehicle

  journey!: VehicleJourney
  cityRto = ''
  makeModel = ''
  models: VehicleModel[] = []

  get form() {
    return this.journey.answers.bikeDetails
  }
  /** The number plate, if there is one: then only its own office can be chosen. */
  get regNo() {
    return this.journey.answers.accepted.regNo
  }
  private get allOffices() {
    return officesOf(this.app)
  }
  /** Whether this phone lacks the lists to choose from. With a registry, models are fetched for each office. */
  get lacksLists() {
    return !this.allOffices.length || (!this.models.length && !this.vehicle.hasRegistry)
  }
  private officeOf(code: string) {
    return this.allOffices.find(({ RTOCode }) => RTOCode === code)
  }
  private modelOf(code: string) {
    return this.models.find(({ VehCode }) => VehCode === code)
  }

  override load() {
    this.journey = this.app.ofSale(this.vehicle.Journey)
    this.models = modelsOf(this.app, this.vehicle.kind)
    const office = this.officeOf(this.form.cityRtoCode) ?? this.officeOfPlate
    this.form.cityRtoCode = office?.RTOCode ?? ''
    this.cityRto = office?.CityRTO ?? ''
    this.makeModel = this.modelOf(this.form.makeModelCode)?.Make ?? ''
  }

  /** The office of the number plate, where exactly one fits it. */
  private get officeOfPlate() {
    const named = this.allOffices.filter(({ RTOCode }) => isOfficeOf(RTOCode, this.regNo))
    return named.length === 1 ? named[0] : undefined
  }

  get offices() {
    return choicesLike(this.cityRto, officeChoices(this.app))
  }
  get modelsFound() {
    return choicesLike(this.makeModel, modelChoices(this.models))
  }

  /** Another text names another office, or none yet. */
  onCityRTOTextchange() {
    this.form.cityRtoCode = ''
    const office = choiceCalled(this.cityRto, this.offices)
    if (office) return this.oncitySelection(office.code)
  }

  oncitySelection(code: string) {
    if (this.regNo && !isOfficeOf(code, this.regNo)) {
      const toast = 'Selected RTO does not match the RTO of Regitsration Number'
      return this.app.service.refuseEntry(this, 'cityRto', toast)
    }
    this.form.cityRtoCode = code
    this.cityRto = titled(this.cityRto, this.officeOf(code)?.CityRTO)
    return this.getMakeModel()
  }

  onmakeModelTextchange() {
    this.form.makeModelCode = ''
    const model = choiceCalled(this.makeModel, this.modelsFound)
    if (model) this.onmakeModelSelection(model.code)
  }

  onmakeModelSelection(code: string) {
    const model = this.modelOf(code)
    if (!model) return
    this.makeModel = titled(this.makeModel, model.Make)
    Object.assign(this.form, { makeModelCode: code, make: model.MakeName1 })
    if (!this.vehicle.bodyTypes) this.form.bodyType = model.BodyType ?? ''
    // The answers keep these details, because another office's list may lack this model.
    Object.assign(this.journey.answers.bikeMasterDetails, masterDetails(model))
  }

  /** Fetches the cars that are on offer for the chosen office. Without an answer, the known ones stay. */
  protected async getMakeModel() {
    const { cityRtoCode: VehicleRTOCode } = this.form
    if (!this.vehicle.hasRegistry || !VehicleRTOCode) return
    const answer = await this.app.service.ask<{ GetMakeModel?: string; response_msg?: string } | null>(
      'RODazave.svc/GetMakeModel',
      { VehicleRTOCode },
    )
    if (answer && answer.ReturnCode !== '0') return this.refuse(withReason(answer))
    const models = modelsIn(answer?.Data?.GetMakeModel)
    if (!models) return this.models.length ? undefined : this.refuse()
    this.models = models
    this.makeModel ||= this.modelOf(this.form.makeModelCode)?.Make ?? ''
  }
}
