import type { App } from '../../app/app'
import { slashed } from '../../core/dates'
import { callServiceForFirstTimeDetails } from '../../core/enquiry'
import { isInsured, isYes, type MemberCard } from '../../core/members'
import { type BeneficiaryRow, beneficiaryRow, type ClientNode } from '../../core/records'
import type { SumInsuredOption } from '../../core/sums'
import type { PlanDefinition } from './definition'

/** Asks what these members pay for the given sums, for every term. */
export function enquiryRequest(
  app: App,
  definition: PlanDefinition,
  members: MemberCard[],
  sumOf: (member: MemberCard) => SumInsuredOption | undefined,
  Installments: string[],
): object {
  const rows = members
    .filter(isInsured)
    .map((member, index) => definition.row(enquiryRow(member, index + 1, sumOf(member)), member, app))
  const common = callServiceForFirstTimeDetails(app.session, members[0].PolicyType, rows, members)
  const request = { ...common, Installments }
  return definition.finishRequest?.(request, app, members) ?? request
}

/** Smokers pay ten per cent more, on top of the loading for height and weight. */
export const withSmokerLoading = (usual: BeneficiaryRow, { smoking }: MemberCard): BeneficiaryRow => ({
  ...usual,
  MedicalLoading: Number(usual.MedicalLoading) + (isYes(smoking) ? 10 : 0),
})

/** What most products say of an insured person. Names, occupation and nominee come with the proposal. */
const enquiryRow = (
  { age, code, DeductibleDiscount, Height, Weight, bmiLoading, loadingPerc }: MemberCard,
  MemberId: number,
  option: SumInsuredOption | undefined,
) =>
  beneficiaryRow({
    MemberId,
    InsuredDob: age,
    CoverType: option?.title.toUpperCase() ?? '',
    SumInsured: option?.suminsured ?? '',
    DeductibleDiscount,
    Relation: code,
    Height: Math.floor(Number(Height)),
    Weight,
    MedicalLoading: bmiLoading === 'Yes' ? Number(loadingPerc) : 0,
  })

/** The customer as some insurers want it before the KYC check. */
export const uncheckedClient = (client: ClientNode): ClientNode => ({
  ...client,
  DOB: slashed(client.DOB),
  CKYCNo: '',
  CKYCRefNo: '',
  VIPFlag: 'N',
  VIPCategory: '',
})

/** The bank's branch and staff who sell, and no partner. Without `session`, nobody of a bank is named. */
export const bankMembers = (session?: App['session']) => ({
  CMBankBranchStaffID: '1F',
  BranchReferenceID: session ? session.bankStaff.bankBranchCode : '1S',
  BankStaffID: session ? session.bankStaff.StaffCode : '',
  BankCustomerID: '',
  PartnerRefNo: '',
  PayorID: '',
  PayerName: '',
})
