import { VehicleNominee } from '../VehicleNominee'
import { fourWheeler } from './vehicle'

export class FourWheelerNomineeDetailsPage extends VehicleNominee {
  readonly vehicle = fourWheeler
}
