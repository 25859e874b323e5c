import { type DateClass, isDateValid } from '../../core/dates'
import type { NomineeForm } from '../proposal/nominee'

interface Judged {
  form: NomineeForm
  /** "1": a minor, for whom an appointee acts. */
  age: DateClass
  /** Relations that only an adult can have. */
  adultOnly: readonly string[]
}

/** Why a nominee is refused, in the order in which the agent is told. */
const checks = {
  relation: [({ form }) => !form.nomineeRelation, 'Please enter relation with nominee'],
  name: [({ form }) => !form.nomineeName.trim(), 'Please enter nominee name'],
  date: [({ form }) => !form.nomineeDate, 'Please enter nominee DOB'],
  dateLength: [({ form }) => form.nomineeDate.length < 10, 'Please enter valid nominee DOB'],
  dateValid: [({ age }) => age === '2', 'Please enter valid nominee DOB'],
  adultOnly: [
    ({ form, age, adultOnly }) => age === '1' && adultOnly.includes(form.nomineeRelation),
    'Please enter valid nominee DOB',
  ],
  appointeeName: [
    ({ form, age }) => age === '1' && !form.appointeeName.trim(),
    'Please enter appointee name',
  ],
  appointeeRelation: [
    ({ form, age }) => age === '1' && !form.appointeeRelation,
    'Please enter appointee relation',
  ],
} satisfies Record<string, [fails: (judged: Judged) => boolean, toast: string]>

export type CheckName = keyof typeof checks
const allChecks = Object.keys(checks) as CheckName[]

export const parents: readonly string[] = ['Mother', 'Father']

interface Rules {
  now: Date
  /** The checks that count; absent: all. */
  names?: readonly CheckName[]
  adultOnly?: readonly string[]
  /** The title of the person whose nominee it is. */
  whose?: string
}

/** The toast of the first check that fails. */
export function nomineeRefusal(
  form: NomineeForm,
  { now, names = allChecks, adultOnly = parents, whose = 'Self' }: Rules,
) {
  const age = isDateValid(form.nomineeDate, now)
  const failing = names.find(name => checks[name][0]({ form, age, adultOnly }))
  return failing && `${checks[failing][1]} against ${whose}`
}
