import type { MemberCard } from '../../core/members'
import { AccidentCoverPage } from '../../kits/covers/AccidentCoverPage'
import { type Cover, chooseAgain, lessThan } from '../../kits/covers/covers'

/** A person with every cover on offer. */
export interface Insured {
  member: MemberCard
  covers: Cover[]
}

export interface CoverParams {
  policyType: string
  /** What was chosen before the agent went back to the persons. */
  earlier?: Insured[]
}

/** What each person is insured for, a tab for each. */
export abstract class CoverChoice<
  Params extends CoverParams = CoverParams,
> extends AccidentCoverPage<Params> {
  static override view = () => import('./CoversView.vue')

  people: Insured[] = []
  protected get membersInsured() {
    return this.app.session.sale.insured
  }
  /** The place of the tab on show. */
  place = 0

  get person() {
    return this.people[this.place]
  }
  /** Who has a tab after this one. */
  get next(): Insured | undefined {
    return this.people[this.place + 1]
  }

  /** What everybody's covers cost together for a year, before discounts and tax. */
  protected get yearly() {
    const taken = this.people.flatMap(({ covers }) => covers).filter(({ taken }) => taken)
    return taken.reduce((sum, { premium }) => sum + premium, 0)
  }

  /** What is to be paid for a year; 0 while that is not known. */
  abstract readonly premium: number
  /** Goes on from the last tab. */
  abstract proceedtoNextPage(): unknown

  /** Chooses again what was chosen before the agent went back, as far as it is still on offer. */
  protected restore() {
    const { earlier = [] } = this.params
    for (const { member, covers } of this.people) {
      const before = earlier.find(person => person.member === member)?.covers ?? []
      for (const cover of chooseAgain(covers, before)) this.changed(cover)
      const isLess = lessThan(before, covers)
      if (isLess) this.app.service.showToast(isLess)
    }
  }

  clickTab(place: number) {
    this.place = place
  }

  /** The text of the main button. */
  get action() {
    return this.next ? `Next: ${this.next.member.title}` : 'Show premiums'
  }
  nextPageClick(): unknown {
    return this.next ? this.clickTab(this.place + 1) : this.proceedtoNextPage()
  }
}
