import { PaymentPage } from '../../kits/payment/PaymentPage'
import type { Vehicle } from './definition'
import type { VehicleJourney } from './VehicleJourney'

/** Takes the money for a vehicle. What its owner was sent for another one does not matter here. */
export abstract class VehiclePayment extends PaymentPage {
  abstract readonly vehicle: Vehicle
  private journey!: VehicleJourney

  override load() {
    super.load()
    this.journey = this.app.ofSale(this.vehicle.Journey)
  }

  protected override get bill() {
    // A plate may have been corrected meanwhile.
    return { ...super.bill, product: this.journey.answers.hypothecationDetails.engineNumber }
  }
}
