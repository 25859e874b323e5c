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

  /** Until his own address has been saved, the owner lives where the vehicle is kept. */
  override load() {
    super.load()
    const { member } = this
    const journey = this.app.ofSale(this.vehicle.Journey)
    if (member.pincode && member.pincode !== journey.lentPincode) return
    Object.assign(member, journey.answers.home)
    journey.lentPincode = journey.answers.home.pincode
  }

  protected override beforeSave() {
    this.app.ofSale(this.vehicle.Journey).lentPincode = ''
    return super.beforeSave()
  }

  protected override resume(saved: ProposerParams & SavedVehicle) {
    return resumeVehicle(this.app, this.vehicle, saved)
  }
}
