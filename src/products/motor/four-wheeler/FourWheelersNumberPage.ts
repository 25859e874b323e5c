import { VehicleNumber } from '../VehicleNumber'
import { fourWheeler } from './vehicle'

export class FourWheelersNumberPage extends VehicleNumber {
  readonly vehicle = fourWheeler
}
