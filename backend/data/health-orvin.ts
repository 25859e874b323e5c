/** Members, plans and rates of Health Orvin: not on sale yet. */
export const orvinData = {
  Age_HOR: [],
  PlanType_HOR: [],
}
