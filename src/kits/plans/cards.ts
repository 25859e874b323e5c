import { addCommas, figure, groupThousands } from '../../core/amounts'
import { type PlanCard, pricedRows } from '../../core/records'
import { returnAmountTitle, type SumInsuredOption } from '../../core/sums'
import { type EnquiryData, type PricedEntry, type PricedPolicy, pricedPolicy } from './answer'
import type { CardRules, PaymentTab } from './definition'

export const oneTime = { pet: 'OneTime', title: 'Full payment', code: 'FULL', cardText: 'Full' }
export const monthly = { pet: 'Monthly', title: 'Monthly', code: 'MONTHLY', cardText: 'Monthly' }
const quarterly = { pet: 'Quarterly', title: 'Quarterly', code: 'QUARTERLY', cardText: 'Quarterly' }
const halfYearly = { pet: 'HalfYearly', title: 'Half-yearly', code: 'HALFYEARLY', cardText: 'HalfYearly' }
const yearly = { pet: 'Annually', title: 'Yearly', code: 'YEARLY', cardText: 'YEARLY' }
/** The ways to pay that most products know. */
export const usualTabs = [oneTime, monthly, quarterly, halfYearly]
export const tabsWithYearly = [oneTime, monthly, quarterly, { ...halfYearly, cardText: 'HALFYEARLY' }, yearly]

/** The properties of an answer that most products' cards show. */
export const usualFigures: CardRules['figures'] = {
  instalment: 'PremWithServTax',
  familyRate: 'FmlyDiscRate',
  grouping: 'thousands',
}

// Cards are saved whole with a proposal, and come back with it: their names, flags and texts must stay as they are.

/** The cards of an individual quote for one way to pay: one for each term. */
export function individualCards(
  answer: EnquiryData,
  tab: PaymentTab,
  rules: CardRules,
  offersInstalments: boolean,
): PlanCard[] {
  const { key, individualFallback } = rules.result
  return answer.PurchaseResponse.flatMap(entry => {
    const policy = pricedPolicy(entry, key, individualFallback)
    const full = tab.code === 'FULL'
    const isOffered = full || entry.Duration !== '1' || rules.floaterYears === 1
    if (entry.Installment !== tab.code || !policy || !isOffered) return []
    return {
      ptTitle: entry.Duration,
      Installment: tab.cardText,
      ...(full ? oneTimePrice(policy, rules) : instalmentPrice(entry, policy, rules)),
      ...(full && { hideInstalmentIndiv: !(offersInstalments && entry.Duration === '3') }),
      ...commonMembers(answer, entry, policy),
    }
  })
}

function oneTimePrice({ OutputRes }: PricedPolicy, rules: CardRules) {
  const price = figure(OutputRes.PremWithServTax)
  const saving = figure(OutputRes.LngTrmDisc)
  const rate = figure(OutputRes.LngTrmDiscRate)
  return {
    yearAmount: grouped(Math.round(price + saving), rules),
    discountAmount: grouped(Math.round(price), rules),
    saveAmount: grouped(saving, rules),
    totalDiscount: rate || '',
    showDiscountPerc: !rate,
  }
}

const instalmentPrice = ({ Installment }: PricedEntry, { OutputRes }: PricedPolicy, rules: CardRules) => ({
  installmentTitle: Installment.toLowerCase(),
  discountAmount: grouped(OutputRes[rules.figures.instalment], rules),
  installmentLoading: OutputRes[rules.figures.familyRate],
})

/** The cards of a floater for one sum insured: one for each term. `options` have the words for the sum. */
export function floaterCards(
  answer: EnquiryData,
  IndexID: number,
  rules: CardRules,
  options: SumInsuredOption[] = [],
): PlanCard[] {
  return answer.PurchaseResponse.flatMap(entry => {
    const policy = pricedPolicy(entry, rules.result.key)
    if (!policy) return []
    const { OutputRes } = policy
    const full = entry.Installment === 'FULL'
    const saving = figure(OutputRes.LngTrmDisc)
    const sumInsured = pricedSum(policy)
    const option = options.find(({ suminsured }) => suminsured === figure(sumInsured))
    const card: PlanCard = {
      DurationYears: entry.Duration,
      Installment: entry.Installment.toLowerCase(),
      HideOneYear: false,
      showPrice: grouped(OutputRes[full ? 'PremWithServTax' : rules.figures.instalment], rules),
      oldPrice: grouped(Math.round(figure(OutputRes.PremWithServTax) + saving), rules),
      disctAmt: full ? grouped(OutputRes.LngTrmDisc ?? 0, rules) : undefined,
      hideInstalment: !(full && entry.Duration === '3' && figure(sumInsured) === 300000),
      hideDiscountDiv: !full,
      disPersec: figure(OutputRes[rules.figures.familyRate]) + figure(OutputRes.LngTrmDiscRate),
      sumInsured,
      sumInsuredTitle: option?.suminsured_text ?? returnAmountTitle(figure(sumInsured), 1),
      IndexID,
      savings: String(Math.round(saving)),
      ...commonMembers(answer, entry, policy),
    }
    return rules.finishCard?.(card, policy) ?? card
  })
}

/** Whether two premiums have the same sum, term and way to pay. Their numbers change whenever they are priced. */
export const isSameOffer = (one: PlanCard, other: PlanCard) =>
  figure(one.sumInsured) === figure(other.sumInsured) &&
  (['Installment', 'ptTitle', 'DurationYears'] as const).every(
    name => String(one[name]) === String(other[name]),
  )

/** The first insured person's sum, which is everybody's in a floater. */
const pricedSum = ({ InputParameters }: PricedPolicy) => pricedRows(InputParameters)[0].SumInsured

const commonMembers = (answer: EnquiryData, entry: PricedEntry, policy: PricedPolicy) => ({
  selected: true,
  clickColorChange: false,
  UID: entry.UID,
  Request: policy.InputParameters,
  CalculatedServiceResp: policy.OutputRes,
  ReferenceNo: answer.RefrenceNo,
  QuotationID: answer.QuotationID,
})

function grouped(amount: number | string, { figures }: CardRules): string {
  const value = figure(amount)
  return figures.grouping === 'indian' ? (addCommas(value) ?? '') : groupThousands(value)
}
