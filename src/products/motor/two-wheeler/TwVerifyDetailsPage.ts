import { VehicleConfirmation } from '../VehicleConfirmation'
import { twoWheeler } from './vehicle'

export class TwVerifyDetailsPage extends VehicleConfirmation {
  readonly vehicle = twoWheeler
}
