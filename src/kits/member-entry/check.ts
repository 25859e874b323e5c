import type { MemberCard } from '../../core/members'
import type { Refusal } from '../../ui/ui'
import type { MemberForm } from './form'
import type { MemberFormPage } from './MemberFormPage'

/**
 * Why the page does not go on, and which field is to blame; an empty text where something else tells. The
 * card is the one in hand.
 */
export type Check = (page: MemberFormPage, card: MemberCard) => string | Refusal | undefined

export const when = (fails: unknown, toast: string) => (fails ? toast : undefined)

/** What is wrong in a field of the open sheet. */
export const wrong = (fails: unknown, toast: string, field: keyof MemberForm) =>
  fails ? { toast, field } : undefined
