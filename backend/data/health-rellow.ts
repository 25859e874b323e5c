/** Members, plans and rates of Health Rellow: not on sale yet. */
export const rellowData = {
  Masters: {
    Members_hrw: [],
  },
  Suminsured_HRW: [],
}
