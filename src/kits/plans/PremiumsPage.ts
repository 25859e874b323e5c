import { figure } from '../../core/amounts'
import type { PlanCard } from '../../core/records'
import { years } from '../../core/words'
import type { EnquiryData } from './answer'
import { BuyingPage, type BuyingParameters } from './BuyingPage'
import { individualCards } from './cards'
import type { PlanDefinition } from './definition'

/** Shows the premiums as cards, for one tab at a time. */
export abstract class PremiumsPage<Params extends BuyingParameters> extends BuyingPage<Params> {
  abstract override readonly definition: PlanDefinition

  /** The tab on show: a way to pay for an individual policy, a term for a floater. */
  pet = ''
  /** The instalment that a floater is priced for. */
  installTyp = 'FULL'

  protected individualDisplayData?: EnquiryData
  /** Of the premium that was chosen last: none is chosen anew before it is tapped. */
  protected lastChoice: Pick<PlanCard, 'ptTitle' | 'sumInsured'> = {}

  get floater() {
    return this.membersInsured[0].PolicyType === this.definition.policyTypes.floater
  }

  get tabs(): { code: string; title: string }[] {
    if (this.floater) return this.terms.map(code => ({ code, title: years(code) }))
    return this.definition.tabs
      .filter(({ cardText }) => this.cards.some(({ Installment }) => Installment === cardText))
      .map(({ pet, title }) => ({ code: pet, title }))
  }

  /** Instalments are for policies of several years, where there are any. */
  protected get terms() {
    const { floaterYears = 3 } = this.definition
    const offered = ['1', '2', '3'].slice(0, floaterYears)
    return this.installTyp === 'FULL' || floaterYears === 1 ? offered : offered.slice(1)
  }

  get cardsOnShow(): PlanCard[] {
    if (this.floater) return this.cards.filter(({ DurationYears }) => DurationYears === this.pet)
    const tab = this.definition.tabs.find(({ pet }) => pet === this.pet)
    return this.cards.filter(({ Installment }) => Installment === tab?.cardText)
  }

  showTab(pet: string) {
    this.pet = pet
    if (this.floater) this.dropChoice()
    else this.showIndividualCards(true)
  }

  protected showIndividualCards(offersInstalments: boolean) {
    const { individualDisplayData: answer, definition } = this
    this.dropChoice()
    if (!answer) return
    this.cards = definition.tabs.flatMap(tab => individualCards(answer, tab, definition, offersInstalments))
  }

  protected override dropChoice() {
    this.lastChoice = this.insuranceDetailsToSend ?? this.lastChoice
    super.dropChoice()
  }

  /** Whether a premium is for the sum, or for the term, that was chosen last. */
  wasChosen(card: PlanCard): boolean {
    const { ptTitle, sumInsured } = this.lastChoice
    const isSame = card.ptTitle === ptTitle && figure(card.sumInsured) === figure(sumInsured)
    return !this.insuranceDetailsToSend && isSame
  }

  override selectSumInsured(card: PlanCard) {
    super.selectSumInsured(card)
    if (!this.floater || !this.definition.storesFloaterChoice) return
    this.app.store.set('QuotationID', card.QuotationID)
    this.app.store.set('UID', card.UID)
  }
}
