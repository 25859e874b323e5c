import { VehicleExtras } from '../VehicleExtras'
import { twoWheeler } from './vehicle'

export class TwExtraDetailsPage extends VehicleExtras {
  readonly vehicle = twoWheeler
}
