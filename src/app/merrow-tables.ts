import {
  type AgeBand,
  type InstalmentRow,
  type MasterRow,
  type PlanRow,
  type PremiumRate,
  withLists,
} from '../core/master-data'
import type { App } from './app'
import { startRequest } from './start-request'

/** The tables for quick quotes of Health Merrow, which are fetched by a request of their own. */
export interface MerrowTables {
  Masters: {
    Age_MRW: AgeBand[]
    Members_MRW: MasterRow[]
    PlanType_MRW: PlanRow[]
    Installments_MRW: InstalmentRow[]
    /** What consumables add to a person's yearly premium. */
    Suminsured_MRW: { sicode: string; Consumables: number }[]
  }
  Premiums_MRW: PremiumRate[]
}

export const merrowTables = ({ store }: App) => store.record<MerrowTables>('AppData_MRW')

/** Fetches the tables. If an answer lacks one that quotes need, the earlier tables stay. */
export async function storeMerrowTables(app: App, quiet?: true) {
  const path = 'MRWQuoteEnquiry.svc/GetBootstrapDetails_MRW'
  const manner = { signedOut: true, quiet, needs: 'Masters' } as const
  const answer = await app.service.ask<Partial<MerrowTables>>(path, startRequest(app), manner)
  if (answer?.ReturnCode !== '0') return
  const { Masters, Premiums_MRW } = withLists(answer.Data)
  const lists = [Premiums_MRW, Masters?.Members_MRW, Masters?.Age_MRW, Masters?.PlanType_MRW]
  if (lists.every(list => list?.length)) app.store.setRecord('AppData_MRW', answer.Data)
}
