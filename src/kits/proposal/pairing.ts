import { listOf } from '../../core/answer'
import { isInsured, type MemberCard } from '../../core/members'

/** What a priced person is known by. Some products name the relation otherwise. */
interface Priced {
  MemberId?: string | number | null
  Relation?: string
  InsuredRelation?: string
}

/**
 * The card of each priced person: one of the same relation, by its number, else by its place, else the next unused
 * one. Undefined where somebody has none, so that nobody is ever dropped silently.
 */
export function pairCards<Card extends Pick<MemberCard, 'code' | 'isSelected' | 'SumInsured'>>(
  priced: Priced | Priced[],
  members: Card[],
): Card[] | undefined {
  // A person priced alone has the only card, whatever its relation is called.
  if (!Array.isArray(priced) && members.length === 1) return members
  const rows = listOf(priced)
  const numbers = rows.map(({ MemberId }) => Number(MemberId)).sort((one, other) => one - other)
  const insured = members.filter(isInsured)
  const unused = new Set(members)
  const cards = rows.map(({ MemberId, Relation, InsuredRelation }, i) => {
    const relation = (Relation ?? InsuredRelation)?.toUpperCase()
    const numbered = insured[numbers.indexOf(Number(MemberId))]
    const card = [numbered, members[i], ...members].find(
      card => card && unused.has(card) && card.code.toUpperCase() === relation,
    )
    if (card) unused.delete(card)
    return card
  })
  return cards.every(card => card !== undefined) ? cards : undefined
}
