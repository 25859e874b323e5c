import { getBMI } from '../../core/checks'
import { slashed } from '../../core/dates'
import { inserted } from '../../core/records'
import { capital } from '../../core/words'
import { NO_WOMAN, when } from '../../kits/member-entry/checks'
import { tabsWithYearly } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { bankMembers, uncheckedClient } from '../../kits/plans/enquiry'
import { byBirth, fitCovers } from './covers'
import { zadidoMembers } from './members'
import { zadido } from './product'
import { zadidoProposal } from './proposal'
import { ZadidoDazarServiceProvider } from './ZadidoDazarServiceProvider'

export const zadidoPlans: PlanDefinition = {
  ...zadido,
  product: zadidoProposal,
  next: 'BuyNerelProposalDetailsPage',
  enquiryPath: 'HNRQuoteEnquiry.svc/ENQ_Policy',
  result: { key: 'Result_zadidoDazar', individualFallback: 'Result_sig_hnl' },
  figures: { instalment: 'GrossPremInstallmentIncGST', familyRate: 'FmlyDiscRate', grouping: 'indian' },
  floaterYears: 2,
  /** A family is priced for its chosen sum alone. */
  series: (options, chosen) => options.filter(({ sicode }) => sicode === chosen),
  keepsPremiums: true,
  tabs: tabsWithYearly,
  /** Its premiums do not mention instalments. */
  finishCard: card => ({ ...card, hideInstalment: true }),
  limits: zadidoMembers,

  /** At least one insured person has to be a woman. */
  removalRefusal: others => when(!others.some(({ Gender }) => Gender === 'F'), NO_WOMAN),
  fit: (...family) => fitCovers(...family, byBirth),

  row(usual, member) {
    const { CriticalCare, AccidentCare, smoking, tobbacco, Height, Weight } = member
    return inserted(
      {
        ...usual,
        InsuredDob: slashed(member.age),
        InsuredGender: member.InsuredGender,
        CoverType: capital(String(usual.CoverType)),
        DeductibleDiscount: undefined,
        DiseaseMedicalHistoryList: undefined as never,
      },
      {
        Relation: { CriticalCare, AccidentCare },
        Weight: {
          BMI: getBMI(Height, Weight),
          Smoking: String(smoking),
          Tobacco: tobbacco,
          IsGoodHealth: 'Y',
        },
        AppointeeName: { AptRelWithNominee: '' },
        AbhaNo: { AppointeeDOB: '', AptRelWithominee: '' },
      },
    )
  },

  finishRequest(request, app) {
    const { PolicyType, Duration, IsCmEmployee, IsPos, BeneficiaryDetails } = request.Risk
    const { coPay: CoPay } = app.ofSale(ZadidoDazarServiceProvider)
    return {
      ...request,
      Client: {
        ...uncheckedClient(request.Client),
        Gender: BeneficiaryDetails[0].InsuredGender,
      },
      Risk: {
        PolicyType,
        Duration,
        IsCmEmployee,
        IsPos,
        Installments: 'FULL',
        IsOnlineDiscount: 'N',
        ...inserted<object>(bankMembers(app.session), { BankCustomerID: { CoPay } }),
        BeneficiaryDetails,
      },
      ProductType: 'ZadidoDazar',
    }
  },
}
