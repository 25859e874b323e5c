import { isYes } from '../../core/members'
import { halfYearly, monthly, oneTime, quarterly } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { threeFromChosen } from '../../kits/quoting/series'
import { orvinMembers } from './members'
import { orvin } from './product'
import { orvinProposal } from './proposal'

const SMOKER_LOADING = 10

export const orvinPlans: PlanDefinition = {
  ...orvin,
  product: orvinProposal,
  next: 'HorBuyProposerDetailsPage',
  enquiryPath: 'QuoteEnquiry.svc/ENQ_Policy',
  result: { key: 'Result_healthorvin', individualFallback: 'Result_sig' },
  figures: { instalment: 'PremWithServTax', familyRate: 'FmlyDiscRate', grouping: 'indian' },
  floaterYears: 2,
  series: threeFromChosen,
  staysClosed: true,
  tabs: [oneTime, monthly, quarterly, halfYearly],
  ages: orvinMembers.ages,
  bmi: orvinMembers.bmi,

  row: (usual, { smoking }) => ({
    ...usual,
    MedicalLoading: Number(usual.MedicalLoading) + (isYes(smoking) ? SMOKER_LOADING : 0),
  }),

  /** The proposer's residence decides the rates. */
  finishRequest(request, _, [{ pincode, city, state }]) {
    const { Client } = request
    const Address1 = { ...Client.Address1, Pincode: pincode, City: city, State: state }
    return { ...request, Client: { ...Client, Address1 }, ProductType: 'healthorvin' }
  },
}
