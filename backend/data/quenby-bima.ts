/** Members, plans and rates of Quenby Bima: not on sale yet. */
export const quenbyData = {
  Age_QB: [],
  Suminsured_QB: [],
  Members_QB_Offline: [],
}
