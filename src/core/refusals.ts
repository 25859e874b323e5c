import type { Refusal } from '../ui/ui'

export const asRefusal = (said: string | Refusal): Refusal =>
  typeof said === 'string' ? { toast: said } : said

/** What must not be, what is said of it, and at which control. */
export type Fault = [holds: unknown, toast: string, field?: string]

/** What is said of a form: its first fault. Every other control that is still empty is marked with it. */
export function refusalOf(faults: Fault[], form: object = {}): Refusal | undefined {
  const [first, ...others] = faults.flatMap(([holds, toast, field]) => (holds ? { toast, field } : []))
  const isEmpty = (field = '') => !form[field as keyof typeof form]
  return first && { ...first, others: others.flatMap(({ field }) => (field && isEmpty(field) ? field : [])) }
}
