import { ServicePage } from '../../app/service-page'
import type { Vehicle } from './definition'
import { isOfficeOf, plateOf, regNumValid, WRONG_NUMBER } from './plates'
import { lookUp, takeOver } from './registry'

/** Begins the journey, with or without the vehicle's number. */
export abstract class VehicleNumber extends ServicePage {
  static override view = () => import('./VehicleNumberView.vue')
  abstract readonly vehicle: Vehicle

  /** Nothing of another number counts before the agent goes on with it. */
  private typed?: string

  get journey() {
    return this.app.ofSale(this.vehicle.Journey)
  }
  /** The vehicle's own may have been corrected on a later page. */
  get regNo() {
    return this.typed ?? this.journey.answers.regNo
  }
  set regNo(text: string) {
    this.typed = text
  }

  skip() {
    // What the registry told of another vehicle must not be insured.
    if (this.journey.foundNumber) this.app.service.startJourney()
    return this.goOnWith('')
  }

  async proceed() {
    const { regNo } = this
    if (!regNumValid(regNo)) return this.app.service.showToast({ toast: WRONG_NUMBER, field: 'regNo' })
    if (regNo === plateOf(this.journey.answers)) return this.goOnWith(regNo)
    if (!this.vehicle.hasRegistry) {
      this.leaveVehicle()
      return this.goOnWith(regNo)
    }
    if (!this.ready('network')) return
    const { certificate, answer } = await lookUp(this.app, regNo)
    if (!certificate) return this.refuse(answer)
    this.leaveVehicle()
    takeOver(this.app, this.journey, regNo, certificate)
    return this.goOnWith(regNo)
  }

  /** Another number is another vehicle. The buyer stays, but for an owner whom the registry named. */
  private leaveVehicle() {
    const { journey } = this
    if (journey.foundNumber) this.app.service.startJourney()
    else if (plateOf(journey.answers)) journey.forgetVehicle()
  }

  private goOnWith(regNo: string) {
    const { answers } = this.journey
    answers.regNo = regNo
    if (regNo && !isOfficeOf(answers.bikeDetails.cityRtoCode, regNo)) answers.bikeDetails.cityRtoCode = ''
    this.typed = undefined
    return this.app.nav.push(this.vehicle.pages.details)
  }
}
