/** Deductibles and rates of Zelmar Top-up: not on sale yet. */
export const topUpData = {
  stu_data: { Deductibles: [] },
  stu_premium: { Deductibles: [], FFactorChild: [] },
}
