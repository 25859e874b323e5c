import { getBMI } from '../../core/checks'
import { slashed } from '../../core/dates'
import { inserted } from '../../core/records'
import { sizeRefusal } from '../../kits/member-entry/checks'
import { tabsWithYearly, usualFigures } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { healthOf } from '../../kits/proposal/health-block'
import { everySum } from '../../kits/quoting/series'
import { LARGEST_FAMILY, lunorMembers } from './members'
import { lunor } from './product'
import { lunorProposal } from './proposal'

export const lunorPlans: PlanDefinition = {
  ...lunor,
  product: lunorProposal,
  next: 'BuyLunorProposerDetailsPage',
  enquiryPath: 'HUQuoteEnquiry.svc/ENQ_Policy',
  result: { key: 'Result_healthlunor', individualFallback: 'Result_sig_hu' },
  figures: usualFigures,
  series: everySum,
  storesFloaterChoice: true,
  tabs: tabsWithYearly,
  // A floater is priced for full payment only.
  instalments: ({ data }) =>
    data?.Masters.Installments_HU.filter(({ frequencyCode }) => frequencyCode === 'OT'),

  limits: lunorMembers,
  planRefusal: (option, members) => sizeRefusal(LARGEST_FAMILY, members.length, option),

  row(usual, member, { session }) {
    const { additionalnformationDeclairation } = session.sale.purchase
    const { age, Height, Weight } = member
    const own = {
      ...usual,
      InsuredDob: slashed(age),
      CoverType: String(usual.CoverType).toLowerCase(),
      additionalnformationDeclairation,
    }
    return inserted(own, {
      Weight: { BMI: getBMI(Height, Weight), ...healthOf(member), AdditionalInformation: '' },
    })
  },

  finishRequest(request) {
    const { BeneficiaryDetails, ...risk } = request.Risk
    return {
      ...request,
      Client: {
        ...request.Client,
        DOB: slashed(request.Client.DOB),
        VIPFlag: 'N',
        VIPCategory: '',
      },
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
    }
  },
}
