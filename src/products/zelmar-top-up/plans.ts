import { addCommas, figure, inShort, TAX } from '../../core/amounts'
import { type EnquiryRequest, inserted } from '../../core/records'
import { usualFigures, usualTabs } from '../../kits/plans/cards'
import type { PlanDefinition } from '../../kits/plans/definition'
import { withSmokerLoading } from '../../kits/plans/enquiry'
import { threeFromChosen } from '../../kits/quoting/series'
import { topUpMembers } from './members'
import { topUp } from './product'
import { topUpProposal } from './proposal'
import { TopUpChoice } from './TopUpChoice'

export const topUpPlans: PlanDefinition = {
  ...topUp,
  product: topUpProposal,
  next: 'TProposerDetailsPage',
  enquiryPath: 'QuotePurchase.svc/ENQ_Policy',
  result: { key: 'Result_topup' },
  figures: { ...usualFigures, grouping: 'indian' },
  floaterYears: 2,
  series: threeFromChosen,
  keepsMembers: true,
  tabs: usualTabs,
  reopensAsTyped: true,
  staysClosed: true,
  limits: topUpMembers,

  row(usual, member, app) {
    return inserted(
      { ...withSmokerLoading(usual, member), DeductibleDiscount: 0, AptRelWithominee: undefined },
      {
        InsuredOccpn: { Plantype: app.ofSale(TopUpChoice).selectedPlanType },
        SumInsured: { Deductible: app.session.get('selectDeduction') },
        AppointeeName: { AptRelWithNominee: '' },
      },
    )
  },

  /** Every way to pay is asked for at once. */
  finishRequest: ({ QuotationID: _, ...request }) =>
    inserted<Partial<EnquiryRequest>>(
      { ...request, Installments: usualTabs.map(({ code }) => code) },
      { Installments: { ProductType: 'topup' } },
    ),

  finishCard: (card, { OutputRes: { TermPremium, LngTrmDiscRate } }) => ({
    ...card,
    oldPrice: addCommas(Math.round(figure(TermPremium) * (1 + TAX))) ?? '',
    disPersec: figure(LngTrmDiscRate),
    sumInsuredTitle: inShort(figure(card.sumInsured)),
  }),
}
