import type { BeneficiaryRow } from '../../core/records'
import { usualFigures, usualTabs } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { withSmokerLoading } from '../../kits/plans/enquiry'
import { threeFromChosen } from '../../kits/quoting/series'
import { quenbyMembers } from './members'
import { quenby } from './product'
import { healthDetails, quenbyProposal } from './proposal'
import { QuenbyChoice } from './QuenbyChoice'

export const quenbyPlans: PlanDefinition = {
  ...quenby,
  product: quenbyProposal,
  next: 'QbBuyProposerDetailsPage',
  enquiryPath: 'QuotePurchase.svc/ENQ_Policy',
  result: { key: 'Result_qb', individualFallback: 'Result_sig' },
  figures: usualFigures,
  floaterYears: 2,
  series: threeFromChosen,
  keepsMembers: true,
  keepsTypedName: true,
  staysClosed: true,
  tabs: usualTabs,
  limits: quenbyMembers,

  row(usual, member) {
    const row = withSmokerLoading(usual, member)
    const { MemberId, InsuredDob, Relation, Height, Weight, SumInsured, MedicalLoading } = row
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
      MedicalLoading,
      MedicalReport: '',
      // The health-account number is known only when the proposer page prices again.
      AbhaNo: member.AbhaNo || undefined,
    } as unknown as BeneficiaryRow
  },

  finishRequest(request, app, members) {
    const { Risk, Installments } = request
    const isFloater = Risk.PolicyType === quenby.policyTypes.floater
    return {
      ...request,
      Risk: {
        ...Risk,
        CoPay: app.ofSale(QuenbyChoice).coPaymentVal,
        ...(isFloater && { Installments }),
        HealthDetails: healthDetails(members),
      },
      ProductType: 'QuenbyBima',
    }
  },
}
