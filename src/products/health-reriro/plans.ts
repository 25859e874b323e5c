import { titleCase } from '../../core/words'
import { type AgeRule, maxLacs } from '../../kits/member-entry/ages'
import { usualFigures, usualTabs } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { withSmokerLoading } from '../../kits/plans/enquiry'
import { everySum } from '../../kits/quoting/series'
import { reriroMembers } from './members'
import { reriro } from './product'
import { reriroProposal } from './proposal'

/** Relations that can change to the merrow plan beside the premiums. */
const merrowRelations = ['SELF', 'SPOU', 'SON', 'DAUG', 'PARE', 'CHLD']

/** The member page leaves the sums of those who are 60 already to this one. */
const fiveLakhsFrom56: AgeRule = applicant =>
  maxLacs(5)({ ...applicant, years: Math.min(applicant.years, 59) })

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

  ages: [...(reriroMembers.ages ?? []), fiveLakhsFrom56],
  bmi: reriroMembers.bmi,

  planRefusal({ title }, members) {
    const joining = members.filter(({ insuredPlanTypeText }) => insuredPlanTypeText !== title.toUpperCase())
    if (title.toUpperCase() !== 'MERROW' || !joining.length) return undefined
    return members.length > 6 || joining.some(({ code }) => !merrowRelations.includes(code))
      ? 'Merrow Plan includes only immediate family members.'
      : undefined
  },

  row: withSmokerLoading,
}
