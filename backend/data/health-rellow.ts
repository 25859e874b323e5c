import packaged from '../../public/assets/BootstrapDetails_HRW.json'

/** The app and the insurer go by the same tables. */
export const rellowTables = packaged.BootstrapDetails_HRWResult.Data_Offline

export const rellowData = {
  Masters: {
    Members_hrw: [
      { code: 'SELF', title: 'Self' },
      { code: 'SPOU', title: 'Spouse' },
      { code: 'SON', title: 'Son' },
      { code: 'DAUG', title: 'Daughter' },
      { code: 'FATH', title: 'Father' },
      { code: 'MOTH', title: 'Mother' },
      { code: 'Father in law', title: 'Father-In-Law' },
      { code: 'Mother in law', title: 'Mother-In-Law' },
    ],
  },
  Suminsured_HRW: rellowTables.Suminsured_HRW,
}
