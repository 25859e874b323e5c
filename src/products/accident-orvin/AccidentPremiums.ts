import type { PlanCard } from '../../core/records'
import { BuyingPage, type BuyingParameters } from '../../kits/plans/BuyingPage'
import { tidyContact } from '../../kits/plans/contact'

/** What both premium pages have in common. */
export abstract class AccidentPremiums<Params extends BuyingParameters> extends BuyingPage<Params> {
  /** The premiums on show. */
  cards: PlanCard[] = []

  /** After a return the chosen card comes from the session, and takes its place among the others. */
  override selectSumInsured(card: PlanCard) {
    const place = this.cards.findIndex(
      ({ UID, ptTitle, Installment }) =>
        UID === card.UID && ptTitle === card.ptTitle && Installment === card.Installment,
    )
    if (place >= 0) this.cards[place] = card
    super.selectSumInsured(card)
  }

  /** Saves the proposal and sends the customer its premium: the popup tells of both. */
  protected override async saveEmailData() {
    this.keepContact(tidyContact(this.contact))
    if (await this.sendStage1Data()) await this.sendEMailSMS()
  }
}
