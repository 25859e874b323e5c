import { adultPast, childOfHighSum, oldestChild, under18 } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import { datesUpTo55 } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { genderFlags, habitsOf } from '../../kits/member-entry/form'
import { isChild } from '../../kits/member-entry/members'
import { isInLaw } from '../../kits/member-entry/relatives'
import { thirdPlanRefusal } from '../../kits/member-entry/SumsPage'
import { lunor } from './product'
import { lunorProposal } from './proposal'

/** Relatives who are offered every age band. */
const isElder = (code: string) =>
  isInLaw(code) || ['FATH', 'MOTH', 'GRAND FATHER', 'GRAND MOTHER'].includes(code)

/** How many persons can share a sum of up to ten lakhs. */
export const LARGEST_FAMILY = 5

/** The age band from 56 to 60. */
const BEFORE_RETIREMENT = 'ag009'

const common = {
  ...lunor,
  relations: ({ data }, individual) => data?.Masters[individual ? 'Members_HU_IND' : 'Members_HU'],
  card: { showFamilyMemberOnScreen: true, memberSelectedOnAddmember: true },
  tap: [check.selfFirst, check.partnerFirst(check.ALONE), check.noSpouse],
} satisfies Partial<MemberEntryDefinition>

export const lunorMembers: MemberEntryDefinition = {
  ...common,
  /** The app does not sell the highest plan on individual policies. */
  sumRefusal: (option, { individual }) => (individual ? thirdPlanRefusal(option) : undefined),
  ages: [adultPast(55), childOfHighSum(25, 2.5e6), under18],
  dates: datesUpTo55,
  bmi: usualBmi,
  asks: ['tobacco', 'nationality'],
  answers: form => ({ ...habitsOf(form), proposerNationality: form.proposerNationality }),
  save: check.birthChecks,
  proceed: [
    check.nobody,
    check.eachSum,
    check.ageList,
    check.network,
    check.twoOrMarried,
    check.indian,
    check.partner(check.ALONE),
    check.chooseSum,
    check.maxMembers({ individual: 7, floater: LARGEST_FAMILY }),
  ],
  next: 'BuyLunorPageResultPage',
}

export const lunorQuickQuote: MemberEntryDefinition = {
  ...common,
  tap: [check.selfFirst, check.spouseFirst(check.ALONE), check.noSpouse],
  sumRefusal: ({ suminsured }, { individual, membersInsured: [self] }) =>
    !individual && self?.age === BEFORE_RETIREMENT && suminsured >= 1e6
      ? 'This sum insured is not applicable. Kindly re-select the sum insured.'
      : undefined,
  bands({ data }, person) {
    const Age_HU = data?.Masters.Age_HU ?? []
    if (isElder(person.code)) return Age_HU
    const limit = isChild(person.code) ? oldestChild(person) : 60
    return Age_HU.filter(({ min }) => min <= limit)
  },
  asks: ['tobacco', 'gender'],
  thirdGender: lunorProposal.thirdGender,
  answers: form => ({ ...habitsOf(form), ...genderFlags(form.gender) }),
  save: check.bandChecks,
  proceed: [
    check.eachSum,
    check.two,
    check.nobody,
    check.spouse(check.ALONE),
    check.chooseAmount,
    check.maxMembers({ floater: LARGEST_FAMILY }),
    check.bandList,
  ],
  next: 'QuickQuoteResultLunorPage',
}
