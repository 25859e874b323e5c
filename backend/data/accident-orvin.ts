/** Members, plans and rates of Accident Orvin: not on sale yet. */
export const accidentData = {
  Masters: {
    PA_Occupation: [],
    Members_PA_Templates: [],
    Occupation_PA_Templates: [],
  },
  PA_MembersLst: [],
}
