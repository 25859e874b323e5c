import { merrowTables } from '../../app/merrow-tables'
import { isLiveIn, isYes } from '../../core/members'
import { statusesOf } from '../../core/people'
import {
  type AgeRule,
  adultPast,
  childPast,
  maxLacs,
  newborn,
  oldestChild,
  ownChildGap,
  under18,
} from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import { datesUpTo55 } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { genderFlags } from '../../kits/member-entry/form'
import { isChild } from '../../kits/member-entry/members'
import { nearSelf, thirdPlanRefusal } from '../../kits/member-entry/SumsPage'
import { merrowFamily, sizeRefusal } from './limits'
import { merrow } from './product'

const notTooMany: check.Check = ({ membersInsured, individual }) => sizeRefusal(membersInsured, individual)

/** People from 56 to 59 can have five lakhs for themselves, or ten as a family. */
const ownSum: AgeRule = applicant => (applicant.individual ? maxLacs(5)(applicant) : undefined)
const familySum: AgeRule = applicant => (applicant.individual ? undefined : maxLacs(10)(applicant))

const enteredAges = [adultPast(60), ownSum, ownChildGap, childPast(25), under18, newborn]
/** These limit a family's sum, too. They are checked after the entry, during which that sum may still change. */
export const merrowAges = [...enteredAges, familySum]

export const merrowEntry: MemberEntryDefinition = {
  ...merrow,
  relations: ({ data }, individual) => data?.Masters[individual ? 'Members_MRW_IND' : 'Members_MRW'],
  /** The app does not sell the highest plan to families. */
  sumRefusal: (option, { individual }) => (individual ? undefined : thirdPlanRefusal(option)),
  ages: enteredAges,
  dates: datesUpTo55,
  bmi: usualBmi,
  asks: ['tobacco', 'nationality'],
  /** Either habit counts as both; the texts tell them apart. */
  answers({ memberSmokes, memberTobbacco, proposerNationality }) {
    const habit = memberSmokes || memberTobbacco ? 'Y' : 'N'
    const memberTobacco = memberTobbacco ? 'Tobacco consumer' : ''
    return { smoking: habit, Tobacco: habit, memberTobacco, proposerNationality }
  },
  /** A quick quote has other names for tobacco and for the partner. */
  entered: ({ smoking, smokingText, tobbacco, memberTobacco, maritalStatus }) => ({
    memberSmokes: isYes(smoking) && !!smokingText,
    memberTobbacco: isYes(tobbacco) || !!memberTobacco,
    marriedStatus: isLiveIn(maritalStatus) ? 'Live-In Partner' : maritalStatus,
  }),
  tap: [check.selfFirst, check.partnerFirst(check.ALONE), check.noSpouse],
  save: check.birthChecks,
  proceed: [
    check.nobody,
    check.eachSum,
    check.ageListBy(merrowAges),
    check.network,
    check.twoOrMarried,
    check.indian,
    check.partner(check.ALONE),
    check.chooseSum,
    notTooMany,
    check.tierOf(merrowFamily),
  ],
  next: 'BuyMerrowPremiumResultPage',
}

/** Quick quotes have tables of their own. */
export const merrowOffline = {
  ...merrow,
  plans: app => merrowTables(app)?.Masters.PlanType_MRW,
  instalments: app => merrowTables(app)?.Masters.Installments_MRW,
} satisfies Partial<MemberEntryDefinition>

export const merrowQuickQuote: MemberEntryDefinition = {
  ...merrowOffline,
  statuses: statusesOf('Live-in Relationship'),
  relations: (app, individual, unselected) =>
    unselected === undefined
      ? merrowTables(app)?.Masters.Members_MRW
      : merrowEntry.relations(app, individual),
  choices: nearSelf,
  bands(app, person) {
    const bands = merrowTables(app)?.Masters.Age_MRW ?? []
    return isChild(person.code) ? bands.filter(({ min }) => min <= oldestChild(person)) : bands
  },
  asks: ['tobacco', 'gender'],
  thirdGender: 'Third Gender',
  answers: ({ memberTobbacco, gender }) => ({
    tobbacco: memberTobbacco ? 'Y' : 'N',
    tobbaccoText: memberTobbacco ? 'Tobacco consumer' : '',
    ...genderFlags(gender),
  }),
  tap: [check.selfFirst, check.spouseFirst(check.ALONE), check.noSpouse],
  save: check.bandChecks,
  proceed: [
    check.eachSum,
    check.twoOrMarried,
    check.nobody,
    check.spouse(check.ALONE),
    check.chooseAmount,
    notTooMany,
    check.bandList,
  ],
  next: 'QuickQuoteHealthMerrowResultPage',
}
