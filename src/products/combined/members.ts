import { statusesOf } from '../../core/people'
import { above, child90, childFrom, ofAge } from '../../kits/member-entry/ages'
import * as check from '../../kits/member-entry/checks'
import { datesBefore26 } from '../../kits/member-entry/dates'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'
import { isChild } from '../../kits/member-entry/members'
import { asksOccupation } from '../../kits/member-entry/occupation'
import { sharedRelations } from '../../kits/member-entry/shared-plan'

const twoChildren = check.maxChildren(2, "You can't insure more than 2 child members")

/** The proposer's status may have changed since the children were entered. */
const noChildrenLeft: check.Check = page => {
  const child = page.membersInsured.find(({ code }) => isChild(code))
  return child && check.noChildren(page, child)
}

export const combinedMembers: MemberEntryDefinition = {
  title: 'Combo',
  policyTypes: { individual: 'COMBO', floater: 'COMBO' },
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
  tap: [check.selfFirst, check.partnerFirst(), check.noSpouse, check.noChildren, twoChildren],
  save: check.birthChecks,
  proceed: [check.ageList, check.network, check.nobody, check.partner(), noChildrenLeft],
  next: 'CbBaseProductHealthReriroPage',
}
