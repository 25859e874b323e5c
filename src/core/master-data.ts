import { figure, ungrouped } from './amounts'

/** The master data that the app fetches when it starts, as far as pages read it. */
export interface AppData {
  appid: string
  versionControl: VersionControl
  posVerification: string
  NomineeRelation: { Code: string; NomineeTitle: string }[]
  AppointeeRelation: { Code: string; AppointeeTitle: string }[]
  BankDetails: object[]
  Masters: Masters
  Premiums: PremiumRate[]
  Premiums_HU_A60: PremiumRate[]
  Premiums_HU_B60: PremiumRate[]
  Premiums_YRV: PremiumRate[]
  CriticalIllnessBooster_X_YRV: PremiumRate[]
  CriticalIllnessBooster_XX_YRV: PremiumRate[]
  /** Here `suminsured` is the premium, not a sum insured. */
  RoadAmbulanceCharges_YRV: { agecode: string; roadcharges: number; suminsured: number }[]
  PlanType_HOR: PlanRow[]
  Suminsured_HRW: SumRow[]
  Age_QB: { AgeCode: string; ageTitle: string }[]
  Suminsured_QB: (SumRow & { plancode: string })[]
  Members_QB_Offline: PremiumTable<{ Amtqb: string | number }>[]
  PA_MembersLst: MasterRow[]
  WexorDiseases: MasterRow[]
  stu_data: { Deductibles: DeductibleRow[] }
  stu_premium: { Deductibles: DeductibleRow[]; FFactorChild: { Age: string; FF: string | number }[] }
}

/** Fetched apart from the other master data, and kept on the phone under these names. */
export interface VehicleData {
  bikeMasterDetails: {
    RTO_Master: { RTOCode: string; CityRTO: string }[]
    MakeModel_Master: BikeModel[]
    InsuredDetails_Master: { InsuredName: string; InsuredCode: string }[]
    PAToUnnamed_Master: MasterRow[]
  }
  FourWheelersMasterDetails: { MakeModel_Master: VehicleModel[]; PAToUnnamed_Master: MasterRow[] }
}

export interface BikeModel extends Omit<VehicleModel, 'Make' | 'VehCode'> {
  MakeModel: string
  VehicleCode: string
}
export interface VehicleModel {
  Make: string
  VehCode: string
  MakeName1: string
  CC: string
  SeatingCapacity: string
  CarryingCapacity: string
  BodyType: string
  FuelCode: string
}

export interface Masters {
  ProductMaster: { code: string; title: string }[]
  Age: AgeBand[]
  Age_HU: AgeBand[]
  Age_YRV: AgeBand[]
  Members: MasterRow[]
  Members_HU: MasterRow[]
  Members_HU_IND: MasterRow[]
  Members_YRV: MasterRow[]
  Members_YRV_IND: MasterRow[]
  Members_MRW: MasterRow[]
  Members_MRW_IND: MasterRow[]
  Members_hrw: MasterRow[]
  Members_PA_Templates: MasterRow[]
  PolicyType: MasterRow[]
  PlanType: PlanRow[]
  PlanType_HU: PlanRow[]
  PlanType_YRV: PlanRow[]
  PlanType_MRW: PlanRow[]
  Installments: InstalmentRow[]
  Installments_HU: InstalmentRow[]
  Installments_YRV: InstalmentRow[]
  Installments_MRW: InstalmentRow[]
  Loading: { smokingload: { perc: number }[]; indifloaterload: { frequencyCode: string; perc: number }[] }
  Discount: {
    longtermdisc: { ptcode: string; perc: number }[]
    flyfloaterdisc: { agecode: string; perc: number }[]
    indifloaterdisc: { perc: number }[]
  }
  Occupation: { OccCode: string; OccTitle: string }[]
  PA_Occupation: { OccupationCode: string; occupationName: string; category: string }[]
  Occupation_PA_Templates: { PAOccID: string; PAOccTitle: string; PaOccCode: string; ExtraInfo: string }[]
}

export interface VersionControl {
  version: string
  forceUpdate: string
}
export interface MasterRow {
  code: string
  title: string
}
export interface AgeBand {
  ageCode: string
  title: string
  min: number
  max: number
  /** The discount, in per cent, of a person insured with the family. Only some products keep it here. */
  floaterDiscount?: number
}
export interface PlanRow {
  plancode: string
  title: string
  isquote: boolean
  suminsured: SumRow[]
  /** The deductibles on offer: what customers pay themselves before the insurer pays. */
  detavailable?: { sicode: string; amount: number; perc: number }[]
}
export interface SumRow {
  sicode: string
  suminsured: number
  /** The sum in short, "5L", if the back end sends it. */
  suminsured_text?: string
}
export interface DeductibleRow {
  Amount: string | number
  SumInsured?: { Amt: string | number }[] | null
}
/** Premiums by sum insured and age. */
export interface PremiumTable<Sum> {
  SumInsured: (Sum & { Premium: { AgeLimit: string; PremiumAmt: string | number }[] })[]
}
export interface InstalmentRow {
  CMCode: string
  frequencyCode: string
  frequencyTitle: string
}
export interface PremiumRate {
  agecode: string
  sicode: string
  rate: number
}

const figures = new Set([
  ...['perc', 'rate', 'min', 'max', 'amount', 'suminsured', 'roadcharges', 'Consumables'],
  ...['floaterDis', 'floaterDiscount', 'Amount', 'Amt', 'Amtqb', 'PremiumAmt', 'FF'],
])

const instalments = ['M', 'Q', 'HY', 'A']

const codes = new Set([
  ...['agecode', 'ageCode', 'AgeCode', 'sicode', 'plancode', 'ptcode', 'category', 'ExtraInfo'],
  ...['OccupationCode', 'PaOccCode', 'OccCode', 'BankCode'],
])

/** Turns figures into numbers and codes into texts, in place: answers and files mix the two up. */
export function asAgreed<T>(tables: T): T {
  if (!tables || typeof tables !== 'object') return tables
  const members = tables as Record<string, unknown>
  for (const [name, value] of Object.entries(members)) {
    if (typeof value === 'object') asAgreed(value)
    else if (name === 'isquote') members[name] = /^(true|yes|y|1)$/i.test(String(value))
    else if (figures.has(name) && ungrouped(value) && Number.isFinite(Number(ungrouped(value))))
      members[name] = figure(value)
    else if (codes.has(name)) members[name] = String(value)
    // Every other code means that the premium is paid at once.
    else if (name === 'frequencyCode' && !instalments.includes(String(value))) members[name] = 'OT'
  }
  return tables
}

/** The members that hold one record. Any other record without a list is meant as a list of one. */
const single = new Set([
  ...['versionControl', 'Masters', 'Loading', 'Discount', 'stu_data', 'stu_premium', 'Premium'],
  ...['bikeMasterDetails', 'FourWheelersMasterDetails'],
])

/** Turns each list of an answer into an array, in place. One that came as "" or null is removed. */
export function withLists<T>(tables: T, isGroup = true): T {
  for (const [name, value] of Object.entries(tables ?? {})) {
    if (isGroup && (value === null || value === '')) delete (tables as Record<string, unknown>)[name]
    if (!value || typeof value !== 'object') continue
    const isSingle = single.has(name)
    withLists(value, isSingle)
    const isList = Array.isArray(tables) || Array.isArray(value) || isSingle
    if (!isList) Object.assign(tables as object, { [name]: [value] })
  }
  return tables
}

/** The tables, with each missing list taken from the earlier ones. */
export function withEarlier<T extends object>(tables: T, earlier: object = {}): T {
  const all = { ...tables } as Record<string, unknown>
  for (const [name, was] of Object.entries(earlier)) {
    if (Array.isArray(was)) all[name] ??= was
    else if (was && typeof was === 'object') all[name] = withEarlier(all[name] ?? {}, was)
  }
  return all as T
}

/** Whether an answer has all the tables without which nobody can be insured. */
export const isWhole = ({ Masters, Premiums, NomineeRelation }: Partial<AppData>) =>
  [Masters?.Members, Masters?.Age, Masters?.PlanType, Premiums, NomineeRelation].every(list => list?.length)
