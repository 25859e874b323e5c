import type { MemberCard } from '../../core/members'
import { type AgeRule, childFrom, ofAge } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { isChild } from '../../kits/member-entry/members'
import { allowsTopUp } from '../../kits/top-up/top-up'
import { topUp } from './product'

const refusedFor = (whose: string) =>
  `The chosen combination of Deductible and Sum Insured cannot be offered (on app) for the ${whose} age. Kindly contact our nearest branch.`

const allowed: AgeRule = ({ years, option, deductible }) =>
  option && !allowsTopUp(years, option.suminsured, Number(deductible))
    ? refusedFor('insured person’s')
    : undefined

/** The deductible and the sum may have been picked anew since. */
const allowedForAll: check.Check = page => {
  const titles = page.membersInsured
    .filter(card => page.ageRefusal(card, [allowed]))
    .map(({ title }) => title)
  return titles.length ? refusedFor(`${titles}`) : undefined
}

const fiveChildren = check.maxChildren(5, 'You can insure maximum 5 children with this Plan.')

export const topUpMembers: MemberEntryDefinition = {
  ...topUp,
  relations: ({ data }) => data?.Masters.Members.filter(({ code }) => code !== 'Live-In Partner'),
  selfOptional: true,
  tellsOrder: true,
  ages: [childFrom(26), ofAge, allowed],
  bmi: { ...usualBmi, lowest: 18 },
  tap: [fiveChildren, check.noSpouse],
  save: [fiveChildren, ...check.birthChecks],
  proceed: [check.network, check.nobody, allowedForAll],
  next: 'TBuyPageResultPage',
}

const relations = ['SELF', 'SPOU', 'SON', 'DAUG', 'FATH', 'MOTH', 'CHLD']

const isParent = ({ code }: { code: string }) => ['FATH', 'MOTH'].includes(code)
const atMost = (count: number) => `You can insure maximum ${count} child with this Plan.`

/** How many adults and children are insured: that decides who else can be. */
function familyOf(members: MemberCard[]) {
  const adults = members.filter(({ code }) => ['SELF', 'SPOU'].includes(code)).length
  return { adults, children: members.filter(({ code }) => isChild(code)).length }
}

/** A parent is insured alone. A child that is no son or daughter joins nobody, but others can join it. */
const joins: check.PersonsCheck = ({ membersInsured: [first] }, card) => {
  if (!first || card.detailsSaved) return undefined
  if (isParent(first) && isParent(card)) return 'You cannot fill both Parent details'
  if (isParent(first)) return `You cannot fill ${card.title} and Parent details`
  if (isParent(card)) return `You cannot fill ${first.title} and Parent details`
  return check.when(card.code === 'CHLD', `You cannot fill ${first.title} and ${card.title} details`)
}

const roomForChild: check.PersonsCheck = (page, card) => {
  const limit = familyOf(page.membersInsured).adults === 1 ? 3 : 5
  return check.maxChildren(limit, atMost(limit))(page, card)
}

/** Members can be saved in any order, so only the whole family can be checked for its size. */
const wholeFamily: check.Check = ({ membersInsured }) => {
  const { adults, children } = familyOf(membersInsured)
  if (adults === 0) return children > 1 ? 'Only one child is allowed' : undefined
  if (adults === 1) return children > 3 ? atMost(3) : undefined
  if (children > 5) return atMost(5)
  return children === 4 ? 'You cannot insure 4 children' : undefined
}

export const topUpQuickQuote: MemberEntryDefinition = {
  ...topUp,
  relations: ({ data }) => data?.Masters.Members.filter(({ code }) => relations.includes(code)),
  typeOf: () => topUp.policyTypes.floater,
  selfOptional: true,
  tellsOrder: true,
  bands({ data }, { code }) {
    const bands = data?.Masters.Age ?? []
    if (isChild(code)) return bands.filter(({ min }) => min <= 25)
    const last = bands.findIndex(({ min }) => min > 71)
    return bands.slice(0, last + 1).map((band, i) => (i === last ? { ...band, title: '>76' } : band))
  },
  tap: [joins, check.noSpouse, roomForChild],
  save: [roomForChild, ...check.bandChecks],
  proceed: [check.nobody, wholeFamily],
  next: 'TpquickquoteResultPage',
}
