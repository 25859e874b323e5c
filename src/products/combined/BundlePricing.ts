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
import { enquiry } from './enquiry'
import { bundleRefusal, onOffer } from './on-offer'
import { Wish } from './Wish'

/** The covers against accidents that can be added, in the order of the page. */
const onSale: CoverCode[] = [...mainCovers, 'ME', 'HC', 'RBC', 'CS', 'BB', 'LP', 'AM']

/** The proposer's accident covers in an answer. All others get the same, as far as they can have them. */
function coversOf(data: BundleData): Cover[] {
  const rows = priced(data, 'pa')?.covers ?? []
  const named = rows.filter(({ CoverCode, SumInsured }) => CoverCode !== 'AM' || String(SumInsured ?? ''))
  const covers = coversFrom(named, 'SELF')
  return onSale.flatMap(code => covers.find(cover => cover.code === code) ?? [])
}

export const birthsOf = (members: MemberCard[]) => members.map(({ age }) => age).join()

/** Prices the bundle on show, for the page where it is chosen. Only the back end can do that. */
export abstract class BundlePricing extends AccidentCoverPage {
  protected readonly wish = this.app.ofSale(Wish)
  /** The bundle that was priced last, what each of its products cost, and the dates of birth that this was for. */
  protected last?: { bundle: Bundle; amounts: Partial<Record<ProductType, string>>; births: string }
  private QuotationID = ''

  protected get members() {
    return this.app.session.sale.insured
  }
  /** What is on show: as much of the wish as these persons can have. */
  get bundle(): Bundle {
    return onOffer(this.app, this.wish, this.members)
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

  /** A changed cover has no price until "Recalculate", unless it is again as it was priced last. */
  protected changed(cover: Cover) {
    const { code, taken, amount } = cover
    const priced = this.last?.bundle.accident?.find(other => other.code === code)
    cover.premium = priced?.taken === taken && priced.amount === amount ? priced.premium : 0
  }

  /** Whether the back end has named the highest amounts of the covers. Until then it is asked without amounts. */
  private get hasLimits() {
    return !!this.last?.bundle.accident
  }

  async getPremium() {
    const { app, members, bundle, QuotationID, changes, last, hasLimits } = this
    const refusal = bundleRefusal(app, members, bundle)
    if (refusal) return app.service.showToast(refusal)
    if (!this.ready('token', 'network')) return
    const { accident } = bundle
    const asked = { Installments: ['FULL'], QuotationID, changes, amounts: last?.amounts }
    const answer = await app.service.ask<BundleData>(
      'Combo.svc/ENQ_Policy',
      enquiry(app, members, { ...bundle, accident: accident && (hasLimits ? accident : []) }, asked),
      { needs: 'QuotationID' },
    )
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    this.QuotationID = answer.Data.QuotationID
    return this.setData(answer.Data)
  }

  private setData(data: BundleData): unknown {
    const { accident: before } = this.bundle
    const refusal = before && accidentRefusal(data)
    if (refusal) return this.refuseCovers(before, refusal)
    if (before) this.setCovers(before, data)
    const { bundle, hasLimits } = this
    // The first answer prices amounts of its own. Where the agent had chosen others, these are priced next.
    const accident = bundle.accident && (hasLimits ? bundle.accident : coversOf(data))
    const amounts = Object.fromEntries(this.chosen.map(type => [type, priced(data, type)?.premium ?? '0']))
    this.last = { bundle: copy({ ...bundle, accident }), amounts, births: birthsOf(this.members) }
    if (!this.isPriced) return this.getPremium()
  }

  /** Shows the covers of an answer. What the agent had chosen stays chosen. */
  private setCovers(before: Cover[], data: BundleData) {
    const { wish, hasLimits } = this
    const covers = coversOf(data)
    // An answer with a price but no covers is for the amounts that were asked for: these stay.
    if (!covers.length && hasLimits && priced(data, 'pa')) return
    wish.covers = asChosen(covers, hasLimits ? before : [])
    if (!hasLimits) for (const cover of chooseAgain(covers, before)) cover.premium = 0
    if (covers.length) return
    wish.hasAccident = false
    this.app.service.showToast({ toast: 'Accident Orvin is not on offer for these persons.', field: 'pa' })
  }

  /**
   * Tells why the accident covers were refused. Main covers that are too small get their highest amounts, which are
   * never refused. If none is too small, all main covers that were changed since the last price get them.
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
