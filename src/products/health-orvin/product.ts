import { statusesOf } from '../../core/people'
import { getSumInsuredArray } from '../../core/sums'
import type { QuotedProduct } from '../../kits/quoting/product'

/** What adults, and families together, are insured for at least. */
export const LOWEST_SUM = 2e5

export const orvin: QuotedProduct = {
  title: 'Health Orvin',
  policyTypes: { individual: 'KOI', floater: 'KOF' },
  options: ({ data }, individual) =>
    getSumInsuredArray(data?.PlanType_HOR ?? []).filter(
      ({ suminsured }) => individual || suminsured >= LOWEST_SUM,
    ),
  instalments: ({ data }) => data?.Masters.Installments,
  needsExamination: ({ plancode }) => plancode === 'P003',
  statuses: statusesOf(undefined, 'M'),
}
