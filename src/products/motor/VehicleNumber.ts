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
  /** Shows the vehicle's own number until another one is typed. A later page may have corrected it. */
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
    // A car that the registry has found is not looked up again: its details may have been corrected since.
    if (!vehicle.hasRegistry || (isSame && journey.answers.isFound)) return this.goOnWith(regNo)
    if (!this.ready('network')) return
    const { certificate, answer } = await lookUp(this.app, regNo)
    // A car that the registry does not know can go on if it was entered by hand under this number.
    return certificate || isSame ? this.goOnWith(regNo, certificate) : this.refuse(answer)
  }

  /** Another number, or none, corrects the vehicle until it is priced. Afterwards it begins another sale. */
  private goOnWith(regNo: string, certificate?: Certificate) {
    const { QuotationID, isFound, accepted } = this.journey.answers
    // Model and owner that the registry told belong to the former number: another one needs a new sale, too.
    if ((QuotationID || isFound) && regNo !== accepted.regNo) this.app.session.sale = new Sale()
    const { answers } = this.journey
    answers.regNo = answers.accepted.regNo = regNo
    if (certificate) takeOver(this.app, this.journey, certificate)
    if (regNo && !isOfficeOf(answers.bikeDetails.cityRtoCode, regNo)) answers.bikeDetails.cityRtoCode = ''
    this.typed = undefined
    return this.app.nav.push(this.vehicle.pages.details)
  }
}
