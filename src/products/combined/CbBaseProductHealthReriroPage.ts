import { spokenSum } from '../../core/amounts'
import { refusalOf } from '../../core/refusals'
import { copy } from '../../core/watched'
import { lessThan } from '../../kits/covers/covers'
import { allowsTopUp, topUpDeductibles } from '../../kits/top-up/top-up'
import { BundlePricing, birthsOf } from './BundlePricing'
import type { Bundle, TopUp } from './bundle'
import { baseSums, bundleRefusal, firstTopUp, hasInfant, oldestOf, orvinPlans, topUpSums } from './on-offer'

/** Offers a health product, Reriro or Orvin, and its add-ons. */
export class CbBaseProductHealthReriroPage extends BundlePricing {
  static override view = () => import('./ChooserView.vue')

  private get oldest() {
    return oldestOf(this.members)
  }
  get isFamily() {
    return this.members.length > 1
  }
  get hasInfant() {
    return hasInfant(this.members)
  }
  get plans() {
    return orvinPlans(this.app, this.oldest)
  }
  get sums() {
    return baseSums(this.app, this.bundle.base, this.oldest)
  }
  get deductibles() {
    return topUpDeductibles(this.app).map(({ deductible }) => deductible)
  }
  get topUpSums() {
    return topUpSums(this.app, this.bundle.topUp?.deductible)
  }

  /** Repeats the choice of an earlier visit. Add-ons that are off are forgotten: the persons may be others by now. */
  override load() {
    const { wish } = this
    if (!wish.hasAccident) wish.covers = []
    if (!wish.hasTopUp) wish.topUp = undefined
    this.offerAgain()
  }

  /** A date of birth may have been corrected on the pages after this one. */
  override enter() {
    if (!this.last || this.last.births === birthsOf(this.members)) return
    this.last = undefined
    this.offerAgain()
  }

  /** Prices the earlier choice for the persons as they are now. The agent is told what they can no longer have. */
  private async offerAgain() {
    const { base, covers } = copy(this.wish)
    await this.getPremium()
    const { accident, base: offered } = this.bundle
    // All sums of this plan, whatever the age: one that only another plan has needs no toast.
    const sums = baseSums(this.app, { ...base, plan: base.plan || offered.plan }, 0)
    const isTooHigh = base.sum !== offered.sum && sums.includes(base.sum)
    const sum = `These persons cannot have ${spokenSum(base.sum)}: please choose the sum insured again.`
    const said = [isTooHigh && sum, accident && lessThan(covers, accident)].filter(Boolean)
    if (said.length) this.app.service.showToast({ toast: said.join(' '), field: isTooHigh ? 'sum' : 'pa' })
  }

  /** Every choice on this page is priced at once. Only changed accident covers wait for "Recalculate". */
  changeBase(choice: Partial<Bundle['base']>) {
    Object.assign(this.wish.base, choice)
    return this.getPremium()
  }

  changeTopUp(choice: Partial<TopUp>) {
    const { wish, bundle } = this
    if (wish.topUp) Object.assign(wish.topUp, choice, choice.deductible && { beside: bundle.base.sum })
    return this.getPremium()
  }

  addTopUp(isAdded: boolean) {
    const { app, wish, oldest } = this
    wish.hasTopUp = isAdded
    const { base, topUp } = this.bundle
    // The earlier top-up comes back, unless these persons are too old for it beside this health sum.
    const isOffered = topUp && allowsTopUp(oldest, topUp.sum, topUp.deductible)
    if (isAdded && !isOffered) wish.topUp = firstTopUp(app, base.sum, oldest)
    return this.getPremium()
  }

  addAccident(isAdded: boolean) {
    this.wish.hasAccident = isAdded
    return this.getPremium()
  }

  /** Why the bundle cannot be bought. */
  private get refusal() {
    const { base, accident, topUp } = this.bundle
    const free = this.chosen.filter(type => !this.premiumOf(type))
    const isBase = free.includes(base.ProductType)
    const zero = `Kindly select different sum insured for ${isBase ? 'base' : 'combo'} product as premium is zero`
    return refusalOf([
      [!accident && !topUp, 'Kindly select 1 product from combo to proceed', this.hasInfant ? 'topup' : 'pa'],
      [free.length, zero, isBase ? 'sum' : free[0]],
    ])
  }

  /** Opens the summary with the bundle on show, if it can be bought. */
  navBuild() {
    const { app, wish, bundle, members, last } = this
    const refusal = bundleRefusal(app, members, bundle) ?? this.refusal
    if (refusal) return app.service.showToast(refusal)
    // By going on, the customer accepts what is on show, even if the wish was another one.
    const { base, topUp } = bundle
    wish.base = base
    if (topUp) wish.topUp = { ...topUp, beside: base.sum }
    return app.nav.push('CbSummaryPage', { bundle: copy(bundle), amounts: last?.amounts })
  }
}
