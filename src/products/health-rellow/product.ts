import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import { statusesOf } from '../../core/people'
import { withoutPlan } from '../../core/sums'
import type { QuotedProduct } from '../../kits/quoting/product'

export const sumsOf = withoutPlan.bind(undefined, 'HRW')
const policyTypes = { individual: 'KRI', floater: 'KRF' }

/** Only up to this sum some treatments can be paid up to a limit, for a lower premium. */
export const HIGHEST_LIMITED = 1e6

/** Whether a person has that limit: everybody's own choice, or one for the whole family. */
export const isLimited = (
  { service }: App,
  { PolicyType, optSubLimitToggle }: MemberCard,
  sumInsured: string | number | null = 0,
): boolean =>
  Number(sumInsured) <= HIGHEST_LIMITED &&
  !!(PolicyType === policyTypes.individual ? optSubLimitToggle : service.HRW.optSubLimitToggle)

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
      label: 'Plan',
      choices: ['1X', '2X'],
      first: '1X',
      read: ({ service }) => service.HRW.selectedPlan,
      write({ service }, plan) {
        service.HRW.selectedPlan = plan
      },
    },
    {
      label: 'Optional sub-limit',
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
