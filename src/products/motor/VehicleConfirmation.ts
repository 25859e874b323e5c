import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import type { Vehicle } from './definition'
import { vehicleProposal } from './proposal'

/** Nobody is insured: the consents speak of the vehicle. */
export abstract class VehicleConfirmation extends ConfirmationPage {
  static override view = () => import('./VehicleConfirmationView.vue')
  abstract readonly vehicle: Vehicle

  /** The policy may be renewed every year. Nobody is told yet: no record has a member for it. */
  termsConditionSeven = false
  /** True while the notice about it is hidden. */
  autoRenewalPopup = true

  get definition(): ConfirmationDefinition {
    const { resendSeconds, pages } = this.vehicle
    return {
      ...vehicleProposal(this.vehicle),
      resendSeconds,
      payPage: pages.payment,
      withoutAbha: true,
      takesNumber: true,
    }
  }

  /** The car's owner also answers for its state. */
  protected override get wrongBoxes() {
    const isRefused = this.vehicle.kind === 'car' && !this.termsConditionSix
    return isRefused ? [...super.wrongBoxes, 'termsConditionSix'] : super.wrongBoxes
  }

  protected override get kept() {
    return { ...super.kept, termsConditionSeven: this.termsConditionSeven }
  }
}
