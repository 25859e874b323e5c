import { ServicePage } from '../../app/service-page'
import type { Vehicle } from './definition'
import { isOfficeOf, isSlip, regNumValid, WRONG_NUMBER } from './plates'
import { type Certificate, lookUp, takeOver } from './registry'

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
    return this.goOnWith('')
  }

  async proceed() {
    const { regNo, journey, vehicle } = this
    if (!regNumValid(regNo)) return this.app.service.showToast({ toast: WRONG_NUMBER, field: 'regNo' })
    if (!vehicle.hasRegistry || regNo === journey.answers.number) return this.goOnWith(regNo)
    if (!this.ready('network')) return
    const { certificate, answer } = await lookUp(this.app, regNo)
    // A car that was entered under this number goes on as it is.
    if (!certificate && regNo !== journey.answers.regNo) return this.refuse(answer)
    return this.goOnWith(regNo, certificate)
  }

  /** Whether the vehicle is known by this number, or has none either. Who mends a slip means the same one. */
  private isSame(regNo: string) {
    const { number, regNo: plate, isFound } = this.journey.answers
    const plates = [number, plate].filter(Boolean)
    if (!plates.length) return !regNo
    return plates.some(own => own === regNo || (!isFound && isSlip(own, regNo)))
  }

  /** Another vehicle begins empty. The buyer stays, but for an owner whom the registry named. */
  private goOnWith(regNo: string, certificate?: Certificate) {
    if (!this.isSame(regNo)) {
      if (this.journey.answers.isFound) this.app.service.startJourney()
      else this.journey.begin()
    }
    const { journey } = this
    journey.setNumber(regNo)
    if (certificate) takeOver(this.app, journey, certificate)
    const { bikeDetails } = journey.answers
    if (regNo && !isOfficeOf(bikeDetails.cityRtoCode, regNo)) bikeDetails.cityRtoCode = ''
    this.typed = undefined
    return this.app.nav.push(this.vehicle.pages.details)
  }
}
