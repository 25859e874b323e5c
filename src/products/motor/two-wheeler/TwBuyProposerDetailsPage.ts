import { VehicleProposer } from '../VehicleProposer'
import { twoWheeler } from './vehicle'

export class TwBuyProposerDetailsPage extends VehicleProposer {
  readonly vehicle = twoWheeler
}
