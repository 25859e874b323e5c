import { figure } from '../../core/amounts'
import { listOf } from '../../core/answer'
import type { MemberCard } from '../../core/members'
import { type BeneficiaryRow, beneficiaryRow, inserted, type PlanCard } from '../../core/records'
import { type CoverCode, coverLists, type PricedCover } from '../../kits/covers/covers'

/** What a term costs, for each way to pay: a row of `EMIDetails`. */
export type Term = Record<string, string | number>

/** `Data` of the answer to an enquiry. The first entry of `PurchaseResponse` has all terms. */
export interface AccidentData {
  RefrenceNo: string
  QuotationID: string
  PurchaseResponse: { UID: string; Result_pa: { Root: PricedRoot } }[]
}

interface PricedRoot {
  Status?: string
  ValidationError?: string
  Policy: { NewDataSet: { PremiumDeatils: PricedCover[]; EMIDetails: Term[] } } | null
}

/** Covers and terms of an answer. One that failed has none, even if it repeats figures. */
export function pricedIn({ PurchaseResponse: [entry] }: Pick<AccidentData, 'PurchaseResponse'>) {
  const root = entry?.Result_pa?.Root
  const { PremiumDeatils, EMIDetails } = root?.Policy?.NewDataSet ?? {}
  const terms = listOf(EMIDetails)
  return root?.Status !== 'Fail' && terms.length ? { covers: listOf(PremiumDeatils), terms } : undefined
}

/** A row for each term, the shortest first. Where a row does not tell its years, its place does. */
const termsIn = (data: AccidentData): Term[] =>
  (pricedIn(data)?.terms ?? []).map((term, i) => ({ ...term, Duration: term.Duration || String(i + 1) }))

/** What a single year costs. */
export const yearIn = (data: AccidentData) => termsIn(data).find(({ Duration }) => Number(Duration) === 1)

export type Way = 'FULL' | 'Monthly' | 'Quarterly' | 'HalfYearly' | 'OneTime'

const atOnce: Way[] = ['FULL', 'OneTime']

/** What is due at first: the whole term, or one instalment. */
const dueOf = (term: Term, way: Way) =>
  figure(atOnce.includes(way) ? term.TotalFullPayment : term[`${way}EmiPayment`])

/** In whole rupees. Only a premium with a cess is paid to the paisa. */
function amountOf(term: Term, way: Way): string {
  const due = dueOf(term, way)
  return String(atOnce.includes(way) && figure(term.KeralaCess) ? due : Math.round(due))
}

interface Quoted {
  QuotationID: string
  UID: string
  ReferenceNo: string
  PolicyType: string
  rows: BeneficiaryRow[]
}

/** A term and a way to pay, as a premium that the kits can sell. `before`: its price without the long-term discount. */
export function accidentCard(
  { QuotationID, UID, ReferenceNo, PolicyType, rows }: Quoted,
  term: Term,
  way: Way,
  before = 0,
): PlanCard {
  const PremWithServTax = amountOf(term, way)
  const Duration = String(term.Duration)
  return {
    QuotationID,
    UID,
    ReferenceNo,
    Installment: way,
    selected: true,
    clickColorChange: false,
    ptTitle: Duration,
    discountAmount: PremWithServTax,
    saveAmount: String(Math.max(0, before - Number(PremWithServTax))),
    Request: { PolicyType, Duration, Installments: way, BeneficiaryDetails: { Member: rows } },
    CalculatedServiceResp: { ...term, PremWithServTax },
  }
}

/** The premiums in an answer for one way to pay. Instalments are sold for several years only. */
export function accidentCards(data: AccidentData, PolicyType: string, rows: BeneficiaryRow[], way: Way) {
  const { QuotationID, RefrenceNo: ReferenceNo, PurchaseResponse } = data
  const quoted = { QuotationID, UID: PurchaseResponse[0].UID, ReferenceNo, PolicyType, rows }
  const isFull = way === 'FULL'
  const aYear = yearIn(data)
  return termsIn(data)
    .filter(term => (isFull || Number(term.Duration) > 1) && dueOf(term, way) > 0)
    .map(term => {
      const before = isFull ? Math.round(figure(aYear?.TotalFullPayment) * Number(term.Duration)) : 0
      return accidentCard(quoted, term, way, before)
    })
}

/** What an enquiry says of the insured persons. */
export const insuredRows = (
  members: MemberCard[],
  sumOf: (member: MemberCard) => (code: CoverCode) => string,
): BeneficiaryRow[] =>
  members.map((member, i) => {
    const { PrimaryCover, SecondaryCover } = coverLists(sumOf(member))
    const usual = beneficiaryRow({
      MemberId: i + 1,
      InsuredDob: member.age,
      InsuredGender: member.Gender,
      InsuredOccpn: member.occupationCode,
      CoverType: 'MERROW',
      Relation: member.code,
      AnualIncome: member.annualIncome ?? '',
      MedicalLoading: '0',
      PreExstDisease: 'N',
      AptRelWithominee: undefined,
    })
    // The enquiry leaves out temporary disability for a first son.
    const Cover = PrimaryCover.Cover.filter(({ CoverCode }) => member.code !== 'SON' || CoverCode !== 'TT')
    return inserted(usual, {
      NomineeRelation: { maritalCode: member.maritalCode },
      AppointeeName: { AppointeeRelationshipwithNominee: '' },
      AbhaNo: { abhaAgree: 'Y' },
      DiseaseMedicalHistoryList: { PrimaryCover: { Cover }, SecondaryCover },
    })
  })

/** The same covers once more, for persons whose details may have been corrected since. */
export const correctedRows = (rows: BeneficiaryRow[], members: MemberCard[]): BeneficiaryRow[] =>
  rows.map((row, i) => ({ ...row, InsuredDob: members[i].age, InsuredGender: members[i].Gender }))
