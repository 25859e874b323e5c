import { now } from '../../core/clock'
import { yearsOf } from '../../kits/member-entry/ages'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { namedBands } from '../../kits/member-entry/shared-plan'
import { familyQuote } from './members'

/** No page opens it any more. */
export class QbGetQuickQuotePage extends MemberEntryPage {
  readonly definition = familyQuote

  /** The next page prices by age bands. */
  protected override openNext() {
    for (const member of this.membersInsured) {
      const years = yearsOf(member.age, now())
      const band = namedBands(this.app).find(({ min, max }) => min <= years && years <= max)
      Object.assign(member, band && { ageText: `${band.title} years`, max: band.max })
    }
    return super.openNext()
  }
}
