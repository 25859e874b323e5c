import type { App } from '../../app/app'
import type { AgeBand, PlanRow, PremiumRate } from '../../core/master-data'

/** The tables of this product come with the app. */
export interface ZadidoTables {
  Masters: {
    PlanType_HNR: (PlanRow & { OptionalCover: { sicode: string; amount: number }[] })[]
    /** Per cent off for a member of a family, by age. */
    Age_HNR: { min: number; max: number; floaterDis: number }[]
    Members_Offline_HNR: AgeBand[]
  }
  TBL_PREMIUMS_AGEWISEMALE_HNR: PremiumRate[]
  PREMIUMS_AGEWISEFEMALE_HNR: PremiumRate[]
  /** By age, plan, and the sum insured that equals the amount. */
  TBL_PREMIUMS_CRITICALCARE_HNR: (PremiumRate & { plancode: string })[]
}

export const tablesOf = ({ store }: App) => store.record<ZadidoTables>('AppData_HNR')
