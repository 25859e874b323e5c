import type { App } from '../../app/app'
import type { VehicleData, VehicleModel } from '../../core/master-data'
import type { VehicleKind } from './risk'

/** Where the phone keeps what there is for each. */
const keys = { bike: 'bikeMasterDetails', car: 'FourWheelersMasterDetails' } as const

export const masterOf = ({ store }: App, kind: VehicleKind) =>
  store.record<VehicleData['FourWheelersMasterDetails']>(keys[kind])

export const modelsOf = (app: App, kind: VehicleKind): VehicleModel[] =>
  masterOf(app, kind)?.MakeModel_Master ?? []

/** Offices and insurers are the same for both. */
export const officesAndInsurers = ({ store }: App) =>
  store.record<VehicleData['bikeMasterDetails']>('bikeMasterDetails')
