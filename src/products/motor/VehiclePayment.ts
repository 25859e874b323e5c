import { PaymentPage } from '../../kits/payment/PaymentPage'
import type { Vehicle } from './definition'
import type { VehicleJourney } from './VehicleJourney'

/** Takes the money for a vehicle. Open payments for the owner's other vehicles do not matter here. */
export abstract class VehiclePayment extends PaymentPage {
  abstract readonly vehicle: Vehicle
  private journey!: VehicleJourney

  override load() {
    super.load()
    this.journey = this.app.ofSale(this.vehicle.Journey)
  }

  protected override get bill() {
    // The engine number tells vehicles apart: a plate may have been corrected meanwhile.
    return { ...super.bill, product: this.journey.answers.hypothecationDetails.engineNumber }
  }
}
