import { getBMI } from '../../core/checks'
import { halfYearly, monthly, oneTime, quarterly, yearly } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { lunorProposal } from './proposal'

export const lunorPlans: PlanDefinition = {
  product: lunorProposal,
  nextPage: 'BuyLunorProposerDetailsPage',
  testNetwork: true,
  policyTypes: { individual: 'HUI', floater: 'HUF' },
  enquiry: { path: 'HUQuoteEnquiry.svc/ENQ_Policy' },
  result: { key: 'Result_healthlunor', individualFallback: 'Result_sig_hu' },
  figures: { instalment: 'PremWithServTax', familyRate: 'FmlyDiscRate', grouping: 'thousands' },
  series: 'plan',
  skipCodes: ['si007', 'si008'],
  storesFloaterChoice: true,
  tabs: [oneTime, monthly, quarterly, { ...halfYearly, cardText: 'HALFYEARLY' }, yearly],
  plans: masters => masters.PlanType_HU,
  // A floater is shown for one payment a term.
  instalments: ({ Installments_HU }) =>
    Installments_HU.filter(({ frequencyCode }) => !['Q', 'A', 'HY', 'M'].includes(frequencyCode)),
  refuses: ({ suminsured }, age) => age > 55 && suminsured > 500000,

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
