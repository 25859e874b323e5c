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
export const isPartner = (code: string) => code === 'SPOU' || isLiveIn(code)
export const anotherText = (code: string) => ` You can now take policy for another ${repeatable[code].noun}.`

/** The cards as they are stored give a grown-up's picture to every child but sons and daughters. */
export const pictureOf = ({ title, imgUrl }: MemberCard) =>
  /child/i.test(title) ? 'assets/imgs/son.png' : imgUrl

/** An empty card for each relation, with what a product starts them with. */
export const memberCards = (relations: MasterRow[], start: Partial<MemberCard>): MemberCard[] =>
  marked(
    membersArrayFunction(relations).map(card => ({
      ...card,
      popupType: repeatable[card.code] ? '2' : '1',
      showDependent: isChild(card.code),
      ...start,
    })),
  )

/** The saved cards: the proposer, the partner, then the others as they stand on the page. */
export function insured(cards: MemberCard[]): MemberCard[] {
  const rank = ({ code }: MemberCard) => (code === 'SELF' ? 0 : isPartner(code) ? 1 : 2)
  return cards.filter(({ detailsSaved }) => detailsSaved).sort((a, b) => rank(a) - rank(b))
}

/** The cards with one more of this card's relation, after the last of them. */
export function withAnother(
  cards: MemberCard[],
  { code }: MemberCard,
  start: Partial<MemberCard>,
): MemberCard[] {
  const relation = cards.filter(card => card.code === code)
  const next = cards.indexOf(relation[relation.length - 1]) + 1
  const { title, first } = repeatable[code]
  relation[0].title = first
  const another = { ...emptied(relation[0], start), title: `${title}${relation.length + 1}` }
  return marked([...cards.slice(0, next), another, ...cards.slice(next)])
}

/** The cards with one for everybody who was quoted. */
export const withQuoted = (cards: MemberCard[], quoted: MemberCard[], start: Partial<MemberCard>) =>
  quoted.reduce((shown, { code }, i) => {
    const isRelated = (card: MemberCard) => card.code === code
    const relation = shown.filter(isRelated)
    const { length: needed } = quoted.slice(0, i + 1).filter(isRelated)
    return relation.length && relation.length < needed ? withAnother(shown, relation[0], start) : shown
  }, cards)

/** The cards once a member is not insured any more. Most products insure nobody without the proposer. */
export function without(
  cards: MemberCard[],
  member: MemberCard,
  start: Partial<MemberCard>,
  selfOptional = false,
): MemberCard[] {
  if (member.code === 'SELF' && !selfOptional) return marked(cards.map(card => emptied(card, start)))
  const position = cards.indexOf(member)
  const isRelated = ({ code }: MemberCard) => code === member.code
  const isLeft = insured(cards.slice(0, position)).some(isRelated)
  return marked([
    ...cards.slice(0, position),
    ...(isLeft ? [] : [emptied(member, start)]),
    ...cards.slice(position + 1).filter(card => !isRelated(card)),
  ])
}

/** Of several of a relation, only the newest can be removed, and only the last offers another. */
export function marked(cards: MemberCard[]): MemberCard[] {
  cards.forEach((card, i) => {
    const later = cards.slice(i + 1).filter(({ code }) => code === card.code)
    card.removeDelete = !insured(later).length
    card.showAddAnotherBtn = card.code in repeatable && !later.length
  })
  return cards
}

/** Nothing of a former person stays behind for the next. */
function emptied(card: MemberCard, start: Partial<MemberCard>): MemberCard {
  const { popupType, showDependent, imgUrl, showFamilyMemberOnScreen, memberSelectedOnAddmember } = card
  return {
    ...membersArrayFunction([card])[0],
    ...start,
    popupType,
    showDependent,
    imgUrl,
    showFamilyMemberOnScreen,
    memberSelectedOnAddmember,
  }
}
