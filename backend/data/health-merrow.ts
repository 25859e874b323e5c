/** Members, plans and rates of Health Merrow: not on sale yet. */
export const merrowData = {
  Masters: {
    Members_MRW: [],
    Members_MRW_IND: [],
    PlanType_MRW: [],
    Installments_MRW: [],
  },
}

/** The tables that the app fetches apart from the others. */
export const merrowTables = {
  Masters: { Age_MRW: [], Members_MRW: [], PlanType_MRW: [], Installments_MRW: [], Suminsured_MRW: [] },
  Premiums_MRW: [],
}
