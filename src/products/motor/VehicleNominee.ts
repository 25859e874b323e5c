import { type NomineeDefinition, NomineePage } from '../../kits/nominee/NomineePage'
import { usualAppointees } from '../../kits/proposal/nominee'
import type { Vehicle } from './definition'
import { nominees } from './nominees'
import { vehicleProposal } from './proposal'
import { nomineeNode } from './risk'

/** Asks whom the owner's accident cover pays. */
export abstract class VehicleNominee extends NomineePage {
  abstract readonly vehicle: Vehicle
  /** The nominee when the page came to the front. */
  private before?: string

  get definition(): NomineeDefinition {
    return {
      ...vehicleProposal(this.vehicle),
      savesLater: true,
      nominees,
      appointees: usualAppointees,
      next: this.vehicle.pages.review,
    }
  }

  /** A changed nominee is saved at once, because the insurer has the former one already. */
  protected override get savesLater() {
    return !this.before || this.before === this.named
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
