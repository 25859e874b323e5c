import type { App } from '../../app/app'
import { Watched } from '../../core/watched'

/** Each sum insured has one yearly premium, before tax, for everybody. */
export const sums = [
  { suminsured: 10000, premium: 254 },
  { suminsured: 25000, premium: 461 },
  { suminsured: 50000, premium: 923 },
  { suminsured: 75000, premium: 1384 },
]
const highest = sums[sums.length - 1].suminsured

/** Per cent off for a term of so many years. */
export const termDiscount = (years: number) => [0, 0, 5, 7.5][years] ?? 0

/** Who can be insured, in the back end's words and in ours. */
export const relations = {
  SELF: 'Self',
  SPOUSE: 'Spouse',
  SON: 'Son',
  DAUGHTER: 'Daughter',
  FATHER: 'Father',
  MOTHER: 'Mother',
  SON2: 'Son 2',
  DAUGHTER2: 'Daughter 2',
  SON3: 'Son 3',
  DAUGHTER3: 'Daughter 3',
}
export type Relation = keyof typeof relations

const isChild = (relation: Relation) => /^(SON|DAUGHTER)/.test(relation)
const isFurther = (relation: Relation) => /\d$/.test(relation)
const MOST_CHILDREN = 3
const TOO_MANY = 'Up to 3 dependent children allowed'

export interface Chosen {
  relation: Relation
  suminsured: number
}

/** The insured persons with their sums. Nobody has more than the proposer. */
export class FamilySums extends Watched {
  /** In the order in which they were chosen. */
  membersList: Chosen[] = []
  /** The sections of second and third children that were opened. */
  private opened: Relation[] = []
  /** The highest sum on offer to all but the proposer. */
  private limit = highest

  constructor(private readonly app: App) {
    super()
  }

  /** The persons who have a field on the page. */
  get sections(): Relation[] {
    return (Object.keys(relations) as Relation[]).filter(
      relation => !isFurther(relation) || this.opened.includes(relation),
    )
  }

  /** The sums on offer to somebody. */
  suminsuredList(relation: Relation) {
    return relation === 'SELF' ? sums : sums.filter(({ suminsured }) => suminsured <= this.limit)
  }

  /** 0 for somebody who is not insured. */
  getSumInsuredFor(relation: Relation): number {
    return this.find(relation)?.suminsured ?? 0
  }

  /** Insures somebody for a sum; tells whether that was possible. */
  choose(relation: Relation, suminsured: number): boolean {
    const isListed = !!this.find(relation)
    if (!isListed && isChild(relation) && !this.hasRoom(relation)) return false
    if (relation === 'SELF') this.limit = suminsured
    const chosen = { relation, suminsured }
    const members = isListed ? this.membersList : [...this.membersList, chosen]
    this.membersList = members.map(other =>
      other.relation === relation ? chosen : { ...other, suminsured: Math.min(other.suminsured, this.limit) },
    )
    return true
  }

  remove(relation: Relation) {
    this.membersList = this.membersList.filter(member => member.relation !== relation)
    this.opened = this.opened.filter(other => other !== relation)
  }

  /** All sums are on offer to everybody again. */
  liftLimit() {
    this.limit = highest
  }

  /** Asks about one son or daughter more. */
  showNext(child: 'SON' | 'DAUGHTER') {
    const next = this.nextOf(child)
    if (next && this.hasRoom()) this.opened = [...this.opened, next]
  }

  /** The next son or daughter who can be asked about. */
  nextOf(child: 'SON' | 'DAUGHTER'): Relation | undefined {
    return ([`${child}2`, `${child}3`] as const).find(relation => !this.opened.includes(relation))
  }

  /** Whether anybody is insured. If not, a toast says so. */
  isChosen(): boolean {
    const { length } = this.membersList
    if (!length) this.app.service.showToast({ toast: 'Please select sum insured amount.', field: 'SELF' })
    return !!length
  }

  private hasRoom(field?: Relation): boolean {
    const isFull = this.membersList.filter(({ relation }) => isChild(relation)).length >= MOST_CHILDREN
    if (isFull) this.app.service.showToast({ toast: TOO_MANY, field })
    return !isFull
  }

  private find(relation: Relation) {
    return this.membersList.find(member => member.relation === relation)
  }
}
