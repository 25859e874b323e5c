import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import { statusesOf } from '../../core/people'
import { withoutPlan } from '../../core/sums'
import type { QuotedProduct } from '../../kits/quoting/product'

export const sumsOf = withoutPlan.bind(undefined, 'HRW')
const policyTypes = { individual: 'KRI', floater: 'KRF' }

/** Up to this sum a person can have some treatments paid up to a limit, for a lower premium. */
export const HIGHEST_LIMITED = 1e6

/** Whether somebody has that limit. A family chooses it for all its members, and after sign-in for any sum. */
export const isLimited = (
  { service }: App,
  { PolicyType, optSubLimitToggle }: MemberCard,
  sumInsured: string | number | null = 0,
): boolean =>
  PolicyType === policyTypes.individual
    ? !!optSubLimitToggle && Number(sumInsured) <= HIGHEST_LIMITED
    : service.HRW.optSubLimitToggle

export const SUB_LIMIT = 'Optional sub-limit'

export const rellow: QuotedProduct = {
  title: 'Health Rellow',
  policyTypes,
  sellsEverySum: true,
  plans: ({ data }) => sumsOf(data?.Suminsured_HRW),
  instalments: ({ data }) => data?.Masters.Installments,
  sellsInstalments: true,
  statuses: statusesOf(undefined, 'M'),
  controls: [
    {
      label: 'Select Plan',
      choices: ['1X', '2X'],
      first: '1X',
      read: ({ service }) => service.HRW.selectedPlan,
      write({ service }, plan) {
        service.HRW.selectedPlan = plan
      },
    },
    {
      label: 'Base Sub Limit',
      choices: ['Standard'],
      first: 'Standard',
      read: ({ service }) => service.HRW.BaseSubLimit,
      write({ service }, limit) {
        service.HRW.BaseSubLimit = limit
      },
    },
    {
      label: SUB_LIMIT,
      isOffered: ([{ PolicyType }]) => PolicyType === policyTypes.floater,
      choices: [
        { code: 'N', title: 'Without' },
        { code: 'Y', title: 'With, for less' },
      ],
      first: 'N',
      read: ({ service }) => (service.HRW.optSubLimitToggle ? 'Y' : 'N'),
      write({ service }, answer) {
        service.HRW.optSubLimitToggle = answer === 'Y'
      },
    },
  ],
}
