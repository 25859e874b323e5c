import { VehicleNumber } from '../../VehicleNumber'
import { offlineBike } from './vehicle'

export class TwOfflineRegistrationNumberPage extends VehicleNumber {
  readonly vehicle = offlineBike
}
