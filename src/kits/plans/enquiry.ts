import type { App } from '../../app/app'
import { callServiceForFirstTimeDetails } from '../../core/enquiry'
import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, noMedicalHistory } from '../../core/records'
import type { SumInsuredOption } from '../../core/sums'
import type { PlanDefinition } from './definition'

/** Asks what these members pay for the given sums, for every term. */
export function enquiryRequest(
  { session, service }: App,
  definition: PlanDefinition,
  members: MemberCard[],
  sumOf: (member: MemberCard) => SumInsuredOption | undefined,
  Installments: string[],
): object {
  const rows = members.map((member, index) => {
    const common = enquiryRow(member, index + 1, sumOf(member))
    return { ...common, ...definition.row(common, member, service) }
  })
  const common = callServiceForFirstTimeDetails(session, members[0].PolicyType, rows, members)
  const request = { ...common, Installments }
  return definition.finishRequest?.(request) ?? request
}

/** What every product says of an insured person. Names, occupation and nominee come with the proposal. */
const enquiryRow = (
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
