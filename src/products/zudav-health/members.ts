import { isYes } from '../../core/members'
import {
  type AgeRule,
  childOfHighSum,
  isPast,
  maxLacs,
  sumTooHigh,
  tooOld,
  under18,
} from '../../kits/member-entry/ages'
import * as check from '../../kits/member-entry/checks'
import { datesUpTo55 } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { genderFlags, tobaccoOf } from '../../kits/member-entry/form'
import { isChild } from '../../kits/member-entry/members'
import { zudav } from './product'

const FOUR_LAKHS = 4e5

/** Up to four lakhs, people of 60 can be insured too. */
const from60: AgeRule = ({ birth, now, option }) =>
  isPast(birth, 60, now) ? tooOld((option?.suminsured ?? 0) > FOUR_LAKHS ? 55 : 60) : undefined

const common = {
  ...zudav,
  card: { AccidentalDeath: '' },
  tap: [check.selfFirst, check.spouseFirst(check.ALONE), check.noSpouse],
} satisfies Partial<MemberEntryDefinition>

export const zudavMembers: MemberEntryDefinition = {
  ...common,
  relations: ({ data }, individual, unselected) =>
    data?.Masters[individual ? 'Members_YRV_IND' : unselected ? 'Members_YRV' : 'Members_HU'],
  ages: [maxLacs(4), from60, childOfHighSum(25, 2.5e6), under18],
  dates: datesUpTo55,
  bmi: {
    ages: [16, 50],
    lowest: 18,
    loadings: [
      [32, 0],
      [34, 10],
      [36, 15],
    ],
    wholeCentimetres: true,
  },
  asks: ['tobacco', 'nationality'],
  /** Either habit counts as both; the texts tell them apart. */
  answers({ memberSmokes, memberTobbacco, proposerNationality }) {
    const habit = memberSmokes || memberTobbacco ? 'Y' : 'N'
    const tobbaccoText = memberTobbacco ? 'Tobbacco consumer' : ''
    return { smoking: habit, tobbacco: habit, tobbaccoText, proposerNationality }
  },
  entered: ({ smoking, smokingText, tobbacco, tobbaccoText }) => ({
    // The review writes texts for those without a habit too.
    memberSmokes: isYes(smoking) && !!smokingText,
    memberTobbacco: isYes(tobbacco) && !!tobbaccoText,
  }),
  save: check.birthChecks,
  proceed: [
    check.network,
    check.nobody,
    check.twoOrMarried,
    check.indian,
    check.partner(check.ALONE),
    check.selfAge,
    check.ageList,
    check.chooseSum,
  ],
  next: 'BuyYrvCoverPage',
}

/** A family's proposer from 56 on gets the lowest sum only. */
const lowestSum: check.Check = page =>
  check.when(
    !page.individual &&
      (page.membersInsured[0].min ?? 0) > 55 &&
      (page.optionOf(page.familySlide)?.suminsured ?? 0) > FOUR_LAKHS,
    sumTooHigh(4),
  )

export const zudavQuickQuote: MemberEntryDefinition = {
  ...common,
  relations: ({ data }, individual) => data?.Masters[individual ? 'Members_YRV_IND' : 'Members_YRV'],
  bands({ data }, { code }) {
    const [from, to] = isChild(code) ? [0, 25] : [18, 60]
    return (data?.Masters.Age_YRV ?? []).filter(({ min }) => min >= from && min <= to)
  },
  asks: ['tobacco', 'gender'],
  thirdGender: 'Third Gender',
  answers: form => ({ ...tobaccoOf(form), ...genderFlags(form.gender) }),
  save: check.bandChecks,
  proceed: [check.nobody, check.twoOrMarried, check.spouse(check.ALONE), check.chooseAmount, lowestSum],
  next: 'QuickQuoteCoverYrvPage',
}
