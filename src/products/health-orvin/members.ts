import {
  above,
  child90,
  childFrom,
  from,
  maxLacs,
  merrowChildFrom,
  ofAge,
  sumTooHigh,
} from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import { datesBefore26, usualDates } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { isChild } from '../../kits/member-entry/members'
import { namedBands, parents, sharedPlan } from '../../kits/member-entry/shared-plan'
import { orvin } from './product'

const common = {
  ...orvin,
  ...sharedPlan(({ data }) => data?.PlanType_HOR),
  /** Most proposers are married. */
  entered: ({ code, maritalStatus }) =>
    code === 'SELF' && !maritalStatus ? { marriedStatus: 'Married' } : {},
  tap: [check.childLimit(3, 4), check.selfFirst, check.spouseFirst(), check.noSpouse],
} satisfies Partial<MemberEntryDefinition>

export const orvinMembers: MemberEntryDefinition = {
  ...common,
  ages: [above(50), childFrom(26), child90, ofAge],
  dates: datesBefore26,
  bmi: { ...usualBmi, lowest: 18 },
  save: check.birthChecks,
  proceed: [
    check.eachSum,
    check.ageList,
    check.network,
    check.two,
    check.nobody,
    check.spouse(),
    check.chooseSum,
  ],
  next: 'HorBuyPageResultPage',
}

/** Somebody whose age band reaches 55 can have five lakhs at most. */
const fiveLakhsFrom55: check.Check = page =>
  check.when(
    page.membersInsured.some(({ max = 0, insuredCode }) => {
      const option = page.optionOf(insuredCode)
      return max >= 55 && (option?.suminsured ?? 0) > 5e5
    }),
    sumTooHigh(5),
  )

export const orvinQuickQuote: MemberEntryDefinition = {
  ...common,
  bands: (app, { code }) => namedBands(app).filter(({ min }) => min <= (isChild(code) ? 25 : 60)),
  bmi: { lowest: 0, loadings: [] },
  save: [check.tooYoung, ...check.bandChecks],
  proceed: [check.eachSum, fiveLakhsFrom55, check.two, check.nobody, check.spouse(), check.chooseSum],
  next: 'HorOfflineBuyPageResultPage',
}

/** As Health Orvin was sold before: to people up to 59, each with any sum of any plan. */
export const earlierMembers: MemberEntryDefinition = {
  ...orvinMembers,
  options: orvin.options,
  sumText: undefined,
  choices: options => options,
  insures: undefined,
  relations(app, individual) {
    const all = common.relations(app, true) ?? []
    const end = all.findIndex(({ code }) => parents.includes(code))
    return individual || end < 0 ? all : all.slice(0, end)
  },
  ages: [maxLacs(5), from(60), merrowChildFrom(25), ofAge],
  dates: usualDates,
  bmi: { ...usualBmi, lowest: 18, wholeCentimetres: true },
  tap: [check.selfFirst, check.spouseFirst(), check.noSpouse],
  proceed: [
    check.eachSum,
    check.ageList,
    check.two,
    check.nobody,
    check.spouse(),
    check.chooseSum,
    check.tier,
  ],
}
