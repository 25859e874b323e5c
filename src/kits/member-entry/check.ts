import type { MemberCard } from '../../core/members'
import { asRefusal } from '../../core/refusals'
import type { Refusal } from '../../ui/ui'
import type { MemberForm } from './form'
import type { MemberFormPage } from './MemberFormPage'

/**
 * Why the page does not go on, with the field to blame where that is not plain. An empty text stops it without a
 * toast: something else has told the agent. The card is that of the person in question.
 */
export type Check = (page: MemberFormPage, card: MemberCard) => string | Refusal | undefined

/** A check that needs the persons alone: later pages use it, too. */
export type PersonsCheck = (
  page: Pick<MemberFormPage, 'membersInsured' | 'membersShow'> & { individual?: boolean },
  card: MemberCard,
) => ReturnType<Check>

/** Why these persons are not insured together, also where an answer is corrected on a later page. */
export function personsRefusal(members: MemberCard[], checks: PersonsCheck[]): string | undefined {
  const page = { membersInsured: members, membersShow: members }
  const refusal = checks.flatMap(check => members.map(card => check(page, card))).find(Boolean)
  return refusal && asRefusal(refusal).toast
}

export const when = (fails: unknown, toast: string) => (fails ? toast : undefined)

/** What is wrong in a field of the open sheet. */
export const wrong = (fails: unknown, toast: string, field: keyof MemberForm): Refusal | undefined =>
  fails ? { toast, field } : undefined

/** What is wrong with persons: it stands on the card of the first, and marks the others. */
export const about = (fails: unknown, toast: string, persons: MemberCard[]): Refusal | undefined => {
  const [field, ...others] = persons.map(({ title }) => title)
  return fails ? { toast, field, others } : undefined
}
