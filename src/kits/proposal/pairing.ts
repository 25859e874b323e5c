/**
 * The card of each priced person: the one at its place, else the next unused one of its relation.
 * Undefined where somebody has none, so that nobody is ever dropped silently.
 */
export function pairCards<Card extends { code: string }>(
  priced: { Relation: string }[],
  members: Card[],
): Card[] | undefined {
  const unused = new Set(members)
  const cards = priced.map(({ Relation }, i) => {
    const fits = (card: Card | undefined) =>
      !!card && unused.has(card) && card.code.toUpperCase() === Relation.toUpperCase()
    const card = fits(members[i]) ? members[i] : members.find(fits)
    if (card) unused.delete(card)
    return card
  })
  return cards.every(card => card !== undefined) ? cards : undefined
}
