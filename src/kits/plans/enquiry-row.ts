import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, noMedicalHistory } from '../../core/records'
import type { SumInsuredOption } from '../../core/sums'

/** What every enquiry says of an insured person. Names, occupation and nominee come with the proposal. */
export const enquiryRow = (
  { age, code, Height, Weight, bmiLoading, loadingPerc }: MemberCard,
  MemberId: number,
  option: SumInsuredOption | undefined,
): BeneficiaryRow => ({
  MemberId,
  InsuredName: '',
  InsuredDob: age,
  InsuredGender: '',
  InsuredOccpn: '',
  CoverType: option?.title.toUpperCase() ?? '',
  SumInsured: option?.suminsured ?? '',
  DeductibleDiscount: 0,
  Relation: code,
  NomineeName: '',
  NomineeRelation: '',
  AnualIncome: '',
  Height: Math.floor(Number(Height)),
  Weight,
  NomineeAge: '',
  AppointeeName: '',
  AptRelWithominee: '',
  MedicalLoading: bmiLoading === 'Yes' ? Number(loadingPerc) : 0,
  PreExstDisease: '',
  AbhaNo: '',
  DiseaseMedicalHistoryList: noMedicalHistory,
})
