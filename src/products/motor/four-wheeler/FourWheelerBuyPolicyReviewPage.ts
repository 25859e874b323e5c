import { VehicleReview } from '../VehicleReview'
import { fourWheeler } from './vehicle'

export class FourWheelerBuyPolicyReviewPage extends VehicleReview {
  readonly vehicle = fourWheeler
}
