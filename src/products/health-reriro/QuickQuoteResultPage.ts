import { getMemberBaseFloaterValue, getMemberCalculationAmount } from '../../core/premiums'
import { type QuickQuoteDefinition, QuickQuoteResult } from '../../kits/quick-quote/QuickQuoteResult'
import type { MemberPremiums } from '../../kits/quick-quote/yearly'

const closeRelations = ['SELF', 'SPOU', 'Live-In Partner', 'SON', 'DAUG', 'FATH', 'MOTH', 'CHLD']

export const reriroPremiums: MemberPremiums = {
  rates: (_, data) => data.Premiums,
  individualPremium: (
    { smoking, insuredPlanTypeText, DeductibleDiscount },
    rate,
    { discount, smokingLoading },
  ) =>
    getMemberCalculationAmount(
      rate,
      smoking === true,
      smokingLoading,
      discount,
      insuredPlanTypeText.toLowerCase(),
      String(DeductibleDiscount),
    ),
  floaterPremium: (
    { code, smoking, insuredPlanTypeText, DeductibleDiscount },
    rate,
    { discount, smokingLoading },
  ) =>
    getMemberBaseFloaterValue(
      code.toLowerCase(),
      rate,
      smoking === true,
      discount,
      smokingLoading,
      insuredPlanTypeText.toLowerCase(),
      String(DeductibleDiscount),
    ),
}

export class QuickQuoteResultPage extends QuickQuoteResult {
  readonly definition: QuickQuoteDefinition = {
    premiums: reriroPremiums,
    individual: 'HKI',
    plans: masters => masters.PlanType,
    frequencies: [
      { code: 'OT', title: 'One-time' },
      { code: 'M', title: 'Monthly' },
      { code: 'Q', title: 'Quarterly' },
      { code: 'HY', title: 'Half-yearly' },
    ],
    /** The lowest plan insures up to six close relatives. */
    offered: (plan, members) =>
      plan[0]?.title.toLowerCase() !== 'merrow' ||
      (members.length <= 6 && members.every(({ code }) => closeRelations.includes(code)))
        ? plan
        : [],
  }
}
