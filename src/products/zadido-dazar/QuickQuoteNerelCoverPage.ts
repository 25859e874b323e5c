import type { MemberCard } from '../../core/members'
import { OptionalCovers } from './OptionalCovers'

export class QuickQuoteNerelCoverPage extends OptionalCovers {
  protected readonly next = 'QuickQuoteNerelResultPage'
  protected readonly criticalAges = {
    first: [18, 45],
    others: [18, 45],
  } satisfies OptionalCovers['criticalAges']

  /** A band counts by its oldest. */
  protected ageOf({ max }: MemberCard) {
    return max
  }
}
