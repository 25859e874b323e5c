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
      // A name that came with digits or dots, as a company's, keeps them, and its capitals.
      typedName: text =>
        /[^a-z ]/i.test(this.app.session.get('propName') ?? '') ? text : titleCase(lettersOnly(text)),
      next: pages.extras,
    }
  }

  private get journey() {
    return this.app.ofSale(this.vehicle.Journey)
  }

  override load() {
    super.load()
    const { member, journey } = this
    if (journey.isOwnerKnown) return
    Object.assign(member, journey.answers.home)
    journey.knowsHome = false
  }

  /** A pincode that is entered here is the owner's own, even if the vehicle is kept at the same one. */
  override changePinCode() {
    this.journey.knowsHome = true
    return super.changePinCode()
  }

  protected override resume(saved: ProposerParams & SavedVehicle) {
    return resumeVehicle(this.app, this.vehicle, saved)
  }
}
