import { VehicleCovers } from '../VehicleCovers'
import { twoWheeler } from './vehicle'

export class TwCoverDetailsPage extends VehicleCovers {
  readonly vehicle = twoWheeler
}
