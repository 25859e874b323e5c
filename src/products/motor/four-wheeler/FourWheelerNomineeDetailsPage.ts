import type { NomineeDefinition } from '../../../kits/nominee/NomineePage'
import { VehicleNominee } from '../VehicleNominee'
import { fourWheeler } from './vehicle'

export class FourWheelerNomineeDetailsPage extends VehicleNominee {
  readonly vehicle = fourWheeler

  override get definition(): NomineeDefinition {
    return { ...super.definition, keepsPerson: true }
  }
}
