import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { OptionalCovers } from './OptionalCovers'

export class BuyNerelCoverPage extends OptionalCovers {
  protected readonly next = 'BuyNerelResultPage'
  protected readonly criticalAges = {
    first: [18, 45],
    others: [19, 44],
  } satisfies OptionalCovers['criticalAges']

  protected ageOf({ age }: MemberCard) {
    return ageYears(age, now())
  }
}
