import { figure } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { statusesOf } from '../../core/people'
import { above, child90, childFrom, ofAge } from '../../kits/member-entry/ages'
import * as check from '../../kits/member-entry/checks'
import { datesBefore26 } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { asksOccupation } from '../../kits/member-entry/occupation'
import { sharedRelations } from '../../kits/member-entry/shared-plan'
import type { EarlyAnswers } from '../../kits/quoting/buyer'

const twoChildren = check.maxChildren(2, "You can't insure more than 2 child members")

/** Whom a proposer's marital status excludes. */
const byStatus = [check.noSpouse, check.noChildren]

/** Why a marital status that was corrected on the proposer page does not fit the insured persons. */
export const statusRefusal = (members: MemberCard[]) =>
  check.personsRefusal(members, [check.partner(), ...byStatus])

/** Whether the income was left out. Older cards have no such field: they pass. */
export const lacksIncome = ({ AnnualIncome }: MemberCard) =>
  AnnualIncome !== undefined && !figure(AnnualIncome)

/** The accident cover depends on the adults' occupations and incomes, the health product on the pincode. */
export const earlyAnswers: EarlyAnswers = {
  asksEarly: ({ code }) =>
    asksOccupation(code) ? ['occupationCode', 'Occupation', 'OccupationName', 'AnnualIncome'] : [],
  pricedByHome: true,
}

export const combinedMembers: MemberEntryDefinition = {
  title: 'Combo',
  policyTypes: { individual: 'COMBO', floater: 'COMBO' },
  ...earlyAnswers,
  typeOf: () => 'COMBO',
  // The products are chosen afterwards, with their sums insured.
  sums: 'none',
  instalments: ({ data }) => data?.Masters.Installments,
  statuses: statusesOf(),
  relations: app => sharedRelations(app, false),
  asks: ['occupation'],
  smokers: asksOccupation,
  dates: datesBefore26,
  entered: ({ AnnualIncome = '' }) => ({ annualIncome: AnnualIncome === '0' ? '' : AnnualIncome }),
  ages: [above(60), childFrom(26), child90, ofAge],
  bmi: { ages: [16, 50], lowest: 18.5, loadings: [[32, 0]] },
  tap: [check.selfFirst, check.partnerFirst(), ...byStatus, twoChildren],
  save: check.birthChecks,
  proceed: [check.ageList, check.network, check.nobody, check.partner()],
  next: 'CbBaseProductHealthReriroPage',
}
