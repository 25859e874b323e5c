import { now } from '../../core/clock'
import { invalidDob } from '../../core/dates'
import { mayBeMinor } from './ages'
import { buildOf, UNFIT } from './bmi'
import { type Check, wrong } from './check'
import { heightOf } from './height'
import { asksOccupation, earns } from './occupation'

const noAge: Check = ({ form }) => wrong(!form.memberAge, "Please select member's age.", 'memberAge')

const badDate: Check = ({ form }) =>
  wrong(form.memberAge.length < 10, "Please select valid member's age.", 'memberAge') ??
  wrong(invalidDob(form.memberAge, now()), 'Please enter valid Date of Birth.', 'memberAge')

const badHeight: Check = ({ form }) =>
  wrong(!form.enteredHeight, 'Please select height to proceed.', 'enteredHeight') ??
  wrong(!heightOf(form.enteredHeight), 'Please enter valid height', 'enteredHeight')

const noWeight: Check = ({ form }) => wrong(!form.personWt, 'Please enter weight to proceed', 'personWt')

const badWeight: Check = ({ form, definition: { weights: [least, most] = [2, 120] } }) =>
  wrong(
    !(Number(form.personWt) >= least && Number(form.personWt) <= most),
    'Please enter valid Weight',
    'personWt',
  )

const noStatus: Check = ({ form }, { code }) =>
  wrong(code === 'SELF' && !form.marriedStatus, 'Please select marital status', 'marriedStatus')

const noSum: Check = (page, { code }) =>
  wrong(
    page.sums === 'own' && !page.choices(code).some(({ sicode }) => sicode === page.form.slide),
    'Please select insurance amount.',
    'slide',
  )

/** The sum may have changed since the age was entered. */
const badAge: Check = page => {
  const toast = page.ageRefusal()
  return wrong(toast, toast ?? '', 'memberAge')
}

export const badBuild: Check = ({ form, years, definition: { bmi } }) =>
  wrong(bmi && !buildOf(bmi, form, years), UNFIT, 'personWt')

const noGender: Check = ({ form, definition: { asks } }) =>
  wrong(asks?.includes('gender') && !form.gender, 'Please select gender', 'gender')

const noOccupation: Check = ({ form, definition: { asks } }, { code }) => {
  const { occupationCode, annualIncome } = form
  if (!asks?.includes('occupation') || !asksOccupation(code)) return undefined
  return (
    wrong(!occupationCode, 'Please select occupation.', 'occupationCode') ??
    wrong(code === 'SELF' && !earns(occupationCode), 'Invalid occupation for Self.', 'occupationCode') ??
    wrong(earns(occupationCode) && !Number(annualIncome), 'Please enter annual income.', 'annualIncome')
  )
}

export const tooYoung: Check = ({ years }, { code }) =>
  wrong(!mayBeMinor(code) && years < 18, 'You cannot select age below 17 years.', 'memberAge')

const noBand: Check = ({ form, bands }) =>
  wrong(!bands.some(({ ageCode }) => ageCode === form.memberAge), "Please select member's age.", 'memberAge')

export const dateChecks = [noAge, badDate]
export const detailChecks = [
  badHeight,
  noWeight,
  noStatus,
  badWeight,
  noSum,
  noGender,
  noOccupation,
  badAge,
  badBuild,
]
export const birthChecks = [...dateChecks, ...detailChecks]
export const bandChecks = [noSum, noBand, noStatus, noGender]
