import type { App } from '../../app/app'
import { figure } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { statusesOf } from '../../core/people'
import { sumOf, withoutPlan } from '../../core/sums'
import { type QuotedProduct, sumOptions } from '../../kits/quoting/product'
import { RellowChoice } from './RellowChoice'

export const sumsOf = withoutPlan.bind(undefined, 'HRW')
const policyTypes = { individual: 'KRI', floater: 'KRF' }

/** Up to this sum a person can have some treatments paid up to a limit, for a lower premium. */
export const HIGHEST_LIMITED = 1e6

/** Whether somebody has such a limit. A family chooses it for all its members, and after sign-in for any sum. */
export const isLimited = (
  app: App,
  { PolicyType, optSubLimitToggle }: MemberCard,
  sumInsured: string | number | null = 0,
): boolean =>
  PolicyType === policyTypes.individual
    ? !!optSubLimitToggle && figure(sumInsured) <= HIGHEST_LIMITED
    : app.ofSale(RellowChoice).optSubLimitToggle

export const SUB_LIMIT = 'Optional sub-limit'

export const rellow: QuotedProduct = {
  title: 'Health Rellow',
  policyTypes,
  sellsEverySum: true,
  plans: ({ data }) => sumsOf(data?.Suminsured_HRW),
  instalments: ({ data }) => data?.Masters.Installments,
  sellsInstalments: true,
  statuses: statusesOf(undefined, 'M'),
  /** Names those with the sub-limit, where each person chooses. */
  covers(app, members) {
    if (members[0].PolicyType === policyTypes.floater) return {}
    const options = sumOptions(app, rellow, true)
    const limited = members.filter(member => isLimited(app, member, sumOf(options, member)?.suminsured))
    return { [SUB_LIMIT]: limited.map(({ title }) => title).join(', ') || 'Without' }
  },
  controls: [
    {
      label: 'Select Plan',
      choices: ['1X', '2X'],
      read: app => app.ofSale(RellowChoice).selectedPlan,
      write(app, plan) {
        app.ofSale(RellowChoice).selectedPlan = plan
      },
    },
    {
      label: 'Base Sub Limit',
      choices: ['Standard'],
      read: app => app.ofSale(RellowChoice).BaseSubLimit,
      write(app, limit) {
        app.ofSale(RellowChoice).BaseSubLimit = limit
      },
    },
    {
      label: SUB_LIMIT,
      isOffered: ([{ PolicyType }]) => PolicyType === policyTypes.floater,
      choices: [
        { code: 'N', title: 'Without' },
        { code: 'Y', title: 'With, for less' },
      ],
      read: app => (app.ofSale(RellowChoice).optSubLimitToggle ? 'Y' : 'N'),
      write(app, answer) {
        app.ofSale(RellowChoice).optSubLimitToggle = answer === 'Y'
      },
    },
  ],
}
