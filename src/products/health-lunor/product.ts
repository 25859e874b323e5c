import type { QuotedProduct } from '../../kits/quoting/product'

export const lunor: QuotedProduct = {
  policyTypes: { individual: 'HUI', floater: 'HUF' },
  plans: masters => masters.PlanType_HU,
  instalments: masters => masters.Installments_HU,
  needsExamination: ({ suminsured, title }) =>
    [3e6, 3.5e6].includes(Number(suminsured)) || title === 'Signature',
}
