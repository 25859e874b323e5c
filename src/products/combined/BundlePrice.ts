import { figure } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { copy } from '../../core/watched'
import { AccidentCoverPage } from '../../kits/covers/AccidentCoverPage'
import {
  asChosen,
  type Cover,
  type CoverCode,
  chooseAgain,
  coversFrom,
  mainCovers,
  tooSmall,
} from '../../kits/covers/covers'
import { type Bundle, changesOf, type ProductType, products } from './bundle'
import { accidentRefusal, type BundleData, priced, total } from './card'
import { bundleRefusal } from './choices'
import { enquiry } from './enquiry'

/** The covers against accidents that can be added, in the order of the page. */
const onSale: CoverCode[] = [...mainCovers, 'ME', 'HC', 'RBC', 'CS', 'BB', 'LP', 'AM']

export const birthsOf = (members: MemberCard[]) => members.map(({ age }) => age).join()

/** What a bundle costs. Only the back end prices it, and only what is on show. */
export abstract class BundlePrice extends AccidentCoverPage {
  bundle!: Bundle
  /** The last bundle that was priced, with what each product costs for persons of these dates of birth. */
  protected last?: { bundle: Bundle; amounts: Partial<Record<ProductType, string>>; births: string }
  private QuotationID = ''
  /** The covers have the limits of these persons: they go by what the proposer does and earns. */
  protected hasLimits = false

  protected get members() {
    return this.app.session.sale.insured
  }
  private get changes() {
    return changesOf(this.bundle, this.last?.bundle)
  }
  /** Whether the premiums are those of the choice on show. */
  get isPriced() {
    return !this.changes.length
  }
  protected get chosen() {
    return products(this.bundle, this.members.length).map(({ ProductType }) => ProductType)
  }
  /** For a year, with tax. */
  get totalPremium() {
    return total(this.chosen.map(type => this.premiumOf(type)))
  }

  /** What a product costs as it is chosen now; 0 until that is known. */
  premiumOf(type: ProductType): number {
    return this.changes.includes(type) ? 0 : figure(this.last?.amounts[type])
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
}
