import { isDateValid } from '../../core/dates'
import { refusalOf } from '../../core/refusals'
import type { Refusal } from '../../ui/ui'
import type { NomineeForm } from '../proposal/nominee'

/** Only advice: a minor can be the nominee, with an appointee. */
export const MINOR = 'Selected nominee is a minor. Please select a nominee above 18 years of age'

const INVALID_DATE = 'Please enter valid nominee DOB'

export const parents: readonly string[] = ['Mother', 'Father']

interface Rules {
  now: Date
  /** Relations that only an adult can have. */
  adultOnly?: readonly string[]
  /** The title of the person whose nominee it is. */
  whose?: string
  /** How the product tells a minor; absent: by the calendar. */
  classOf?: typeof isDateValid
}

/** Why a nominee is refused, in the order in which the agent is told. An appointee acts for a minor. */
export function nomineeRefusal(
  form: NomineeForm,
  { now, adultOnly = parents, whose = 'Self', classOf = isDateValid }: Rules,
): Refusal | undefined {
  const { nomineeRelation, nomineeName, nomineeDate, appointeeName, appointeeRelation, appointeeAge } = form
  const age = classOf(nomineeDate, now)
  const isMinor = age === '1'
  const refusal = refusalOf(
    [
      [!nomineeRelation, 'Please enter relation with nominee', 'nomineeRelation'],
      [!nomineeName.trim(), 'Please enter nominee name', 'nomineeName'],
      [!nomineeDate, 'Please enter nominee DOB', 'nomineeDate'],
      [nomineeDate.length < 10 || age === '2', INVALID_DATE, 'nomineeDate'],
      [isMinor && adultOnly.includes(nomineeRelation), INVALID_DATE, 'nomineeDate'],
      [isMinor && !appointeeName.trim(), 'Please enter appointee name', 'appointeeName'],
      [isMinor && appointeeAge === '', 'Please enter appointee DOB', 'appointeeAge'],
      [
        isMinor && appointeeAge && isDateValid(appointeeAge, now) === '2',
        'Please enter valid appointee DOB',
        'appointeeAge',
      ],
      [isMinor && !appointeeRelation, 'Please enter appointee relation', 'appointeeRelation'],
    ],
    form,
  )
  return refusal && { ...refusal, toast: `${refusal.toast} against ${whose}` }
}
