import { VehicleNumber } from '../VehicleNumber'
import { twoWheeler } from './vehicle'

export class TwRegistrationNumberPage extends VehicleNumber {
  readonly vehicle = twoWheeler
}
