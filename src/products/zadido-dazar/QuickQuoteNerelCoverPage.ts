import { byBand } from './covers'
import { OptionalCovers } from './OptionalCovers'

export class QuickQuoteNerelCoverPage extends OptionalCovers {
  protected readonly next = 'QuickQuoteNerelResultPage'
  protected readonly ages = byBand
}
