import type { Refusal } from '../ui/ui'

export const asRefusal = (said: string | Refusal): Refusal =>
  typeof said === 'string' ? { toast: said } : said

/** A fault that a form may have: whether it has it, what the user is told, and the control to blame. */
export type Fault = [holds: unknown, toast: string, field?: string]

/** The refusal of a form: its first fault is told, and all other controls that lack an entry are marked. */
export function refusalOf(faults: Fault[], form: object = {}): Refusal | undefined {
  const [first, ...others] = faults.flatMap(([holds, toast, field]) => (holds ? { toast, field } : []))
  const isEmpty = (field = '') => !form[field as keyof typeof form]
  return first && { ...first, others: others.flatMap(({ field }) => (field && isEmpty(field) ? field : [])) }
}
