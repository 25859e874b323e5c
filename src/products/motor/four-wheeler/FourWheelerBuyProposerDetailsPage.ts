import { VehicleProposer } from '../VehicleProposer'
import { fourWheeler } from './vehicle'

export class FourWheelerBuyProposerDetailsPage extends VehicleProposer {
  readonly vehicle = fourWheeler
}
