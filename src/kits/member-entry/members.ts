import type { MasterRow } from '../../core/master-data'
import { type MemberCard, membersArrayFunction } from '../../core/members'

interface Repeatable {
  /** Further cards are numbered: "Son2". */
  title: string
  /** The first card, once it is not the only one. */
  first: string
  noun: string
  isAdult?: true
}

/** The relations of which a proposer may have several. Their spellings are stored with the proposals. */
const repeatable: Record<string, Repeatable> = {
  SON: { title: 'Son', first: 'Son1', noun: 'son' },
  DAUG: { title: 'Daughter', first: 'Daughter1', noun: 'daughter' },
}

export const isPartner = (code: string) => code === 'SPOU' || code === 'Live-In Partner'
export const isRepeatable = (code: string) => code in repeatable
export const isChild = (code: string) => isRepeatable(code) && !repeatable[code].isAdult
export const anotherText = (code: string) => ` You can now take policy for another ${repeatable[code].noun}.`

export const memberCards = (relations: MasterRow[], start: Partial<MemberCard>): MemberCard[] =>
  marked(membersArrayFunction(relations).map(card => ({ ...card, ...start })))

/** The saved cards: the proposer, the partner, then the others as they stand on the page. */
export function insured(cards: MemberCard[]): MemberCard[] {
  const rank = ({ code }: MemberCard) => (code === 'SELF' ? 0 : isPartner(code) ? 1 : 2)
  return cards.filter(({ detailsSaved }) => detailsSaved).sort((a, b) => rank(a) - rank(b))
}

/** The cards with one more of this card's relation, after the last of them. */
export function withAnother(cards: MemberCard[], { code }: MemberCard): MemberCard[] {
  const relation = cards.filter(card => card.code === code)
  const { title, first } = repeatable[code]
  relation[0].title = first
  const next = cards.indexOf(relation[relation.length - 1]) + 1
  const another = emptied(relation[0], `${title}${relation.length + 1}`)
  return marked([...cards.slice(0, next), another, ...cards.slice(next)])
}

/** The cards once a member is not insured any more. Nobody is insured without the proposer. */
export function without(cards: MemberCard[], member: MemberCard): MemberCard[] {
  if (member.code === 'SELF') return marked(cards.map(card => emptied(card)))
  const position = cards.indexOf(member)
  const isRelated = ({ code }: MemberCard) => code === member.code
  const isLeft = cards.slice(0, position).some(card => isRelated(card) && card.detailsSaved)
  return marked([
    ...cards.slice(0, position),
    ...(isLeft ? [] : [emptied(member)]),
    ...cards.slice(position + 1).filter(card => !isRelated(card)),
  ])
}

/** Of several of a relation, only the newest can be removed, and only the last offers another. */
export function marked(cards: MemberCard[]): MemberCard[] {
  cards.forEach((card, i) => {
    const later = cards.slice(i + 1).filter(({ code }) => code === card.code)
    card.removeDelete = !later.some(({ detailsSaved }) => detailsSaved)
    card.showAddAnotherBtn = isRepeatable(card.code) && !later.length
  })
  return cards
}

/** Nothing of a former person stays behind for the next. */
function emptied(card: MemberCard, title = card.title): MemberCard {
  const { code, imgUrl, ShowInsurenceAmt, showFamilyMemberOnScreen, memberSelectedOnAddmember } = card
  const [empty] = membersArrayFunction([{ code, title }])
  return { ...empty, imgUrl, ShowInsurenceAmt, showFamilyMemberOnScreen, memberSelectedOnAddmember }
}
