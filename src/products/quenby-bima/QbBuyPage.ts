import { dateOf } from '../../core/dates'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { quenbyMembers } from './members'

export class QbBuyPage extends MemberEntryPage {
  readonly definition = quenbyMembers

  /** A typed date is checked only when it is saved. */
  override onOtherDateChange() {
    if (dateOf(this.form.memberAge)) this.app.phone.keyboard.hide()
  }
}
