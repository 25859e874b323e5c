import { figure, spokenSum } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { refusalOf } from '../../core/refusals'
import { AccidentCoverPage } from '../../kits/covers/AccidentCoverPage'
import {
  asChosen,
  type Cover,
  type CoverCode,
  chooseAgain,
  coversFrom,
  lessThan,
  mainCovers,
  tooSmall,
} from '../../kits/covers/covers'
import { topUpDeductibles } from '../../kits/top-up/top-up'
import { type Bundle, changesOf, type ProductType, products } from './bundle'
import { accidentRefusal, type BundleData, priced, total } from './card'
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
import { enquiry } from './enquiry'
import { LastChoice } from './LastChoice'

/** The covers against accidents that can be added, in the order of the page. */
const onSale: CoverCode[] = [...mainCovers, 'ME', 'HC', 'RBC', 'CS', 'BB', 'LP', 'AM']

const birthsOf = (members: MemberCard[]) => members.map(({ age }) => age).join()

const copy = <T>(record: T): T => JSON.parse(JSON.stringify(record))

/** Puts a health product and its add-ons together. Only the back end prices them, and only what is on show. */
export class CbBaseProductHealthReriroPage extends AccidentCoverPage {
  static override view = () => import('./ChooserView.vue')

  bundle!: Bundle
  /**
   * What was asked for. A sum that another plan does not have comes back with the plan that has it, and what these
   * persons cannot have once they are others.
   */
  private wish!: Bundle
  /** The last bundle that was priced, with what each product costs for persons of these dates of birth. */
  private last?: { bundle: Bundle; amounts: Partial<Record<ProductType, string>>; births: string }
  private QuotationID = ''
  /** What was switched off last: it comes back as it was. */
  private former: Pick<Bundle, 'accident' | 'topUp'> = {}
  /** The covers have the limits of these persons: they go by what the proposer does and earns. */
  private hasLimits = false

  private get members() {
    return this.app.session.sale.insured
  }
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
  private get changes() {
    return changesOf(this.bundle, this.last?.bundle)
  }
  /** Whether the premiums are those of the choice on show. */
  get isPriced() {
    return !this.changes.length
  }
  private get chosen() {
    return products(this.bundle, this.members.length).map(({ ProductType }) => ProductType)
  }
  /** For a year, with tax. */
  get totalPremium() {
    return total(this.chosen.map(type => this.premiumOf(type)))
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
    const isTooHigh = base.sum && base.sum !== offered.sum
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

  /** What a product costs as it is chosen now; 0 until that is known. */
  premiumOf(type: ProductType): number {
    return this.changes.includes(type) ? 0 : figure(this.last?.amounts[type])
  }

  /** Another product, plan, deductible or sum is priced at once. */
  change(choice: Partial<Bundle>) {
    this.wish = { ...this.wish, accident: this.accident, ...choice }
    this.bundle = onOffer(this.app, this.wish, this.oldest)
    if (this.hasInfant) this.bundle.accident = undefined
    return this.getPremium()
  }

  /** A top-up that begins where the health cover ends goes on doing so, if there is such a one. */
  changeBase(choice: Partial<Bundle['base']>) {
    // Another health cover has another top-up above it.
    this.former.topUp = undefined
    const { app, oldest, bundle, wish } = this
    const base = { ...wish.base, ...choice }
    const { sum } = onOffer(app, { base }, oldest).base
    const { topUp } = wish
    if (topUp?.deductible === bundle.base.sum && firstTopUp(app, sum, oldest)?.deductible === sum)
      wish.topUp = { ...topUp, deductible: sum }
    return this.change({ base })
  }

  changeTopUp(choice: Partial<NonNullable<Bundle['topUp']>>) {
    const { topUp } = this.wish
    return this.change({ topUp: topUp && { ...topUp, ...choice } })
  }

  addTopUp(isAdded: boolean) {
    const { base, topUp } = this.bundle
    if (!isAdded) this.former.topUp = topUp
    const proposed = this.former.topUp ?? firstTopUp(this.app, base.sum, this.oldest)
    return this.change({ topUp: isAdded ? proposed : undefined })
  }

  /** The back end names the amounts of its covers. */
  addAccident(isAdded: boolean) {
    this.hasLimits = false
    if (!isAdded) this.former.accident = this.bundle.accident
    return this.change({ accident: isAdded ? (this.former.accident ?? []) : undefined })
  }

  /** What is covered waits for "Recalculate": only what was priced has a price. */
  protected changed(cover: Cover) {
    const { code, taken, amount } = cover
    const priced = this.last?.bundle.accident?.find(other => other.code === code)
    cover.premium = priced?.taken === taken && priced.amount === amount ? priced.premium : 0
  }

  async getPremium() {
    const { app, members, bundle, QuotationID, changes, last, hasLimits } = this
    const refusal = bundleRefusal(app, members, bundle)
    if (refusal) return app.service.showToast(refusal)
    if (!this.ready('token', 'network')) return
    const amounts = last?.amounts
    const asked = { Installments: ['FULL'], QuotationID, changes, amounts }
    const answer = await app.service.ask<BundleData>(
      'Combo.svc/ENQ_Policy',
      enquiry(app, members, hasLimits ? bundle : { ...bundle, accident: bundle.accident && [] }, asked),
      { needs: 'QuotationID' },
    )
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    this.QuotationID = answer.Data.QuotationID
    return this.setData(answer.Data)
  }

  private setData(data: BundleData): unknown {
    const { bundle } = this
    const { accident: chosen } = bundle
    if (chosen) {
      const refusal = accidentRefusal(data)
      if (refusal) return this.refuseCovers(chosen, refusal)
      const answer = priced(data, 'pa')
      const named = this.offered(answer?.covers ?? [])
      // A price without covers is that of the covers asked for, once they have amounts.
      bundle.accident = named.length ? named : answer && this.hasLimits ? chosen : undefined
      const toast = 'Accident Orvin is not on offer for these persons.'
      if (!bundle.accident) this.app.service.showToast({ toast, field: 'pa' })
      else if (!this.hasLimits && this.takeLimits(chosen)) return this.getPremium()
    }
    const amounts = Object.fromEntries(this.chosen.map(type => [type, priced(data, type)?.premium ?? '0']))
    this.last = { bundle: copy(bundle), amounts, births: birthsOf(this.members) }
  }

  /** The earlier choice within the limits that the back end has named. Tells whether another one was priced. */
  private takeLimits(earlier: Cover[]): boolean {
    const { accident = [] } = this.bundle
    this.hasLimits = true
    const others = chooseAgain(accident, earlier)
    for (const cover of others) this.changed(cover)
    // Covers that nobody has chosen may be in that price, too.
    return others.length > 0 || accident.some(({ taken, amount }) => !taken && amount > 0)
  }

  /** Everybody gets the proposer's covers, as far as they can have them. */
  private offered(rows: Parameters<typeof coversFrom>[0]): Cover[] {
    const named = rows.filter(({ CoverCode, SumInsured }) => CoverCode !== 'AM' || String(SumInsured ?? ''))
    const covers = asChosen(coversFrom(named, 'SELF'), this.hasLimits ? this.bundle.accident : [])
    return onSale.flatMap(code => covers.find(cover => cover.code === code) ?? [])
  }

  /**
   * Nothing was priced. Main covers that are too small fall back to the highest amounts, which are surely insured;
   * where none is, those that were changed since the last price.
   */
  private refuseCovers(covers: Cover[], toast: string) {
    const changed = covers.filter(cover => cover.taken && !cover.premium && mainCovers.includes(cover.code))
    const small = changed.filter(tooSmall)
    for (const cover of small.length ? small : changed) {
      cover.amount = cover.most
      this.changed(cover)
    }
    this.app.service.showToast({ toast, field: 'pa' })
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
    Object.assign(this.wish, { base: bundle.base, topUp: bundle.topUp })
    return app.nav.push('CbSummaryPage', { bundle: copy(bundle), amounts: last?.amounts })
  }
}
