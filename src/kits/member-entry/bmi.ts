import { getBMI } from '../../core/checks'
import type { MemberCard } from '../../core/members'
import type { MemberForm } from './form'
import { heightOf } from './height'

export interface BmiTable {
  /** The ages that are tested, both included; absent: nobody is. */
  ages?: [from: number, to: number]
  lowest: number
  /** Loadings in percent, each up to and including a body-mass index; above the last nobody is insured. */
  loadings: [upTo: number, percent: number][]
  /** Only whole centimetres of a height count. */
  wholeCentimetres?: true
}

export const usualBmi: BmiTable = {
  ages: [16, 50],
  lowest: 18.5,
  loadings: [
    [32, 0],
    [34, 15],
  ],
}

export const UNFIT =
  "Insured person's BMI is either obese or underweight. We apologise that you cannot purchase on app . Kindly contact our nearest branch office."

const UNTESTED = { bmiLoading: 'No', loadingPerc: '' }

/** What a member's build adds to the premium; undefined for one who cannot be insured. */
export function buildLoading(table: BmiTable, years: number, height: string, weight: string) {
  const [from, to] = table.ages ?? []
  if (from === undefined || to === undefined || years < from || years > to) return UNTESTED
  const bmi = Number(getBMI(table.wholeCentimetres ? Math.floor(Number(height)) : height, weight))
  const loading = table.loadings.find(([upTo]) => bmi <= upTo)
  if (!loading || bmi < table.lowest) return undefined
  return bmi < 30 ? { bmiLoading: 'No', loadingPerc: 0 } : { bmiLoading: 'Yes', loadingPerc: loading[1] }
}

/** Height and weight as a card holds them, in whole kilograms, with their loading. Quick quotes may leave them open. */
export function buildOf(table: BmiTable, form: MemberForm, years: number): Partial<MemberCard> | undefined {
  const { val: Height = '', filledText: HeightText = '' } = heightOf(form.enteredHeight) ?? {}
  const Weight = form.personWt && `${Math.round(Number(form.personWt))}`
  const loading = Height && Weight ? buildLoading(table, years, Height, Weight) : UNTESTED
  return loading && { Height, HeightText, Weight, ...loading }
}
