import { spokenSum } from './amounts'
import { listOf } from './answer'
import type { PlanRow, SumRow } from './master-data'
import type { MemberCard } from './members'
import type { SessionStore } from './stores'
import { capital } from './words'

export interface SumInsuredOption {
  planIndex: number
  plancode: string
  title: string
  /** Its place among the sums insured of its plan. */
  place: number
  sicode: string
  suminsured: number
  /** The sum in short: in the words of the master data, if it has any. */
  suminsured_text: string
  amtTitle: string
  amtTitle2: string
  /** Shown once the option is chosen. */
  amtSelectedTitle: string
}

/** A sum in lakhs or crores: "5L", "1.5Cr"; type 2 spells the unit out. */
export function returnAmountTitle(amount: number, type: 1 | 2 | 3): string {
  const lakhs = amount / 1e5
  const crores = amount / 1e7
  if (lakhs < 100 && Number.isInteger(lakhs)) return type === 2 ? `${lakhs} Lakhs` : `${lakhs}L`
  return type === 2 && lakhs >= 100 ? `${crores} Crore` : `${crores}Cr`
}

/** The sum that a person is insured for. Plans may share the codes of sums, so the person's own plan is tried first. */
export function sumOf(options: SumInsuredOption[], { insuredCode, insuredPlanTypeText }: MemberCard) {
  const alike = options.filter(({ sicode }) => sicode === insuredCode)
  return alike.find(({ title }) => title.toUpperCase() === insuredPlanTypeText) ?? alike[0]
}

/** Every sum insured of the plans on offer. */
export function getSumInsuredArray(plans: PlanRow[]): SumInsuredOption[] {
  return plans.flatMap(({ isquote, plancode, title, suminsured: sums }, planIndex) =>
    (isquote ? listOf(sums) : []).map(({ sicode, suminsured, suminsured_text: worded }, place) => {
      const suminsured_text = worded || returnAmountTitle(suminsured, 1)
      return {
        planIndex,
        plancode,
        title,
        place,
        sicode,
        suminsured,
        suminsured_text,
        amtTitle: `₹${suminsured_text}`,
        amtTitle2: `₹ ${returnAmountTitle(suminsured, 3)}`,
        amtSelectedTitle: returnAmountTitle(suminsured, 2),
      }
    }),
  )
}

/** Whether the user is a point-of-sale agent, who may sell only the lower sums insured. */
export const isPointOfSale = (session: SessionStore) =>
  session.get('Ispos') === 'true' && session.get('posVerification') === 'Y'

/** The sums as choices of a list, with their plans. In a product without plans, title and code are the same. */
export const sumChoices = (options: SumInsuredOption[]) =>
  options.map(({ sicode, suminsured, plancode, title }) => ({
    code: sicode,
    title: title === plancode ? spokenSum(suminsured) : `${spokenSum(suminsured)}, ${capital(title)}`,
  }))

/** The sums insured of a product without plans, as the only plan of that product. */
export const withoutPlan = (code: string, suminsured: SumRow[] = []): PlanRow[] => [
  { plancode: code, title: code, isquote: true, suminsured },
]

/** What a person's card holds once this sum was chosen: it decides the plan, too. */
export const coverOf = ({ sicode, plancode, title }: SumInsuredOption, insuredAmtText: string) => ({
  insuredCode: sicode,
  insuredAmtText,
  insuredPlanTypeCode: plancode,
  insuredPlanTypeText: title.toUpperCase(),
})
