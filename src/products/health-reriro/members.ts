import type { AgeBand } from '../../core/master-data'
import { above, maxLacs, merrowChildFrom, ofAge } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { isChild } from '../../kits/member-entry/members'
import { reriro } from './product'

const common = {
  ...reriro,
  relations: ({ data }) => data?.Masters.Members,
  tap: [check.selfFirst, check.partnerFirst(), check.noSpouse],
} satisfies Partial<MemberEntryDefinition>

/** The limits of age that hold for every sum insured. */
export const insurableAges = [above(60), merrowChildFrom(26), ofAge]

export const reriroMembers: MemberEntryDefinition = {
  ...common,
  ages: [maxLacs(5), ...insurableAges],
  bmi: usualBmi,
  save: check.birthChecks,
  proceed: [
    check.eachSum,
    check.ageList,
    check.network,
    check.two,
    check.nobody,
    check.partner(),
    check.chooseSum,
    check.tier,
  ],
  next: 'BuyPageResultPage',
}

export const reriroQuickQuote: MemberEntryDefinition = {
  ...common,
  bands({ data }, { code }) {
    const Age = data?.Masters.Age ?? []
    return isChild(code) ? Age.filter(({ min }) => min <= 25) : adultBands(Age)
  },
  save: check.bandChecks,
  proceed: [check.two, check.nobody, check.partner(), check.chooseAmount, check.tier],
  next: 'QuickQuoteResultPage',
}

/** Everybody from 81 on pays the same. */
function adultBands(bands: AgeBand[]): AgeBand[] {
  const last = bands.findIndex(({ min }) => min >= 81)
  return bands.slice(0, last + 1).map((band, i) => (i === last ? { ...band, title: '>=81' } : band))
}
