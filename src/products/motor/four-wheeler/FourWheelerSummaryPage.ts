import { VehicleQuote } from '../VehicleQuote'
import { fourWheeler } from './vehicle'

export class FourWheelerSummaryPage extends VehicleQuote {
  readonly vehicle = fourWheeler
}
