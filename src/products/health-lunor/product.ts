import type { QuotedProduct } from '../../kits/quoting/product'

export const lunor: QuotedProduct = {
  title: 'Health Lunor',
  policyTypes: { individual: 'HUI', floater: 'HUF' },
  plans: ({ data }) => data?.Masters.PlanType_HU,
  instalments: ({ data }) => data?.Masters.Installments_HU,
  needsExamination: ({ suminsured, title }) =>
    [3e6, 3.5e6].includes(Number(suminsured)) || title === 'Signature',
}
