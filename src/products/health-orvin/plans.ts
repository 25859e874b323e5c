import { usualFigures, usualTabs } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { withSmokerLoading } from '../../kits/plans/enquiry'
import { threeFromChosen } from '../../kits/quoting/series'
import { orvinMembers } from './members'
import { orvin } from './product'
import { orvinProposal } from './proposal'

export const orvinPlans: PlanDefinition = {
  ...orvin,
  product: orvinProposal,
  next: 'HorBuyProposerDetailsPage',
  enquiryPath: 'QuoteEnquiry.svc/ENQ_Policy',
  result: { key: 'Result_healthorvin', individualFallback: 'Result_sig' },
  figures: { ...usualFigures, grouping: 'indian' },
  floaterYears: 2,
  series: threeFromChosen,
  keepsMembers: true,
  keepsTypedName: true,
  staysClosed: true,
  tabs: usualTabs,
  limits: orvinMembers,

  row: (usual, member) => ({ ...withSmokerLoading(usual, member), DeductibleDiscount: 0 }),

  /** The proposer's residence decides the rates. */
  finishRequest(request, _, [{ pincode, city, state }]) {
    const { Client } = request
    const Address1 = { ...Client.Address1, Pincode: pincode, City: city, State: state }
    return { ...request, Client: { ...Client, Address1 }, ProductType: 'healthorvin' }
  },
}
