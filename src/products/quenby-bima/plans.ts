import { isYes } from '../../core/members'
import type { BeneficiaryRow } from '../../core/records'
import { halfYearly, monthly, oneTime, quarterly, usualFigures } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { threeFromChosen } from '../../kits/quoting/series'
import { quenbyMembers } from './members'
import { quenby } from './product'
import { healthDetails, quenbyProposal } from './proposal'

const SMOKER_LOADING = 10

export const quenbyPlans: PlanDefinition = {
  ...quenby,
  product: quenbyProposal,
  next: 'QbBuyProposerDetailsPage',
  enquiryPath: 'QuotePurchase.svc/ENQ_Policy',
  result: { key: 'Result_qb', individualFallback: 'Result_sig' },
  figures: usualFigures,
  floaterYears: 2,
  series: threeFromChosen,
  kyc: 'plain',
  staysClosed: true,
  tabs: [oneTime, monthly, quarterly, halfYearly],
  ages: quenbyMembers.ages,
  bmi: quenbyMembers.bmi,

  row(usual, { smoking, AbhaNo }) {
    const { MemberId, InsuredDob, Relation, Height, Weight, SumInsured, MedicalLoading } = usual
    return {
      MemberId,
      InsuredName: '',
      InsuredGender: '',
      InsuredDob,
      Relation,
      NomineeName: '',
      NomineeRelation: '',
      NomineeAge: '',
      AppointeeName: '',
      ApointeeRelation: '',
      Height,
      Weight,
      SumInsured,
      MedicalLoading: Number(MedicalLoading) + (isYes(smoking) ? SMOKER_LOADING : 0),
      MedicalReport: '',
      // Known once the proposer page prices again.
      AbhaNo: AbhaNo || undefined,
    } as unknown as BeneficiaryRow
  },

  finishRequest(request, { service }, members) {
    const { Risk, Installments } = request
    const isFloater = Risk.PolicyType === quenby.policyTypes.floater
    return {
      ...request,
      Risk: {
        ...Risk,
        CoPay: service.coPaymentVal,
        ...(isFloater && { Installments }),
        HealthDetails: healthDetails(members),
      },
      ProductType: 'QuenbyBima',
    }
  },
}
