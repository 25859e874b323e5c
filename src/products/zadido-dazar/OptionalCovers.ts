import { Page } from '../../app/page'
import type { MemberCard } from '../../core/members'
import { Watched } from '../../core/watched'
import { type Ages, type CoverName, coverChoices, cut, insured, offered, tellingLoss } from './covers'

/** What was chosen for each person last: it comes back with the age or the amount that it went with. */
class ChosenCovers extends Watched {
  readonly of = new Map<MemberCard, Partial<Pick<MemberCard, CoverName>>>()
}

/** Critical illness and accident care for one insured person after the other. */
export abstract class OptionalCovers extends Page {
  static override view = () => import('./CoverView.vue')
  /** The page with the premiums. */
  protected abstract readonly next: string
  protected abstract readonly ages: Ages

  activeMemberIndex = 0

  get memberArray() {
    return this.app.session.sale.insured
  }
  get member() {
    return this.memberArray[this.activeMemberIndex]
  }
  get isLast() {
    return this.activeMemberIndex === this.memberArray.length - 1
  }

  private get insured() {
    return insured(this.app, this.memberArray, this.ages)
  }

  /** Somebody may have been taken out on the page after this one. */
  override enter() {
    this.activeMemberIndex = 0
    this.cut()
  }

  private cut() {
    const chosen = this.app.ofSale(ChosenCovers).of
    tellingLoss(this.app, this.memberArray, () => {
      for (const member of this.memberArray) {
        // A card that was begun anew has been asked nothing yet.
        if (member.CriticalCare) Object.assign(member, chosen.get(member))
        else chosen.delete(member)
      }
      cut(this.insured)
    })
  }

  choices(name: CoverName) {
    return coverChoices(offered(name, this.member, this.insured))
  }

  choose(name: CoverName, amount: string) {
    const { of: chosen } = this.app.ofSale(ChosenCovers)
    chosen.set(this.member, { ...chosen.get(this.member), [name]: amount })
    this.member[name] = amount
    this.cut()
  }

  segmentClick(index: number) {
    this.activeMemberIndex = index
  }

  continueButtonClick() {
    this.activeMemberIndex++
  }

  proceedPremiumPage() {
    return this.app.nav.push(this.next)
  }
}
