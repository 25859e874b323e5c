import { Page } from '../../app/page'
import { quickPremiums } from './premiums'
import { FamilySums, type Relation } from './sums'

/** Prices a family on the phone, without signing in and without a network. */
export class QuickquoteOfflinePage extends Page {
  static override view = () => import('./QuickQuoteView.vue')
  readonly family = new FamilySums(this.app)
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

  /** The quote goes on where the policy is sold, after sign-in if need be. */
  buy() {
    const { app, family, isSignedIn } = this
    const buyPage = 'WexquickquotePage'
    const quote = family.membersList
    if (!family.isChosen()) return
    if (!isSignedIn) {
      return app.nav.push('LoginPage', { preLoginQuickQuote: true, buyPage, preLoginQuickQuoteData: quote })
    }
    return app.nav.begin(buyPage, { preLoginData: quote })
  }
}
