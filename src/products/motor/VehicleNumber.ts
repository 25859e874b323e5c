import { ServicePage } from '../../app/service-page'
import type { Vehicle } from './definition'
import { lookUp } from './registry'

/** Two letters for the state, the district, a series, and a number that is not 0000. */
export const regNumValid = (text: string) => /^[A-Z]{2}\d{1,2}[A-Z]*(?!0000)\d{4}$/.test(text)

export const WRONG_NUMBER = 'Your registration number format is incorrect'

/** Begins the journey, with or without the vehicle's number. */
export abstract class VehicleNumber extends ServicePage {
  static override view = () => import('./VehicleNumberView.vue')
  abstract readonly vehicle: Vehicle

  regNo = ''

  get journey() {
    return this.app.ofSale(this.vehicle.Journey)
  }

  skip() {
    // What the registry told of another vehicle must not be insured.
    if (this.journey.foundNumber) this.app.service.startJourney()
    this.journey.answers.regNo = ''
    return this.app.nav.push(this.vehicle.pages.details)
  }

  async proceed() {
    const { regNo, vehicle } = this
    if (!regNumValid(regNo)) return this.app.service.showToast({ toast: WRONG_NUMBER, field: 'regNo' })
    if (this.journey.answers.regNo !== regNo) this.app.service.startJourney()
    const { journey } = this
    if (vehicle.hasRegistry && journey.foundNumber !== regNo) {
      if (!this.ready('network')) return
      const { isFound, answer } = await lookUp(this.app, journey, regNo)
      if (!isFound) return this.refuse(answer)
    }
    journey.answers.regNo = regNo
    return this.app.nav.push(vehicle.pages.details)
  }
}
