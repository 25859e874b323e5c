import { type DateClass, isDateValid } from '../../core/dates'
import type { NomineeForm } from '../proposal/nominee'

export const isParent = ({ nomineeRelation }: NomineeForm) => ['Mother', 'Father'].includes(nomineeRelation)

const INVALID_DATE = 'Please enter valid nominee DOB against Self'

/** Why a nominee is refused, in the order in which the agent is told. An appointee acts for a minor ("1"). */
const checks = {
  relation: {
    fails: form => !form.nomineeRelation,
    toast: 'Please enter relation with nominee against Self',
  },
  name: { fails: form => !form.nomineeName.trim(), toast: 'Please enter nominee name against Self' },
  date: { fails: form => !form.nomineeDate, toast: 'Please enter nominee DOB against Self' },
  dateLength: { fails: form => form.nomineeDate.length < 10, toast: INVALID_DATE },
  dateValid: { fails: (_, age) => age === '2', toast: INVALID_DATE },
  adultOnly: { fails: (form, age) => age === '1' && isParent(form), toast: INVALID_DATE },
  appointeeName: {
    fails: (form, age) => age === '1' && !form.appointeeName.trim(),
    toast: 'Please enter appointee name against Self',
  },
  appointeeRelation: {
    fails: (form, age) => age === '1' && !form.appointeeRelation,
    toast: 'Please enter appointee relation against Self',
  },
} satisfies Record<string, { fails: (form: NomineeForm, age: DateClass) => boolean; toast: string }>

export type CheckName = keyof typeof checks
const allChecks = Object.keys(checks) as CheckName[]

/** The toast of the first check that fails. */
export function nomineeRefusal(form: NomineeForm, now: Date, names: readonly CheckName[] = allChecks) {
  const age = isDateValid(form.nomineeDate, now)
  const failing = names.find(name => checks[name].fails(form, age))
  return failing && checks[failing].toast
}
