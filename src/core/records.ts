import { listOf } from './answer'
import type { MemberCard } from './members'

/** Passed on as it came, text or number: never convert it. */
type Held = string | number | null

/** The proposer as the back end receives it. */
export interface ClientNode {
  ClientType: string
  CreationType: string
  Salutation: string
  FirstName?: string
  LastName: string
  DOB: string
  Gender?: string
  MaritalStatus: string
  Occupation?: string
  PANNo?: string
  proposerNationality?: string
  othersNationality?: string
  // All pages but the proposer's send both under a key that ends in a blank.
  'proposerNationality '?: string
  'othersNationality '?: string
  GSTIN: string
  AadharNo?: string
  CKYCNo?: string
  CKYCRefNo?: string
  EIANo: string
  CKYC?: object
  Address1: ClientAddress
  Address2?: ClientAddress
  VIPFlag?: string
  VIPCategory?: string
}

interface ClientAddress {
  AddrLine1?: string
  AddrLine2?: string
  AddrLine3?: string
  Landmark: string
  Pincode?: string
  City?: string
  State?: string
  Country: string
  AddressType: string
  HomeTelNo: string
  OfficeTelNo: string
  FAXNO: string
  MobileNo?: string
  EmailAddr?: string
  alternativeEmail?: string
  alternativeMobile?: string
}

/** One insured person, as priced and as proposed. */
export interface BeneficiaryRow {
  MemberId: Held
  InsuredName?: string
  InsuredDob: string
  InsuredGender?: string
  InsuredOccpn?: string
  CoverType: Held
  SumInsured: Held
  DeductibleDiscount?: Held
  Relation: string
  NomineeName?: string
  RelationName?: string
  NomineeRelation?: string
  AnualIncome: string | number
  Height: Held
  Weight: Held
  BMI?: string
  Smoking?: string
  Tobacco?: string
  IsGoodHealth?: string
  IsExistingLunorPolicy?: string
  AdditionalInformation?: string
  NomineeAge?: string
  AppointeeName?: string
  AptRelWithominee?: string
  MedicalLoading: Held
  additionalnformationDeclairation?: string
  medicalDeclarationCover?: boolean
  medicalDeclaration?: boolean
  BaseSubLimit?: string
  PreExstDisease: string
  AbhaNo?: string

  // Used by some products only. Several replace a member above under another name.
  InsuredSalutation?: string
  InsuredRelation?: string
  CriticalCare?: string
  AccidentCare?: string
  AccidentalDeath?: string
  Plantype?: Held
  Deductible?: Held
  Alcohol?: string
  IsExistingMerrowPolicy?: string
  NomineeDOB?: string
  AppointeeDOB?: string
  AptRelWithNominee?: string
  ApointeeRelation?: string
  AppointeeRelationshipwithNominee?: string
  OptionalSubLimit?: string
  abhaAgree?: string
  maritalCode?: string
  PrimaryCover?: unknown
  SecondaryCover?: unknown

  DiseaseMedicalHistoryList: {
    DiseaseMedicalHistory: { PreExistingDiseaseCode: string; MedicalHistoryDetail: string }
  }
}

interface RiskNode {
  BranchReferenceID?: string
  BankStaffID?: string
  CMBankBranchStaffID?: string
  BankCustomerID?: string
  PartnerRefNo?: string
  PayorID?: string
  PayerName?: string
  PolicyType: string
  Duration: Held
  Installments?: Held
  IsCmEmployee?: string
  IsPos?: string

  // Used by some products only.
  IscmEmployee?: string
  IsOnlineDiscount?: string
  CoverType?: Held
  CoPay?: Held
  Consumable?: string
  BaseCover?: object
  OptionalCover?: object
  Discounting?: object
  HealthDetails?: object
  TotalPremiumAmount?: Held

  BeneficiaryDetails: BeneficiaryRow[]
  MemberDetails?: MemberCard[]
  CardDetails?: PlanCard
}

/** Asks for the premiums of a group of persons. */
export interface EnquiryRequest {
  Duration: string[]
  Installments: string[]
  RefrenceNo: string
  ProductType?: string
  Client: ClientNode
  QuotationID?: string
  Risk: RiskNode
}

/** Saves a proposal as far as it has come: `stage` tells which page saves it. */
export interface ProceedRequest {
  QuotationID: string
  UID: string
  stage: string
  Client: Partial<ClientNode>
  wFlag?: string
  SentToOutSourcePrint?: number
  Product?: object[]
  PF?: string
  version?: string
  Risk: Partial<RiskNode>
  VIPFlag?: string
  VIPCategory?: string
}

/** A priced request as the back end repeats it in its answer. */
export interface EchoedRequest {
  PolicyType: string
  Duration: Held
  Installments: Held
  Consumable?: string
  /** A single record where one person is insured. */
  BeneficiaryDetails: { Member: BeneficiaryRow | BeneficiaryRow[] }
}

/** The insured persons of a priced request. */
export const pricedRows = ({ BeneficiaryDetails }: Pick<EchoedRequest, 'BeneficiaryDetails'>) =>
  listOf(BeneficiaryDetails.Member)

/** The price as the back end broke it down. It is sent back unchanged, so read its amounts with `figure`. */
export interface CalculatedServiceResp {
  PremWithServTax: string | number
  [figure: string]: string | number
}

/**
 * One premium on offer. The chosen card travels whole with the proposal and comes back when it is
 * resumed, the texts and flags of the screen included.
 */
export interface PlanCard {
  UID: string
  QuotationID: string
  ReferenceNo: string
  Request: EchoedRequest
  CalculatedServiceResp: CalculatedServiceResp
  Installment: string
  /** True on every card but the chosen one. */
  selected: boolean
  clickColorChange: boolean

  // On the cards of an individual quote: one card for each term.
  ptTitle?: string
  yearAmount?: string
  discountAmount?: string
  saveAmount?: string
  totalDiscount?: string | number
  hideInstalmentIndiv?: boolean
  showDiscountPerc?: boolean
  installmentTitle?: string
  installmentLoading?: string | number

  // On the cards of a floater, a sum for the whole family: one card for each term and sum insured.
  DurationYears?: string
  HideOneYear?: boolean
  showPrice?: string
  oldPrice?: string
  disctAmt?: string
  hideInstalment?: boolean
  hideDiscountDiv?: boolean
  disPersec?: number
  sumInsured?: Held
  sumInsuredTitle?: string
  IndexID?: number
  savings?: string
}

/** An address with the values that are known; the others go out empty. */
export const clientAddress = (AddressType: 'R' | 'P', known: Partial<ClientAddress>): ClientAddress => ({
  AddrLine1: '',
  AddrLine2: '',
  AddrLine3: '',
  Landmark: '',
  Pincode: '',
  City: '',
  State: '',
  Country: 'IND',
  AddressType,
  HomeTelNo: '',
  OfficeTelNo: '',
  FAXNO: '',
  MobileNo: '',
  EmailAddr: '',
  ...known,
})

/** An insured person with the values that are known; the others go out empty, or not at all. */
export const beneficiaryRow = (known: Partial<BeneficiaryRow>): BeneficiaryRow => ({
  MemberId: '',
  InsuredName: '',
  InsuredDob: '',
  InsuredGender: '',
  InsuredOccpn: '',
  CoverType: '',
  SumInsured: '',
  DeductibleDiscount: '',
  Relation: '',
  NomineeName: '',
  RelationName: undefined,
  NomineeRelation: '',
  AnualIncome: '',
  Height: '',
  Weight: '',
  NomineeAge: '',
  AppointeeName: '',
  AptRelWithominee: '',
  MedicalLoading: '',
  BaseSubLimit: undefined,
  PreExstDisease: '',
  AbhaNo: '',
  DiseaseMedicalHistoryList: {
    DiseaseMedicalHistory: { PreExistingDiseaseCode: '', MedicalHistoryDetail: '' },
  },
  ...known,
})

/** Puts each group of members right after the member that is its key, even those that stood elsewhere before. */
export function inserted<T extends object>(record: T, after: { [name in keyof T]?: Partial<T> }): T {
  const groups: Record<string, object | undefined> = after
  const further = Object.assign({}, ...Object.values(groups))
  const members = Object.entries(record).filter(([name]) => !(name in further))
  return Object.fromEntries(
    members.flatMap(member => [member, ...Object.entries(groups[member[0]] ?? {})]),
  ) as T
}
