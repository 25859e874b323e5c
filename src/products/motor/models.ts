import type { App } from '../../app/app'
import { listOf } from '../../core/answer'
import type { BikeModel, VehicleData, VehicleModel } from '../../core/master-data'
import { isSameName } from '../../core/words'
import type { VehicleKind } from './risk-rows'

/** The keys under which the phone stores the master data. */
const keys = { bike: 'bikeMasterDetails', car: 'FourWheelersMasterDetails' } as const

/** Either record may be missing, or any list in it. */
const masterOf = <Kind extends VehicleKind>({ store }: App, kind: Kind) =>
  store.record<Partial<VehicleData[(typeof keys)[Kind]]>>(keys[kind])

/** A bike's model, with the member names of a car's. */
const asCar = ({ MakeModel: Make, VehicleCode: VehCode, ...row }: BikeModel) => ({ Make, VehCode, ...row })

export const modelsOf = (app: App, kind: VehicleKind): VehicleModel[] =>
  kind === 'car'
    ? listOf(masterOf(app, kind)?.MakeModel_Master)
    : listOf(masterOf(app, kind)?.MakeModel_Master).map(asCar)

/** The models of an answer, which come as JSON; undefined where it holds none. */
export function modelsIn(text = ''): VehicleModel[] | undefined {
  try {
    const models = JSON.parse(text)
    return typeof models === 'object' && models ? listOf(models) : undefined
  } catch {
    return undefined
  }
}

export const passengerSums = (app: App, kind: VehicleKind) => listOf(masterOf(app, kind)?.PAToUnnamed_Master)

/** Bikes and cars have the same offices and insurers: the master data of bikes holds them. */
export const officesOf = (app: App) => listOf(masterOf(app, 'bike')?.RTO_Master)
export const insurersOf = (app: App) => listOf(masterOf(app, 'bike')?.InsuredDetails_Master)
export const insurerCalled = (app: App, name: string) =>
  insurersOf(app).find(({ InsuredName }) => isSameName(InsuredName, name))

export const officeChoices = (app: App) =>
  officesOf(app).map(({ RTOCode: code, CityRTO: title }) => ({ code, title }))
export const modelChoices = (models: VehicleModel[]) =>
  models.map(({ VehCode: code, Make: title }) => ({ code, title }))

/** What the answers keep of a chosen model. */
export const masterDetails = ({ CC, SeatingCapacity, CarryingCapacity, FuelCode }: VehicleModel) => ({
  cc: CC,
  seatingCapacity: SeatingCapacity,
  carryingCapacity: CarryingCapacity,
  fuelcode: { DIESEL: 'D', CNG: 'C', LPG: 'L' }[FuelCode] ?? 'P',
})
