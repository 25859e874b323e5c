import { isInsured, type MemberCard } from '../../core/members'
import type { EarlyAnswers } from '../quoting/buyer'

/** What a price depends on, beside sums and covers. An enquiry tells more, such as what the registry says. */
const usual: (keyof MemberCard)[] = ['code', 'age', 'Height', 'Weight', 'smoking', 'tobbacco', 'Tobacco']

/** For whom a quotation is priced, as text. The proposer's page names the home, whatever the product. */
export function questionOf(
  { asksEarly, asksDetailsLate, pricedByHome }: EarlyAnswers,
  members: MemberCard[],
  home = pricedByHome && members[0].pincode,
): string {
  const persons = members
    .filter(isInsured)
    .map(card => [...(asksDetailsLate ? [] : usual), ...(asksEarly?.(card) ?? [])].map(name => card[name]))
  return JSON.stringify([persons, home || ''])
}
