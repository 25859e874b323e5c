import { VehicleDetails } from '../VehicleDetails'
import { fourWheeler } from './vehicle'

export class FourWheelerDetailsPage extends VehicleDetails {
  readonly vehicle = fourWheeler
}
