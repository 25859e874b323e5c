import type { App } from '../../app/app'
import type { BikeModel, VehicleData, VehicleModel } from '../../core/master-data'
import type { VehicleKind } from './risk-rows'

/** Where the phone keeps what there is for each. */
const keys = { bike: 'bikeMasterDetails', car: 'FourWheelersMasterDetails' } as const

export const masterOf = <Kind extends VehicleKind>({ store }: App, kind: Kind) =>
  store.record<VehicleData[(typeof keys)[Kind]]>(keys[kind])

/** The back end has other names for the same things where a bike is meant. */
const asCar = ({ MakeModel: Make, VehicleCode: VehCode, ...row }: BikeModel) => ({ Make, VehCode, ...row })

export const modelsOf = (app: App, kind: VehicleKind): VehicleModel[] =>
  (kind === 'car'
    ? masterOf(app, kind)?.MakeModel_Master
    : masterOf(app, kind)?.MakeModel_Master.map(asCar)) ?? []

/** Offices and insurers are the same for both. */
export const officesAndInsurers = (app: App) => masterOf(app, 'bike')

/** As suggestions. */
export const officeChoices = (app: App) =>
  (officesAndInsurers(app)?.RTO_Master ?? []).map(({ RTOCode: code, CityRTO: title }) => ({ code, title }))
export const modelChoices = (models: VehicleModel[]) =>
  models.map(({ VehCode: code, Make: title }) => ({ code, title }))
