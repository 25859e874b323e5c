import { getBMI } from '../../core/checks'
import { halfYearly, monthly, oneTime, quarterly, yearly } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { lunor } from './product'
import { lunorProposal } from './proposal'

export const lunorPlans: PlanDefinition = {
  ...lunor,
  product: lunorProposal,
  nextPage: 'BuyLunorProposerDetailsPage',
  testNetwork: true,
  enquiry: { path: 'HUQuoteEnquiry.svc/ENQ_Policy' },
  result: { key: 'Result_healthlunor', individualFallback: 'Result_sig_hu' },
  figures: { instalment: 'PremWithServTax', familyRate: 'FmlyDiscRate', grouping: 'thousands' },
  series: 'plan',
  storesFloaterChoice: true,
  tabs: [oneTime, monthly, quarterly, { ...halfYearly, cardText: 'HALFYEARLY' }, yearly],
  // A floater is shown for one payment a term.
  instalments: ({ Installments_HU }) =>
    Installments_HU.filter(({ frequencyCode }) => !['Q', 'A', 'HY', 'M'].includes(frequencyCode)),

  row: ({ CoverType }, { age, DeductibleDiscount, Height, Weight, smoking, tobbacco }, service) => ({
    InsuredDob: age.replaceAll('-', '/'),
    CoverType: String(CoverType).toLowerCase(),
    DeductibleDiscount,
    BMI: getBMI(Height, Weight),
    Smoking: String(smoking),
    Tobacco: tobbacco,
    IsGoodHealth: 'Y',
    IsExistingLunorPolicy: 'N',
    AdditionalInformation: '',
    additionalnformationDeclairation: service.additionalnformationDeclairation,
  }),

  finishRequest: ({ Client, Risk: { BeneficiaryDetails, ...risk }, ...request }) => ({
    ...request,
    Client: { ...Client, DOB: Client.DOB.replaceAll('-', '/'), VIPFlag: 'N', VIPCategory: '' },
    Risk: {
      ...risk,
      Installments: 'FULL',
      IsOnlineDiscount: 'N',
      BranchReferenceID: '1S',
      CMBankBranchStaffID: '1F',
      BankStaffID: '',
      BankCustomerID: '',
      BancaChannel: '',
      PartnerRefNo: '',
      PayorID: '',
      PayerName: '',
      BeneficiaryDetails,
    },
    ProductType: 'HealthLunor',
  }),
}
