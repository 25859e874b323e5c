import { titleCase } from '../../core/words'
import { contactChecks } from '../../kits/proposer/checks'
import type { ProposerDefinition, ProposerParams } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { lettersOnly } from '../../ui/inputs'
import type { Vehicle } from './definition'
import { vehicleProposal } from './proposal'
import { resumeVehicle, type SavedVehicle } from './resume'

/** The owner, who proposes and is not insured. */
export abstract class VehicleProposer extends ProposerPage<SavedVehicle> {
  abstract readonly vehicle: Vehicle

  get definition(): ProposerDefinition {
    const { genders, pages } = this.vehicle
    return {
      ...vehicleProposal(this.vehicle),
      ownerOnly: true,
      pan: 'optional',
      genders,
      checks: contactChecks,
      typedName: text => titleCase(lettersOnly(text)),
      next: pages.extras,
    }
  }

  protected override resume(saved: ProposerParams & SavedVehicle) {
    return resumeVehicle(this.app, this.vehicle, saved)
  }
}
