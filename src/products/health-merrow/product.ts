import type { QuotedProduct } from '../../kits/quoting/product'
import { HealthMerrowServiceProvider } from './HealthMerrowServiceProvider'

export const merrow: QuotedProduct = {
  title: 'Health Merrow',
  policyTypes: { individual: 'HMI', floater: 'HMF' },
  card: {
    showFamilyMemberOnScreen: true,
    memberSelectedOnAddmember: true,
    smoking: 'N',
    Tobacco: 'N',
    Alcohol: 'N',
    medicalDeclarationCover: true,
  },
  plans: ({ data }) => data?.Masters.PlanType_MRW,
  // Nothing is sold in instalments.
  instalments: ({ data }) =>
    data?.Masters.Installments_MRW.filter(({ frequencyCode }) => frequencyCode === 'OT'),
  controls: [
    {
      label: 'Consumables, such as gloves',
      choices: [
        { code: 'N', title: 'Not covered' },
        { code: 'Y', title: 'Covered' },
      ],
      read: app => (app.ofSale(HealthMerrowServiceProvider).consumable ? 'Y' : 'N'),
      write(app, code) {
        app.ofSale(HealthMerrowServiceProvider).consumable = code === 'Y'
      },
    },
  ],
}
