/** Members, plans and rates of Zudav Health: not on sale yet. */
export const zudavData = {
  Masters: {
    Age_YRV: [],
    Members_YRV: [],
    Members_YRV_IND: [],
    PlanType_YRV: [],
    Installments_YRV: [],
  },
  Premiums_YRV: [],
  CriticalIllnessBooster_X_YRV: [],
  CriticalIllnessBooster_XX_YRV: [],
  RoadAmbulanceCharges_YRV: [],
}
