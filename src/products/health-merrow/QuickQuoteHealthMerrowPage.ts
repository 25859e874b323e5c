import { storeMerrowTables } from '../../app/merrow-tables'
import { MemberEntryPage } from '../../kits/member-entry/MemberEntryPage'
import { merrowQuickQuote } from './members'

export class QuickQuoteHealthMerrowPage extends MemberEntryPage {
  readonly definition = merrowQuickQuote

  /** A phone that missed the tables at its start asks for them once more. */
  override load() {
    super.load()
    if (!this.membersShow.length) this.fetchTables()
  }

  private async fetchTables() {
    await storeMerrowTables(this.app)
    super.load()
    if (this.membersShow.length) return
    this.showServicePopup(
      'This phone has not received the premiums of Health Merrow yet. Please try again with a network.',
    )
  }

  /** Without premiums there is nothing to do here. */
  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    this.onBackClick()
  }
}
