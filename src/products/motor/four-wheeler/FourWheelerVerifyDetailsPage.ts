import { VehicleConfirmation } from '../VehicleConfirmation'
import { fourWheeler } from './vehicle'

export class FourWheelerVerifyDetailsPage extends VehicleConfirmation {
  readonly vehicle = fourWheeler
}
