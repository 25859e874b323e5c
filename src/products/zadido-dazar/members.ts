import type { MasterRow } from '../../core/master-data'
import { furtherRelatives, isClose, type MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { childOfHighSum, maxLacs, under18 } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import { datesUpTo55 } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { habitsOf, type MemberForm } from '../../kits/member-entry/form'
import { asksSmoking, isChild } from '../../kits/member-entry/members'
import { zadido } from './product'
import { tablesOf } from './tables'

/** Nobody is insured for more than the proposer, or in another plan. */
function choices(options: SumInsuredOption[], self: MemberCard | undefined) {
  if (!self) return options
  const own = options.find(({ sicode }) => sicode === self.insuredCode)
  return options.filter(({ title, suminsured }) => title === own?.title && suminsured <= own.suminsured)
}

/** The genders that follow from a relation. */
const genders: Partial<Record<string, string>> = {
  ...{ SON: 'M', FATH: 'M', 'FATHER IN LAW': 'M' },
  ...{ DAUG: 'F', MOTH: 'F', 'MOTHER IN LAW': 'F' },
}

/** The gender sets the premium: it is never guessed. */
const entered = ({ code, Gender }: MemberCard): Partial<MemberForm> => ({
  gender: { M: 'male', F: 'female' }[Gender || genders[code] || ''] ?? '',
})

function answers(form: MemberForm): Partial<MemberCard> {
  const Gender = form.gender === 'female' ? 'F' : 'M'
  return {
    ...habitsOf(form),
    Gender,
    InsuredGender: Gender,
    genderText: Gender === 'F' ? 'Female' : 'Male',
    proposerNationality: form.proposerNationality,
  }
}

const isAccepted = ({ code }: MasterRow) =>
  isClose(code) || [...furtherRelatives, 'MOTHER IN LAW', 'FATHER IN LAW'].includes(code)

const common = {
  ...zadido,
  relations: ({ data }, individual) =>
    data?.Masters[individual ? 'Members_YRV' : 'Members_HU']?.filter(isAccepted),
  card: {
    showFamilyMemberOnScreen: true,
    memberSelectedOnAddmember: true,
    CriticalCare: '',
    AccidentCare: '',
  },
  choices,
  asks: ['gender', 'tobacco', 'nationality'],
  smokers: code => asksSmoking(code) && !furtherRelatives.includes(code),
  entered,
  answers,
} satisfies Partial<MemberEntryDefinition>

export const zadidoMembers: MemberEntryDefinition = {
  ...common,
  tap: [check.selfFirst, check.partnerFirst(check.ALONE), check.noSpouse],
  // Sons and daughters are insured at any age.
  ages: [maxLacs(5), childOfHighSum(25, 0), under18],
  dates: datesUpTo55,
  bmi: usualBmi,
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
    check.highest,
    check.female,
    check.two,
  ],
  next: 'BuyNerelCoverPage',
}

export const zadidoQuickQuote: MemberEntryDefinition = {
  ...common,
  tap: [check.selfFirst, check.spouseFirst(), check.noSpouse],
  bands(app, { code }) {
    const [from, to] = isChild(code) ? [0, 25] : [18, 65]
    const bands = tablesOf(app)?.Masters.Members_Offline_HNR ?? []
    return bands.filter(({ min }) => min >= from && min <= to)
  },
  save: check.bandChecks,
  proceed: [check.nobody, check.twoOrMarried, check.indian, check.chooseSum, check.highest, check.female],
  next: 'QuickQuoteNerelCoverPage',
}
