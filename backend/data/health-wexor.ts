/** Members, plans and rates of Health Wexor: not on sale yet. */
export const wexorData = {
  WexorDiseases: [],
}
