import { PreviousPolicy } from '../PreviousPolicy'
import { twoWheeler } from './vehicle'

export class TwClaimBonusPage extends PreviousPolicy {
  readonly vehicle = twoWheeler
}
