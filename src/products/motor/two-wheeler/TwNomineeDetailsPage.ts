import { VehicleNominee } from '../VehicleNominee'
import { twoWheeler } from './vehicle'

export class TwNomineeDetailsPage extends VehicleNominee {
  readonly vehicle = twoWheeler
}
