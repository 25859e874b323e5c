import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { usualAppointees } from '../../kits/proposal/nominee'
import type { Vehicle } from './definition'
import { nominees } from './nominees'
import { vehicleProposal } from './proposal'
import { nomineeNode } from './risk'

/** Whom the accident cover of the owner pays. */
export abstract class VehicleNominee extends NomineePage {
  abstract readonly vehicle: Vehicle
  /** Who was named when the page came to the front: the insurer may have it so. */
  private before = ''

  get definition(): NomineeDefinition {
    return {
      ...vehicleProposal(this.vehicle),
      // Left until the next save, a corrected nominee would be back as before the next day.
      savesLater: !this.before || this.before === this.named,
      nominees,
      appointees: usualAppointees,
      next: this.vehicle.pages.review,
    }
  }

  private get named() {
    const [owner] = this.memberDetails
    return owner.nominee && JSON.stringify(nomineeNode(owner))
  }

  override enter() {
    super.enter()
    this.before = this.named
  }
}
