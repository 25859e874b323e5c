import type { VehicleData, VehicleModel } from '../../src/core/master-data'

type Row = [code: string, make: string, model: string, cc: string, fuel: string, value: number]

const bikes: Row[] = [
  ['B101', 'ZEPHYRO', 'GLIDE 110', '109', 'PETROL', 62000],
  ['B102', 'ZEPHYRO', 'STORM 150', '149', 'PETROL', 95000],
  ['B103', 'TARKANO', 'CITY 125', '124', 'PETROL', 78000],
  ['B104', 'TARKANO', 'RIDGE 350', '349', 'PETROL', 185000],
]
const cars: Row[] = [
  ['C201', 'MIRAVO', 'PICO LX', '998', 'PETROL', 520000],
  ['C202', 'MIRAVO', 'PICO GAS', '998', 'CNG', 610000],
  ['C203', 'ORLANDIS', 'VISTA D', '1498', 'DIESEL', 1150000],
  ['C204', 'ORLANDIS', 'TERRA', '1997', 'DIESEL', 1890000],
]

const modelRow =
  (body: string, seats: string) =>
  ([VehCode, make, model, CC, FuelCode]: Row): VehicleModel => ({
    Make: `${make} ${model}`,
    VehCode,
    MakeName1: make,
    CC,
    SeatingCapacity: seats,
    CarryingCapacity: seats,
    BodyType: body,
    FuelCode,
  })

export const carModels = cars.map(modelRow('CAR', '5'))
export const bikeModels = bikes.map(modelRow('BIKE', '2'))

/** What each model costs when new. */
export const newValues = new Map([...bikes, ...cars].map(([code, , , , , value]) => [code, value]))

/** Registration offices, by the first four characters of their plates. */
const offices: Record<string, string> = {
  MH01: 'MUMBAI TARDEO',
  MH02: 'MUMBAI ANDHERI',
  MH12: 'PUNE',
  DL3C: 'DELHI SHEIKH SARAI',
  DL8C: 'DELHI WAZIRPUR',
  GJ01: 'AHMEDABAD',
  KA01: 'BENGALURU KORAMANGALA',
  KL07: 'KOCHI',
  TN09: 'CHENNAI WEST',
}
/** Some names end in a blank, as they do in lists that have grown over years. */
const insurers = ['Arden General ', 'Bellis General', 'Cormorant Insurance', 'Dunlin Assurance']
const passengerSums = ['50000', '100000', '200000'].map(code => ({
  code,
  title: `₹${Number(code).toLocaleString('en-IN')}`,
}))

export const vehicleData: VehicleData = {
  bikeMasterDetails: {
    RTO_Master: Object.entries(offices).map(([RTOCode, city]) => ({
      RTOCode,
      CityRTO: `${city} (${RTOCode})`,
    })),
    MakeModel_Master: bikeModels.map(({ Make: MakeModel, VehCode: VehicleCode, ...row }) => ({
      ...row,
      MakeModel,
      VehicleCode,
    })),
    InsuredDetails_Master: insurers.map((InsuredName, i) => ({ InsuredName, InsuredCode: `N${i + 11}` })),
    PAToUnnamed_Master: passengerSums,
  },
  FourWheelersMasterDetails: { MakeModel_Master: carModels, PAToUnnamed_Master: passengerSums },
}
