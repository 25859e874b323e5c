import { ServicePage } from '../../app/service-page'
import { Sale } from '../../core/sale'
import type { Vehicle } from './definition'
import { isOfficeOf, regNumValid, WRONG_NUMBER } from './plates'
import { type Certificate, lookUp, takeOver } from './registry'

/** Begins the journey, with or without the vehicle's number. */
export abstract class VehicleNumber extends ServicePage {
  static override view = () => import('./VehicleNumberView.vue')
  abstract readonly vehicle: Vehicle

  /** What stands in the field. It counts once the agent goes on with it. */
  private typed?: string

  get journey() {
    return this.app.ofSale(this.vehicle.Journey)
  }
  /** Until something is typed, the vehicle's own, which a later page may have corrected. */
  get regNo() {
    return this.typed ?? this.journey.answers.accepted.regNo
  }
  set regNo(text: string) {
    this.typed = text
  }

  skip() {
    return this.goOnWith('')
  }

  async proceed() {
    const { regNo, vehicle, journey } = this
    const isSame = journey.isSame(regNo)
    if (!regNumValid(regNo)) return this.app.service.showToast({ toast: WRONG_NUMBER, field: 'regNo' })
    // What it told once may have been corrected since.
    if (!vehicle.hasRegistry || (isSame && journey.answers.isFound)) return this.goOnWith(regNo)
    if (!this.ready('network')) return
    const { certificate, answer } = await lookUp(this.app, regNo)
    // A car that was entered under this number goes on as it is.
    return certificate || isSame ? this.goOnWith(regNo, certificate) : this.refuse(answer)
  }

  /** Until there is a price, another number, or none, corrects the vehicle; afterwards it begins another sale. */
  private goOnWith(regNo: string, certificate?: Certificate) {
    const { QuotationID, isFound, accepted } = this.journey.answers
    // What a registry told belongs to its number, be it the model or the owner.
    if ((QuotationID || isFound) && regNo !== accepted.regNo) this.app.session.sale = new Sale()
    const { answers } = this.journey
    answers.regNo = answers.accepted.regNo = regNo
    if (certificate) takeOver(this.app, this.journey, certificate)
    if (regNo && !isOfficeOf(answers.bikeDetails.cityRtoCode, regNo)) answers.bikeDetails.cityRtoCode = ''
    this.typed = undefined
    return this.app.nav.push(this.vehicle.pages.details)
  }
}
