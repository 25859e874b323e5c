import { byBirth } from './covers'
import { OptionalCovers } from './OptionalCovers'

export class BuyNerelCoverPage extends OptionalCovers {
  protected readonly next = 'BuyNerelResultPage'
  protected readonly ages = byBirth
}
