import { type ConfirmationDefinition, ConfirmationPage } from '../../kits/confirmation/ConfirmationPage'
import type { Vehicle } from './definition'
import { vehicleProposal } from './proposal'

/** Confirms a vehicle's proposal. No person is insured, so the consents are about the vehicle. */
export abstract class VehicleConfirmation extends ConfirmationPage {
  static override view = () => import('./VehicleConfirmationView.vue')
  abstract readonly vehicle: Vehicle

  /** The policy may be renewed every year. This is not sent yet: no record has a member for it. */
  termsConditionSeven = false
  /** True while the notice about automatic renewal is hidden. */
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

  /** A car's owner also has to confirm that it is roadworthy. */
  protected override get wrongBoxes() {
    const isRefused = this.vehicle.kind === 'car' && !this.termsConditionSix
    return isRefused ? [...super.wrongBoxes, 'termsConditionSix'] : super.wrongBoxes
  }

  protected override get kept() {
    return { ...super.kept, termsConditionSeven: this.termsConditionSeven }
  }
}
