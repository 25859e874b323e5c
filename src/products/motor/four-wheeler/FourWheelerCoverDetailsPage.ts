import { VehicleCovers } from '../VehicleCovers'
import { fourWheeler } from './vehicle'

export class FourWheelerCoverDetailsPage extends VehicleCovers {
  readonly vehicle = fourWheeler
}
