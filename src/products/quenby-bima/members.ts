import { statusesOf } from '../../core/people'
import { type AgeRule, from, maxLacs } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { sharedPlan } from '../../kits/member-entry/shared-plan'
import { quenby } from './product'

const youngest: Record<string, number> = { SELF: 60, SPOU: 18 }

const oldEnough: AgeRule = ({ code, years }) =>
  years < youngest[code]
    ? `Insured person's age is below ${youngest[code]} years. We apologise that you cannot purchase on the app . Kindly contact our nearest branch office.`
    : undefined

/** For typed dates. One from the calendar was checked when it was picked. */
const seniorsFirst: check.Check = ({ years }, { code }) =>
  check.wrong(
    code === 'SELF' && years < youngest.SELF,
    'A Health Insurance plan designed purely for senior citizens aged 60yrs and above with lifelong renewability.',
    'memberAge',
  )

const common = {
  ...quenby,
  relations: ({ data }) => data?.Masters.Members.filter(({ code }) => code in youngest),
  typeOf: ({ length }) => (length > 1 ? quenby.policyTypes.floater : quenby.policyTypes.individual),
  partnerLeaves: true,
} satisfies Partial<MemberEntryDefinition>

export const quenbyMembers: MemberEntryDefinition = {
  ...common,
  ages: [oldEnough],
  dates: ({ now }) => ({ start: new Date(1950, 0, 1), earliest: new Date(1900, 1, 1), latest: now }),
  bmi: { ...usualBmi, ages: [60, 120], lowest: 18 },
  weights: [1, 999],
  answers: ({ memberSmokes, marriedStatus }) => ({
    smokingText: memberSmokes ? 'Smoking' : 'Non-Smoker',
    showMarried: marriedStatus === 'Married',
    ProposerDetailsDivShow: true,
  }),
  tap: [check.selfBefore('other member'), check.noSpouseAsChosen],
  save: [...check.dateChecks, seniorsFirst, ...check.detailChecks],
  proceed: [check.network, check.nobody, check.spouse(), check.chooseSum],
  next: 'QbBuyPageResultPage',
}

export const quenbyQuickQuote: MemberEntryDefinition = {
  ...common,
  bands: ({ data }) =>
    (data?.Age_QB ?? []).map(({ AgeCode, ageTitle }) => {
      const [min, max = 120] = (ageTitle.match(/\d+/g) ?? []).map(Number)
      return { ageCode: AgeCode, title: ageTitle, min, max }
    }),
  tap: [check.selfBefore('spouse'), check.noSpouseAsChosen],
  save: check.bandChecks,
  proceed: [check.nobody, check.spouse(), check.chooseSum],
  next: 'QbOfflineBuyPageResultPage',
}

const upTo5Lacs = (titles: string[]) =>
  `Maximum Sum Insured that can be offered (on app) for the insured ${titles} age is 5 Lacs. Kindly contact our nearest branch.`

/** An earlier quick quote for whole families. Its plans and premiums are those of another product. */
export const familyQuote: MemberEntryDefinition = {
  title: quenby.title,
  policyTypes: quenby.policyTypes,
  instalments: quenby.instalments,
  statuses: statusesOf(undefined, 'M'),
  ...sharedPlan(({ data }) => data?.PlanType_HOR),
  partnerLeaves: true,
  ages: [maxLacs(5), from(70)],
  bmi: { lowest: 0, loadings: [] },
  tap: [check.selfFirst, check.spouseFirst(), check.noSpouse],
  save: check.birthChecks,
  proceed: [
    check.eachSum,
    check.ageListBy(undefined, upTo5Lacs),
    check.two,
    check.nobody,
    check.spouse(),
    check.chooseSum,
  ],
  next: 'HorOfflineBuyPageResultPage',
}
