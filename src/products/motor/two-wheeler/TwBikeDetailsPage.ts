import { VehicleDetails } from '../VehicleDetails'
import { twoWheeler } from './vehicle'

export class TwBikeDetailsPage extends VehicleDetails {
  readonly vehicle = twoWheeler
}
