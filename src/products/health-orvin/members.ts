import dayjs from 'dayjs'
import type { App } from '../../app/app'
import type { AgeBand } from '../../core/master-data'
import { isLiveIn, type MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { above, child90, childFrom, maxLacs, merrowChildFrom, tooOld } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import { type Check, when } from '../../kits/member-entry/check'
import * as check from '../../kits/member-entry/checks'
import { usualDates } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { isChild } from '../../kits/member-entry/members'
import { sumOptions } from '../../kits/quoting/product'
import { LOWEST_SUM, orvin } from './product'

const parents = ['FATH', 'MOTH']

/** A family floater does not insure the parents. */
const relations = ({ data }: App, individual: boolean) =>
  data?.Masters.Members.filter(({ code }) => !isLiveIn(code) && (individual || !parents.includes(code)))

/** Each sum once, in the first plan that has it: the plan is chosen beside the premiums. */
function distinctSums(app: App, individual: boolean): SumInsuredOption[] {
  const options = sumOptions(app, orvin, individual)
  return options.filter(
    ({ suminsured }, i) => i === options.findIndex(option => option.suminsured === suminsured),
  )
}

/** The others share the proposer's plan, and have no more. Only children can have less than adults must. */
function upToSelf(options: SumInsuredOption[], self: MemberCard | undefined, code: string) {
  const highest = self ? options.findIndex(({ sicode }) => sicode === self.insuredCode) : options.length - 1
  return options.filter(
    ({ title, suminsured }, i) =>
      i <= highest &&
      (!self || title === options[highest].title) &&
      (isChild(code) || suminsured >= LOWEST_SUM),
  )
}

const common = {
  ...orvin,
  options: distinctSums,
  relations,
  choices: upToSelf,
  partnerLeaves: true,
  tap: [check.childLimit(3, 4), check.selfFirst, check.spouseFirst(), check.noSpouse],
} satisfies Partial<MemberEntryDefinition>

export const orvinMembers: MemberEntryDefinition = {
  ...common,
  ages: [above(50), childFrom(26), child90],
  dates(person) {
    const { earliest, ...usual } = usualDates(person)
    const lastOf25 = dayjs(person.now).subtract(26, 'year').add(1, 'day').toDate()
    return { ...usual, earliest: isChild(person.code) ? lastOf25 : earliest }
  },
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

/** Whoever may be 55 can have five lakhs at most. */
const fiveLakhsFrom55: Check = page =>
  when(
    page.membersInsured.some(({ max = 0, insuredCode }) => {
      const option = page.optionOf(page.sums === 'own' ? insuredCode : page.familySlide)
      return max >= 55 && (option?.suminsured ?? 0) > 5e5
    }),
    'Maximum Sum Insured that can be offered (on app) for the insured person’s age is 5 Lacs. Kindly contact our nearest branch.',
  )

/** The rates go by these titles. */
const titled = (band: AgeBand) => (band.title === '0-17' ? { ...band, title: '90 Days-17' } : band)

export const orvinQuickQuote: MemberEntryDefinition = {
  ...common,
  bands: ({ data }, { code }) =>
    (data?.Masters.Age ?? []).filter(({ min }) => min <= (isChild(code) ? 25 : 60)).map(titled),
  bmi: { lowest: 0, loadings: [] },
  save: [check.tooYoung, ...check.bandChecks],
  proceed: [check.eachSum, fiveLakhsFrom55, check.two, check.nobody, check.spouse(), check.chooseSum],
  next: 'HorOfflineBuyPageResultPage',
}

/** As Health Orvin was sold before: to people up to 59, each with any sum of any plan. */
export const earlierMembers: MemberEntryDefinition = {
  ...orvinMembers,
  options: orvin.options,
  choices: options => options,
  relations(app, individual) {
    const all = relations(app, true) ?? []
    return individual
      ? all
      : all.slice(
          0,
          all.findIndex(({ code }) => parents.includes(code)),
        )
  },
  ages: [maxLacs(5), ({ years }) => (years >= 60 ? tooOld(60) : undefined), merrowChildFrom(25)],
  dates: usualDates,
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
