/** Makes, models and places of bikes and cars: not on sale yet. */
export const vehicleData = {
  bikeMasterDetails: {
    RTO_Master: [],
    MakeModel_Master: [],
    InsuredDetails_Master: [],
    PAToUnnamed_Master: [],
  },
  FourWheelersMasterDetails: { MakeModel_Master: [], PAToUnnamed_Master: [] },
}
