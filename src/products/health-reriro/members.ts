import { above, child25, maxLacs } from '../../kits/member-entry/ages'
import { usualBmi } from '../../kits/member-entry/bmi'
import * as check from '../../kits/member-entry/checks'
import type { MemberEntryDefinition } from '../../kits/member-entry/definition'

export const reriroMembers: MemberEntryDefinition = {
  types: { individual: 'HKI', floater: 'HKF' },
  relations: masters => masters.Members,
  plans: masters => masters.PlanType,
  needsUnderwriting: ({ plancode }) => plancode === 'P003',
  ages: [
    maxLacs(5),
    above(60),
    applicant => (applicant.option?.title.toLowerCase() === 'merrow' ? child25(applicant) : undefined),
  ],
  bmi: usualBmi,
  tap: [check.selfFirst, check.partnerFirst, check.noSpouse],
  save: check.saveChecks,
  proceed: [
    check.eachSum,
    check.ageList,
    check.network,
    check.two,
    check.nobody,
    check.partner,
    check.chooseSum,
    check.tier,
  ],
  next: 'BuyPageResultPage',
}
