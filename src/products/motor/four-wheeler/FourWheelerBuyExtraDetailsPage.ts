import { VehicleExtras } from '../VehicleExtras'
import { fourWheeler } from './vehicle'

export class FourWheelerBuyExtraDetailsPage extends VehicleExtras {
  readonly vehicle = fourWheeler
}
