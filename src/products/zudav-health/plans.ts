import { getBMI } from '../../core/checks'
import { slashed } from '../../core/dates'
import { inserted } from '../../core/records'
import { capital } from '../../core/words'
import { tabsWithYearly } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { bankMembers, uncheckedClient } from '../../kits/plans/enquiry'
import { insuredGender } from '../../kits/proposal/gender'
import { healthOf } from '../../kits/proposal/health-block'
import { COVERS_TAKEN_OUT } from '../../kits/quoting/product'
import { threeFromChosen } from '../../kits/quoting/series'
import { coversFor, optionRefusal } from './family'
import { HealthYRVService } from './HealthYRVService'
import { zudavMembers } from './members'
import { zudav } from './product'
import { zudavProposal } from './proposal'

export const zudavPlans: PlanDefinition = {
  ...zudav,
  product: zudavProposal,
  next: 'BuyYrvProposerDetailsPage',
  enquiryPath: 'YRVQuoteEnquiry.svc/ENQ_Policy',
  result: { key: 'Result_yrv', individualFallback: 'Result_sig_yrv' },
  figures: {
    instalment: 'GrossPremInstallmentIncGST',
    familyRate: 'FamilyDiscountRate',
    grouping: 'indian',
  },
  series: threeFromChosen,
  storesFloaterChoice: true,
  keepsPremiums: true,
  tabs: tabsWithYearly,
  /** A family pays at once. */
  instalments: app => zudav.instalments(app)?.slice(0, 1),
  limits: zudavMembers,

  familyRefusal: (members, app) => optionRefusal(coversFor(app.ofSale(HealthYRVService), members), members),
  fit(app, members) {
    const memory = app.ofSale(HealthYRVService)
    const count = () => Object.values(memory.covers.OptionalCover).filter(Boolean).length
    const before = count()
    memory.covers = coversFor(memory, members)
    return count() < before ? COVERS_TAKEN_OUT : undefined
  },

  row: (usual, member, { session }) =>
    inserted(
      {
        ...usual,
        InsuredDob: slashed(member.age),
        InsuredGender: insuredGender(session.sale.members[0].Gender || 'M', member, true) || 'M',
        CoverType: capital(String(usual.CoverType)),
        // The deductible is sent with the covers that all members share.
        DeductibleDiscount: undefined,
      },
      {
        Weight: { BMI: getBMI(member.Height, member.Weight), ...healthOf(member), AdditionalInformation: '' },
        AbhaNo: { AccidentalDeath: member.AccidentalDeath },
        DiseaseMedicalHistoryList: {
          additionalnformationDeclairation: session.sale.purchase.additionalnformationDeclairation,
        },
      },
    ),

  finishRequest(request, app) {
    const { Client, Risk } = request
    const { BeneficiaryDetails, ...risk } = Risk
    const { CMBankBranchStaffID: _, ...sellers } = bankMembers(app.session)
    return {
      ...request,
      Client: uncheckedClient(Client),
      Risk: {
        ...risk,
        Installments: 'FULL',
        IsOnlineDiscount: 'N',
        ...sellers,
        ...app.ofSale(HealthYRVService).covers,
        BeneficiaryDetails,
      },
      ProductType: 'YRV',
    }
  },
}
