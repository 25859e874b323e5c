import { getBMI } from '../../core/checks'
import { type BeneficiaryRow, type ClientNode, clientAddress } from '../../core/records'
import { pairsRefusal } from '../../kits/member-entry/checks'
import { usualFigures, usualTabs } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { bankMembers } from '../../kits/plans/enquiry'
import { threeFromChosen } from '../../kits/quoting/series'
import { rellowMembers } from './members'
import { rellow } from './product'
import { rellowProposal, subLimits } from './proposal'
import { RellowChoice } from './RellowChoice'

/** Premiums do not depend on the proposer, but this back end wants a complete record of one. */
const anybody = (client: ClientNode): ClientNode => ({
  ...client,
  FirstName: 'Quote',
  LastName: 'Enquiry',
  DOB: '01/01/1990',
  MaritalStatus: 'S',
  Occupation: 'SVCM',
  Address1: clientAddress('R', {
    AddrLine1: '1 Main Road',
    AddrLine2: 'Ward 1',
    AddrLine3: 'City centre',
    Landmark: 'Post office',
    Pincode: '400001',
    City: 'Mumbai',
    State: 'Maharashtra',
    Country: '',
    MobileNo: '9000000001',
    EmailAddr: 'quote@example.in',
  }),
  Address2: clientAddress('P', {
    Pincode: '400001',
    Country: '',
    AddressType: 'B',
    MobileNo: '9000000002',
    EmailAddr: 'enquiry@example.in',
  }),
  VIPFlag: 'N',
  VIPCategory: '',
})

export const rellowPlans: PlanDefinition = {
  ...rellow,
  product: rellowProposal,
  next: 'HrwProposerDetailsPage',
  enquiryPath: 'HRWQuoteEnquiry.svc/ENQ_Policy',
  result: { key: 'Result_healthrellow', individualFallback: 'Result_sig_hrw' },
  figures: { ...usualFigures, grouping: 'indian' },
  floaterYears: 1,
  series: threeFromChosen,
  keepsPremiums: true,
  memberSums: true,
  familyRefusal: pairsRefusal,
  tabs: usualTabs,
  limits: rellowMembers,

  row(usual, member, app) {
    const { MemberId, InsuredDob, SumInsured, MedicalLoading, Relation, Height, Weight } = usual
    return {
      MemberId,
      InsuredName: '',
      InsuredDob,
      InsuredGender: '',
      InsuredOccpn: '',
      SumInsured,
      MedicalLoading,
      ...subLimits(app, member, SumInsured),
      Relation,
      Height,
      Weight,
      BMI: getBMI(member.Height, member.Weight),
      NomineeName: '',
      NomineeRelation: '',
      NomineeAge: '',
      AppointeeName: '',
      ApointeeRelation: '',
    } as BeneficiaryRow
  },

  finishRequest(request, app) {
    const { session } = app
    const { PolicyType, IsPos, BeneficiaryDetails } = request.Risk
    const isFloater = PolicyType === rellow.policyTypes.floater
    return {
      ...request,
      Duration: ['1'],
      Client: anybody(request.Client),
      Risk: {
        PolicyType,
        Duration: '1',
        CoverType: app.ofSale(RellowChoice).selectedPlan,
        Installments: request.Installments[0],
        IsCmEmployee: 'N',
        IsPos,
        IsOnlineDiscount: session.get('IsCMEmployee'),
        ...bankMembers(isFloater ? session : undefined),
        BeneficiaryDetails,
      },
      ProductType: 'rellow',
    }
  },
}
