import { isYes } from '../../core/members'
import { halfYearly, monthly, oneTime, quarterly, usualFigures } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { everySum } from '../../kits/quoting/series'
import { reriro } from './product'
import { reriroProposal } from './proposal'

const smokerLoading = 10

/** Relations that can change to the merrow plan beside the premiums. */
const merrowRelations = ['SELF', 'SPOU', 'SON', 'DAUG', 'PARE', 'CHLD']

export const reriroPlans: PlanDefinition = {
  ...reriro,
  product: reriroProposal,
  next: 'BuyProposerDetailsPage',
  enquiryPath: 'QuotePurchase.svc/ENQ_Policy',
  result: { key: 'Result', individualFallback: 'Result_sig' },
  figures: usualFigures,
  series: everySum,
  tabs: [oneTime, monthly, quarterly, halfYearly],
  memberSums: true,

  typedName: text => text.toLowerCase().replace(/(^| )[^ ]/g, letter => letter.toUpperCase()),

  planRefusal: (plan, members) => {
    const isAllowed = members.every(
      ({ code, insuredPlanTypeText }) => insuredPlanTypeText === plan || merrowRelations.includes(code),
    )
    return plan === 'MERROW' && !(isAllowed && members.length <= 6)
      ? 'Merrow Plan includes only immediate family members.'
      : undefined
  },

  row: (usual, { smoking }) => ({
    ...usual,
    MedicalLoading: Number(usual.MedicalLoading) + (isYes(smoking) ? smokerLoading : 0),
  }),
}
