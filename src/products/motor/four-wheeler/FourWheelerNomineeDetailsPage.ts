import { VehicleNominee } from '../VehicleNominee'
import { fourWheeler } from './vehicle'

export class FourWheelerNomineeDetailsPage extends VehicleNominee {
  readonly vehicle = fourWheeler

  /** Name and date of birth stay, whatever relation is chosen. */
  override setNomineeRelation() {
    this.dateEntered()
  }
}
