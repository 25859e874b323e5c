import type { MasterRow } from '../../core/master-data'
import { isLiveIn, type MemberCard, membersArrayFunction } from '../../core/members'

/** Relations of which a proposer may have several. Their spellings are stored with the proposals. */
const repeatable: Record<string, { title: string; first: string; noun: string; isChild?: true }> = {
  SON: { title: 'Son', first: 'Son1', noun: 'son', isChild: true },
  DAUG: { title: 'Daughter', first: 'Daughter1', noun: 'daughter', isChild: true },
  'GRAND SON': { title: 'Grand Son', first: 'Grand Son1', noun: 'Grand Son', isChild: true },
  'GRAND DAUGHTER': {
    title: 'Grand Daughter',
    first: 'Grand Daughter1',
    noun: 'Grand Daughter',
    isChild: true,
  },
  BROT: { title: 'Brother', first: 'Brother1', noun: 'Brother' },
  SIST: { title: 'Sister', first: 'Sister1', noun: 'Sister' },
  'SON IN LAW': { title: 'Son-In-Law', first: 'Son-in-Law1', noun: 'Son-In-Law' },
  'DAUGHTER IN LAW': { title: 'Daughter-In-Law', first: 'Daughter-in-Law1', noun: 'Daughter-In-Law' },
}

export const isChild = (code: string) => !!repeatable[code]?.isChild
/** Neither children nor a "Grand Child", "Sibling", "Child" or "Grand Parent" are asked for smoking. */
export const asksSmoking = (code: string) => !isChild(code) && !['GRCH', 'SIB', 'CHLD', 'GRPA'].includes(code)
export const isPartner = (code: string) => code === 'SPOU' || isLiveIn(code)
export const anotherText = (code: string) => ` You can now take policy for another ${repeatable[code].noun}.`

/** Stored cards have a grown-up's picture for every child but sons and daughters. */
export const pictureOf = ({ title, imgUrl }: MemberCard) =>
  /child/i.test(title) ? 'assets/imgs/son.png' : imgUrl

/** An empty card for each relation, with what a product starts them with. */
export const memberCards = (relations: MasterRow[], start: Partial<MemberCard>): MemberCard[] =>
  membersArrayFunction(relations).map(card => ({
    ...card,
    popupType: repeatable[card.code] ? '2' : '1',
    showDependent: isChild(card.code),
    ...start,
  }))

/** The persons in their order: the proposer, the partner, then the others as they stand on the page. */
export function ranked(cards: MemberCard[]): MemberCard[] {
  const rank = ({ code }: MemberCard) => (code === 'SELF' ? 0 : isPartner(code) ? 1 : 2)
  return [...cards].sort((one, other) => rank(one) - rank(other))
}

/** Whether two persons have the same relation to the proposer. Quick quotes may spell a partner in another way. */
export const isRelated =
  ({ code }: MemberCard) =>
  (card: MemberCard) =>
    card.code === code || (isLiveIn(card.code) && isLiveIn(code))

/** The places of a page: whoever is known already, and an empty card for each relation that nobody has. */
export const placesFor = (empty: MemberCard[], known: MemberCard[]) =>
  empty.flatMap(card => {
    const own = known.filter(isRelated(card))
    return own.length ? own : [card]
  })

/** The same cards with an empty one after all others of its relation. */
export function withAnother(cards: MemberCard[], empty: MemberCard) {
  const next = cards.findLastIndex(isRelated(empty)) + 1
  return [...cards.slice(0, next), empty, ...cards.slice(next)]
}

/** Of several persons of one relation, only the last saved can be removed, and only the last card offers another. */
export function mark(cards: MemberCard[]) {
  for (const [i, card] of cards.entries()) {
    const later = cards.slice(i + 1).filter(isRelated(card))
    card.removeDelete = !later.some(({ detailsSaved }) => detailsSaved)
    card.showAddAnotherBtn = card.code in repeatable && !later.length
  }
}

/** A card's title among these: several of a relation are numbered. A saved card that is left alone keeps its own. */
export function titleAmong(cards: MemberCard[], card: MemberCard): string {
  const alike = cards.filter(isRelated(card))
  const relation = repeatable[card.code]
  if (!relation || (alike.length === 1 && card.detailsSaved)) return card.title
  const place = alike.indexOf(card)
  if (place) return `${relation.title}${place + 1}`
  return alike.length > 1 ? relation.first : relation.title
}
