import { PreviousPolicy } from '../PreviousPolicy'
import { fourWheeler } from './vehicle'

export class FourWheelerClaimBonusPage extends PreviousPolicy {
  readonly vehicle = fourWheeler
}
