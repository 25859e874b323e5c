import { VehicleReview } from '../VehicleReview'
import { twoWheeler } from './vehicle'

export class TwBuyPolicyReviewPage extends VehicleReview {
  readonly vehicle = twoWheeler
}
