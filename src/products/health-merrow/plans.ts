import { getBMI } from '../../core/checks'
import { slashed } from '../../core/dates'
import { inserted } from '../../core/records'
import { tierRefusal } from '../../kits/member-entry/checks'
import { thirdPlanRefusal } from '../../kits/member-entry/SumsPage'
import { tabsWithYearly, usualFigures } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { bankMembers, uncheckedClient } from '../../kits/plans/enquiry'
import { everySum } from '../../kits/quoting/series'
import { HealthMerrowServiceProvider } from './HealthMerrowServiceProvider'
import { familyRefusal, merrowFamily, sizeRefusal } from './limits'
import { merrowAges, merrowEntry } from './members'
import { merrow } from './product'
import { merrowHealth, merrowProposal, withoutUsualNames } from './proposal'

export const merrowPlans: PlanDefinition = {
  ...merrow,
  product: merrowProposal,
  next: 'BuyMerrowProposerDetailsPage',
  enquiryPath: 'MRWQuoteEnquiry.svc/ENQ_Policy',
  result: { key: 'Result_sig_mrw' },
  figures: usualFigures,
  floaterYears: 2,
  series: everySum,
  storesFloaterChoice: true,
  keepsPremiums: true,
  tabs: tabsWithYearly,
  limits: { ...merrowEntry, ages: merrowAges },
  familyRefusal,
  planRefusal: (option, members) =>
    thirdPlanRefusal(option) ?? sizeRefusal(members, false) ?? tierRefusal(option, members, merrowFamily),

  row(usual, member, { session }) {
    const { additionalnformationDeclairation } = session.sale.purchase
    const { PolicyType, InsuredSalutation, age, code, Height, Weight } = member
    const own = {
      ...withoutUsualNames(usual),
      InsuredDob: slashed(age),
      CoverType: String(usual.CoverType).toLowerCase(),
    }
    return inserted(own, {
      MemberId: {
        InsuredSalutation: PolicyType === merrow.policyTypes.floater ? InsuredSalutation : '',
      },
      SumInsured: { InsuredRelation: code },
      Weight: { BMI: getBMI(Height, Weight), ...merrowHealth(member), AdditionalInformation: '' },
      NomineeAge: { NomineeDOB: '' },
      AppointeeName: { AptRelWithNominee: '', AppointeeDOB: '' },
      DiseaseMedicalHistoryList: { additionalnformationDeclairation },
    })
  },

  finishRequest(request, app) {
    const { Client, Risk } = request
    const { BeneficiaryDetails, ...risk } = Risk
    const noContact = { alternativeEmail: '', alternativeMobile: '' }
    const CKYC = { ckycEmail: '', CKYCMobile: '', c_address: '', p_address: '', api_result: '' }
    return {
      ...request,
      // The answer to an individual quote may hold instalments, but none is asked for.
      Installments: risk.PolicyType === merrow.policyTypes.floater ? request.Installments : ['FULL'],
      Client: {
        ...inserted(uncheckedClient(Client), { EIANo: { CKYC } }),
        Address1: { ...Client.Address1, ...noContact },
      },
      Risk: {
        ...inserted(risk, {
          IsCmEmployee: { Consumable: app.ofSale(HealthMerrowServiceProvider).consumable ? 'Y' : 'N' },
        }),
        Installments: 'FULL',
        IsOnlineDiscount: 'N',
        ...bankMembers(app.session),
        BeneficiaryDetails,
      },
      ProductType: 'MRW',
    }
  },
}
