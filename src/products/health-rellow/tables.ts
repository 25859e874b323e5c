import type { App } from '../../app/app'
import type { AgeBand, PremiumRate, SumRow } from '../../core/master-data'

/** The tables of quick quotes, which come with the app. */
interface RellowTables {
  Suminsured_HRW: SumRow[]
  Premiums_HRW_1X: PremiumRate[]
  Premiums_HRW_2X: PremiumRate[]
  Masters: { Age_HRW: AgeBand[] }
}

export const tablesOf = ({ store }: App) => store.record<RellowTables>('AppData_hor')
