import { type DateClass, isDateValid } from '../../core/dates'
import { refusalOf } from '../../core/refusals'
import type { Refusal } from '../../ui/ui'
import type { NomineeForm } from '../proposal/nominee'

interface Judged {
  form: NomineeForm
  /** "1": a minor, for whom an appointee acts. */
  age: DateClass
  now: Date
  /** Relations that only an adult can have. */
  adultOnly: readonly string[]
}

type Check = [field: keyof NomineeForm, fails: (judged: Judged) => boolean, toast: string]

const isInvalid = 'Please enter valid nominee DOB'

/** Why a nominee is refused, in the order in which the agent is told. */
const checks: Check[] = [
  ['nomineeRelation', ({ form }) => !form.nomineeRelation, 'Please enter relation with nominee'],
  ['nomineeName', ({ form }) => !form.nomineeName.trim(), 'Please enter nominee name'],
  ['nomineeDate', ({ form }) => !form.nomineeDate, 'Please enter nominee DOB'],
  ['nomineeDate', ({ form, age }) => form.nomineeDate.length < 10 || age === '2', isInvalid],
  [
    'nomineeDate',
    ({ form, age, adultOnly }) => age === '1' && adultOnly.includes(form.nomineeRelation),
    isInvalid,
  ],
  [
    'appointeeName',
    ({ form, age }) => age === '1' && !form.appointeeName.trim(),
    'Please enter appointee name',
  ],
  ['appointeeAge', ({ form, age }) => age === '1' && form.appointeeAge === '', 'Please enter appointee DOB'],
  [
    'appointeeAge',
    ({ form: { appointeeAge }, age, now }) =>
      age === '1' && !!appointeeAge && isDateValid(appointeeAge, now) === '2',
    'Please enter valid appointee DOB',
  ],
  [
    'appointeeRelation',
    ({ form, age }) => age === '1' && !form.appointeeRelation,
    'Please enter appointee relation',
  ],
]

/** An advice alone: an appointee can act for a minor. */
export const MINOR = 'Selected nominee is a minor. Please select a nominee above 18 years of age'

export const parents: readonly string[] = ['Mother', 'Father']

interface Rules {
  now: Date
  adultOnly?: readonly string[]
  /** The title of the person whose nominee it is. */
  whose?: string
  /** How the product tells a minor; absent: by the calendar. */
  classOf?: typeof isDateValid
}

/** The first check that fails, with whatever else is missing. */
export function nomineeRefusal(
  form: NomineeForm,
  { now, adultOnly = parents, whose = 'Self', classOf = isDateValid }: Rules,
): Refusal | undefined {
  const age = classOf(form.nomineeDate, now)
  const judged = { form, age, now, adultOnly }
  return refusalOf(
    checks.map(([field, fails, toast]) => [fails(judged), `${toast} against ${whose}`, field]),
    form,
  )
}
