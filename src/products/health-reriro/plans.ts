import { merrowMembers } from '../../core/members'
import { titleCase } from '../../core/words'
import { type AgeRule, maxLacs } from '../../kits/member-entry/ages'
import { NOT_IMMEDIATE } from '../../kits/member-entry/checks'
import { usualFigures, usualTabs } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { withSmokerLoading } from '../../kits/plans/enquiry'
import { everySum } from '../../kits/quoting/series'
import { insurableAges, reriroMembers } from './members'
import { reriro } from './product'
import { reriroProposal } from './proposal'

/** With somebody of 56 or more, a family has five lakhs at most, or the first sum of a higher plan. */
const lowSumsFrom56: AgeRule = applicant => {
  const { individual, years, option } = applicant
  if (individual) return maxLacs(5)(applicant)
  return years > 55 && option?.place && option.suminsured > 5e5
    ? 'The chosen Sum Insured cannot be offered (on app) for the insured person’s age. Kindly contact our nearest branch.'
    : undefined
}

export const reriroPlans: PlanDefinition = {
  ...reriro,
  product: reriroProposal,
  next: 'BuyProposerDetailsPage',
  enquiryPath: 'QuotePurchase.svc/ENQ_Policy',
  result: { key: 'Result', individualFallback: 'Result_sig' },
  figures: usualFigures,
  series: everySum,
  tabs: usualTabs,
  memberSums: true,

  typedName: titleCase,

  limits: { ...reriroMembers, ages: [lowSumsFrom56, ...insurableAges] },

  planRefusal({ title }, members) {
    const joining = members.filter(({ insuredPlanTypeText }) => insuredPlanTypeText !== title.toUpperCase())
    if (title.toUpperCase() !== 'MERROW' || !joining.length) return undefined
    return members.length > 6 || joining.some(({ code }) => !merrowMembers.includes(code))
      ? NOT_IMMEDIATE
      : undefined
  },

  /** Only quick quotes have a deductible. */
  row: (usual, member) => ({ ...withSmokerLoading(usual, member), DeductibleDiscount: 0 }),
}
