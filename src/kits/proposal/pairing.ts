/** A priced person's relation, which some products name otherwise. */
interface Priced {
  Relation?: string
  InsuredRelation?: string
}

/**
 * The card of each priced person: the one at its place, else the next unused one of its relation.
 * Undefined where somebody has none, so that nobody is ever dropped silently.
 */
export function pairCards<Card extends { code: string }>(
  priced: Priced | Priced[],
  members: Card[],
): Card[] | undefined {
  // A person priced alone has the only card, whatever its relation is called.
  if (!Array.isArray(priced) && members.length === 1) return members
  const unused = new Set(members)
  const cards = [priced].flat().map(({ Relation, InsuredRelation }, i) => {
    const relation = (Relation ?? InsuredRelation)?.toUpperCase()
    const fits = (card: Card | undefined) =>
      !!card && unused.has(card) && card.code.toUpperCase() === relation
    const card = fits(members[i]) ? members[i] : members.find(fits)
    if (card) unused.delete(card)
    return card
  })
  return cards.every(card => card !== undefined) ? cards : undefined
}
