import { spokenSum } from '../../core/amounts'
import { refusalOf } from '../../core/refusals'
import { copy } from '../../core/watched'
import { lessThan } from '../../kits/covers/covers'
import { topUpDeductibles } from '../../kits/top-up/top-up'
import { BundlePrice, birthsOf } from './BundlePrice'
import type { Bundle, TopUp } from './bundle'
import {
  baseSums,
  bundleRefusal,
  firstTopUp,
  hasInfant,
  oldestOf,
  onOffer,
  orvinPlans,
  topUpSums,
} from './choices'
import { LastChoice } from './LastChoice'

/** Puts a health product and its add-ons together. */
export class CbBaseProductHealthReriroPage extends BundlePrice {
  static override view = () => import('./ChooserView.vue')

  /**
   * What was asked for. A sum that another plan does not have comes back with the plan that has it, and what these
   * persons cannot have once they are others.
   */
  private wish!: Bundle
  /** What was switched off last: it comes back as it was. */
  private former: Pick<Bundle, 'accident' | 'topUp'> = {}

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

  /** Whoever went back finds the choice again. */
  override load() {
    const base = { ProductType: 'hkl', sum: 0, plan: '' } as const
    this.wish = { base, ...this.app.ofSale(LastChoice).bundle }
    this.offerAgain()
  }

  /** A date of birth may have been corrected on the pages after this one. */
  override enter() {
    if (!this.last || this.last.births === birthsOf(this.members)) return
    this.last = undefined
    this.offerAgain()
  }

  /** The earlier choice, for persons who may be others by now. What they cannot have any more is said. */
  private async offerAgain() {
    this.bundle = this.wish
    const { base, accident: covers = [] } = copy(this.wish)
    await this.change({})
    const { accident, base: offered } = this.bundle
    // What only another plan has is no question of age.
    const sums = baseSums(this.app, { ...base, plan: base.plan || offered.plan }, 0)
    const isTooHigh = base.sum !== offered.sum && sums.includes(base.sum)
    const sum = `These persons cannot have ${spokenSum(base.sum)}: please choose the sum insured again.`
    const said = [isTooHigh && sum, accident && lessThan(covers, accident)].filter(Boolean)
    if (said.length) this.app.service.showToast({ toast: said.join(' '), field: isTooHigh ? 'sum' : 'pa' })
  }

  override leave() {
    this.app.ofSale(LastChoice).bundle = this.wish = { ...this.wish, accident: this.accident }
  }

  /** The covers that were asked for: those on show, but for an infant, whom no accident cover insures. */
  private get accident() {
    return (this.hasInfant ? this.wish : this.bundle).accident
  }

  /** Another product, plan, deductible or sum is priced at once. */
  change(choice: Partial<Bundle>) {
    this.wish = { ...this.wish, accident: this.accident, ...choice }
    this.bundle = onOffer(this.app, this.wish, this.oldest)
    if (this.hasInfant) this.bundle.accident = undefined
    return this.getPremium()
  }

  changeBase(choice: Partial<Bundle['base']>) {
    return this.change({ base: { ...this.wish.base, ...choice } })
  }

  changeTopUp(choice: Partial<TopUp>) {
    const { topUp } = this.wish
    const beside = choice.deductible ? this.bundle.base.sum : topUp?.beside
    return this.change({ topUp: topUp && { ...topUp, ...choice, beside } })
  }

  addTopUp(isAdded: boolean) {
    const { app, wish, bundle, oldest } = this
    if (!isAdded) this.former.topUp = wish.topUp
    const proposed = this.former.topUp ?? firstTopUp(app, bundle.base.sum, oldest)
    return this.change({ topUp: isAdded ? proposed : undefined })
  }

  /** The back end names the amounts of its covers. */
  addAccident(isAdded: boolean) {
    this.hasLimits = false
    if (!isAdded) this.former.accident = this.bundle.accident
    return this.change({ accident: isAdded ? (this.former.accident ?? []) : undefined })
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

  /** Goes on with a bundle that is priced as a whole. */
  navBuild() {
    const { app, bundle, members, last } = this
    const refusal = bundleRefusal(app, members, bundle) ?? this.refusal
    if (refusal) return app.service.showToast(refusal)
    // Whoever goes on agrees to what is on show.
    const { base, topUp } = bundle
    Object.assign(this.wish, { base, topUp: topUp && { ...topUp, beside: base.sum } })
    return app.nav.push('CbSummaryPage', { bundle: copy(bundle), amounts: last?.amounts })
  }
}
