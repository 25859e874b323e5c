import { above, childFrom, ofAge } from '../../kits/member-entry/ages'
import { type BmiTable, usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { nearSelf } from '../../kits/member-entry/SumsPage'
import { rellow, sumsOf } from './product'
import { tablesOf } from './tables'

const notInsured = ['GRCH', 'SIB', 'GRPA']
const bmi: BmiTable = { ...usualBmi, ages: [12, 50], lowest: 18 }

const common = {
  ...rellow,
  relations: ({ data }) => data?.Masters.Members_hrw?.filter(({ code }) => !notInsured.includes(code)),
  card: { showFamilyMemberOnScreen: true, memberSelectedOnAddmember: true, BaseSubLimit: 'Standard' },
  partnerLeaves: true,
  bmi,
  asks: ['subLimits'],
  answers: ({ optSubLimitToggle }) => ({ optSubLimitToggle }),
  tap: [
    check.childLimit(4, 4),
    check.selfFirst,
    check.spouseFirst(),
    check.noSpouseAsChosen,
    check.noInLaws,
    check.noChildren,
  ],
} satisfies Partial<MemberEntryDefinition>

export const rellowMembers: MemberEntryDefinition = {
  ...common,
  ages: [above(50), childFrom(26), ofAge],
  save: check.birthChecks,
  proceed: [
    check.eachSum,
    check.ageList,
    check.inLawPairs,
    check.two,
    check.nobody,
    check.spouse(),
    check.chooseSum,
  ],
  next: 'HrwBuyPageResultPage',
}

export const rellowQuickQuote: MemberEntryDefinition = {
  ...common,
  plans: app => sumsOf(tablesOf(app)?.Suminsured_HRW),
  choices: nearSelf,
  bands: app => tablesOf(app)?.Masters.Age_HRW ?? [],
  save: [check.tooYoung, ...check.bandChecks, check.badBuild],
  proceed: [check.eachSum, check.two, check.nobody, check.spouse(), check.chooseSum],
  next: 'HrwBuyPageResultOfflinePage',
}
