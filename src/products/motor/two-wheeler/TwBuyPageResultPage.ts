import { VehicleQuote } from '../VehicleQuote'
import { twoWheeler } from './vehicle'

export class TwBuyPageResultPage extends VehicleQuote {
  readonly vehicle = twoWheeler
}
