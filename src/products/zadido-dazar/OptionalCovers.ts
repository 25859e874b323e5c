import { Page } from '../../app/page'
import type { MemberCard } from '../../core/members'
import { type CoverName, type CriticalAges, coverChoices, coverNames, type Insured, offered } from './covers'
import { tablesOf } from './tables'

interface CoverParams {
  displayMembers: MemberCard[]
  clearMember?: boolean
}

/** Critical illness and accident care for one insured person after the other. */
export abstract class OptionalCovers extends Page<CoverParams> {
  static override view = () => import('./CoverView.vue')
  /** The page with the premiums. */
  protected abstract readonly next: string
  protected abstract readonly criticalAges: CriticalAges
  protected abstract ageOf(member: MemberCard): number | undefined

  activeMemberIndex = 0

  get memberArray() {
    return this.params.displayMembers
  }
  get member() {
    return this.memberArray[this.activeMemberIndex]
  }
  get isLast() {
    return this.activeMemberIndex === this.memberArray.length - 1
  }

  private get insured(): Insured {
    return {
      members: this.memberArray,
      plans: tablesOf(this.app)?.Masters.PlanType_HNR ?? [],
      ageOf: member => this.ageOf(member),
      criticalAges: this.criticalAges,
    }
  }

  override load() {
    this.cut()
  }

  choices(name: CoverName) {
    return coverChoices(offered(name, this.member, this.insured))
  }

  choose(name: CoverName, amount: string) {
    this.member[name] = amount
    this.cut()
  }

  /** Nobody keeps a cover that is not on offer any more. */
  private cut() {
    for (const member of this.memberArray) {
      for (const name of coverNames) {
        const isOffered = offered(name, member, this.insured).includes(Number(member[name]))
        member[name] = isOffered ? `${member[name]}` : '0'
      }
    }
  }

  segmentClick(index: number) {
    this.activeMemberIndex = index
  }

  continueButtonClick() {
    this.activeMemberIndex++
  }

  proceedPremiumPage() {
    const { displayMembers, clearMember } = this.params
    return this.app.nav.push(this.next, { displayMembers, clearMember })
  }
}
