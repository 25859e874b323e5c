/** The master data of start-up. Only the members that pages read; lists of later products stay loose. */
export interface AppData {
  appid: string
  versionControl: VersionControl
  posVerification: string
  IsPanVisible: string
  NomineeRelation: { Code: string; NomineeTitle: string }[]
  AppointeeRelation: { Code: string; AppointeeTitle: string }[]
  BankDetails: BankRow[]
  Masters: Masters
  Premiums: PremiumRate[]
  Premiums_HU_A60: PremiumRate[]
  Premiums_HU_B60: PremiumRate[]
  stu_data: { Deductibles: unknown[] }
  stu_premium: { Deductibles: unknown[]; FFactorChild: unknown[] }
  Age_QB: unknown[]
  Members_QB_Offline: unknown[]
}

export interface Masters {
  ProductMaster: { code: string; title: string }[]
  Age: AgeBand[]
  Age_HU: AgeBand[]
  Members: MasterRow[]
  Members_HU: MasterRow[]
  Members_HU_IND: MasterRow[]
  PolicyType: MasterRow[]
  PlanType: PlanRow[]
  PlanType_HU: PlanRow[]
  PolicyTerm: { ptcode: string; ptTitle: string }[]
  Installments: InstalmentRow[]
  Installments_HU: InstalmentRow[]
  Loading: { smokingload: { perc: number }[]; indifloaterload: { frequencyCode: string; perc: number }[] }
  Discount: {
    longtermdisc: { ptcode: string; perc: number }[]
    flyfloaterdisc: { agecode: string; perc: number }[]
    indifloaterdisc: { perc: number }[]
  }
  Occupation: { OccCode: string; OccTitle: string }[]
  Salutations: MasterRow[]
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
}
export interface PlanRow {
  plancode: string
  title: string
  isquote: boolean
  suminsured: { sicode: string; suminsured: number; suminsured_text?: string }[]
  detavailable: { sicode: string; amount: number; perc: number }[]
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
export interface BankRow {
  BankName: string
  BankCode: string
}
