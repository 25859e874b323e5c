import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { usualAppointees } from '../../kits/proposal/nominee'
import type { Vehicle } from './definition'
import { nominees } from './nominees'
import { vehicleProposal } from './proposal'

/** Whom the accident cover of the owner pays. */
export abstract class VehicleNominee extends NomineePage {
  abstract readonly vehicle: Vehicle

  get definition(): NomineeDefinition {
    return {
      ...vehicleProposal(this.vehicle),
      savesLater: true,
      nominees,
      appointees: usualAppointees,
      next: this.vehicle.pages.review,
    }
  }
}
