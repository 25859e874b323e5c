import { Page } from '../../app/page'
import { sell } from '../../kits/quick-quote/sell'
import { quickPremiums } from './premiums'
import { FamilySums, type Relation } from './sums'

/** Prices a family on the phone, without signing in and without a network. */
export class QuickquoteOfflinePage extends Page {
  static override view = () => import('./QuickQuoteView.vue')
  readonly family = this.app.ofSale(FamilySums)
  years = 3

  get isSignedIn() {
    return this.app.session.isSignedIn
  }

  get premiums() {
    const { membersList } = this.family
    return membersList.length ? quickPremiums(membersList) : []
  }

  calculatePremium(relation: Relation, suminsured: number) {
    this.family.choose(relation, suminsured)
  }

  /** The others' sums go by the last one of the proposer, even without him. */
  deleteSection(relation: Relation) {
    this.family.remove(relation)
  }

  listClick(years: number) {
    this.years = years
  }

  buy() {
    const { app, family, years } = this
    const { membersList } = family
    if (family.isChosen())
      return sell(app, 'WexquickquotePage', () => app.ofSale(FamilySums).take(membersList, years))
  }
}
