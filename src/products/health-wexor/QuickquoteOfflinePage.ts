import { Page } from '../../app/page'
import { sell } from '../../kits/quick-quote/sell'
import { PremiumChoice } from '../../kits/quoting/PremiumChoice'
import { quickPremiums } from './premiums'
import { FamilySums, type Relation } from './sums'

/** Prices a family on the phone, without signing in and without a network. */
export class QuickquoteOfflinePage extends Page {
  static override view = () => import('./QuickQuoteView.vue')
  readonly family = this.app.ofSale(FamilySums)
  private readonly choice = this.app.ofSale(PremiumChoice)

  /** At first, the premium for three years is marked. */
  override load() {
    this.choice.years ||= '3'
  }

  get years() {
    return Number(this.choice.years)
  }

  get premiums() {
    const { membersList } = this.family
    return membersList.length ? quickPremiums(membersList) : []
  }

  calculatePremium(relation: Relation, suminsured: number) {
    this.family.choose(relation, suminsured)
  }

  /** Once the proposer is taken out, his or her last sum still limits those of the others. */
  deleteSection(relation: Relation) {
    this.family.remove(relation)
  }

  listClick(years: number) {
    this.choice.years = `${years}`
  }

  buy() {
    if (this.family.isChosen()) return sell(this.app, 'WexquickquotePage')
  }
}
