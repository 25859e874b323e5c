import { allowsTopUp } from '../../kits/covers/top-up'
import { type AgeRule, childFrom } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { isChild } from '../../kits/member-entry/members'
import { topUp } from './product'

const refusedFor = (whose: string) =>
  `The chosen combination of Deductible and Sum Insured cannot be offered (on app) for the ${whose} age. Kindly contact our nearest branch.`

const allowed: AgeRule = ({ years, option, deductible }) =>
  option && !allowsTopUp(years, option.suminsured, Number(deductible))
    ? refusedFor('insured person’s')
    : undefined

/** The deductible and the sum may have been picked anew since. */
const allowedForAll: check.Check = page => {
  const titles = page.membersInsured.filter(card => page.ageRefusal(card)).map(({ title }) => title)
  return titles.length ? refusedFor(`${titles}`) : undefined
}

const fiveChildren: check.Check = ({ membersInsured }, { code, detailsSaved }) =>
  isChild(code) && !detailsSaved && membersInsured.filter(member => isChild(member.code)).length >= 5
    ? 'You can insure maximum 5 children with this Plan.'
    : undefined

export const topUpMembers: MemberEntryDefinition = {
  ...topUp,
  relations: ({ data }) => data?.Masters.Members.filter(({ code }) => code !== 'Live-In Partner'),
  selfOptional: true,
  ages: [childFrom(26), allowed],
  bmi: { ...usualBmi, lowest: 18 },
  tap: [fiveChildren, check.spouseFirst(), check.noSpouse],
  save: [fiveChildren, ...check.birthChecks],
  proceed: [check.network, check.nobody, allowedForAll],
  next: 'TBuyPageResultPage',
}
