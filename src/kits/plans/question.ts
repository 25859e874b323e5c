import { isInsured, type MemberCard } from '../../core/members'
import type { EarlyAnswers } from '../quoting/buyer'

/** What a price depends on, beside sums and covers. Enquiries cannot be compared: they also hold KYC numbers. */
const usual: (keyof MemberCard)[] = ['code', 'age', 'Height', 'Weight', 'smoking', 'tobbacco', 'Tobacco']

/** For whom a quotation is priced, as text to compare. The proposer page adds the home for every product. */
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
