import dayjs from 'dayjs'
import { type DateClass, dashed, dateOf, invalidDob } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { statusesOf } from '../../core/people'
import {
  type BeneficiaryRow,
  inserted,
  type PlanCard,
  type ProceedRequest,
  pricedRows,
} from '../../core/records'
import { getRelationForOtherMembers } from '../../core/relations'
import { titleCase } from '../../core/words'
import { coversIn } from '../../kits/covers/covers'
import type { Proposal, ProposalProduct, RowSources } from '../../kits/proposal/definition'
import { relationAmong } from './relations'

/** A nominee's age, as this product counts it: in years of 365 days. */
export function nomineeYears(date: string | undefined, now: Date): number | undefined {
  const born = dateOf(date)
  return born && Math.floor(dayjs(now).startOf('day').diff(born, 'day') / 365)
}

/** The relations that only an adult nominee can have, and who is an adult. */
export const nomineeRules = {
  adultOnly: ['Self', 'Spouse', 'Mother', 'Father', 'Uncle', 'Aunt'],
  classOf(date: string, now: Date): DateClass {
    if (invalidDob(date, now)) return '2'
    return (nomineeYears(date, now) ?? 0) >= 18 ? '0' : '1'
  },
}

/** `isTemplate`: ready-made covers, whose customers are asked for no health account. */
function accident(isTemplate: boolean): ProposalProduct {
  return {
    title: 'Accident Orvin',
    kyc: 'plain',
    keepsReference: isTemplate || undefined,
    savePath: () => 'QuotePurchase.svc/Proceed_Policy',
    thirdGender: 'Others',
    nomineeRules,
    nomineeName: titleCase,
    // On the screens the proposer is "Self" to everybody. The rows have the real relation.
    relationTo: () => 'Self',
    relationAmong,
    statuses: isTemplate ? statusesOf(undefined, 'M') : statusesOf(),
    salutation: { MX: isTemplate ? [] : ['proposer'], MS: [] },
    client: (usual, { kind }) => (kind === 'quote' ? { ...usual, DOB: dashed(usual.DOB) } : usual),
    row: (usual, proposal, sources) => rowOf(usual, proposal, sources, isTemplate),
    request: (usual, proposal) => requestOf(usual, proposal, isTemplate),
  }
}

export const accidentProposal = accident(false)
export const templateProposal = accident(true)

function rowOf(
  usual: BeneficiaryRow,
  { kind, now, resumed, members: [proposer] }: Proposal,
  { card, priced }: RowSources,
  isTemplate: boolean,
): BeneficiaryRow {
  const isFirst = kind === 'quote'
  const isEarly = isFirst || kind === 'proposer'
  const hasNominee = !isEarly || (kind === 'proposer' && resumed && !!card.NomineeRelation)
  const isCorrected = kind === 'review' || kind === 'declaration'
  const { PrimaryCover, SecondaryCover } = priced
  const { AppointeeName, AptRelWithominee = '' } = usual
  const NomineeAge = hasNominee ? String(nomineeYears(card.nomineeAge, now) ?? '') : ''
  // "Self" stands for the proposer: the record needs the real relation instead.
  const NomineeRelation =
    usual.NomineeRelation === 'Self'
      ? getRelationForOtherMembers(card.title, proposer.Gender)
      : usual.NomineeRelation
  const RelationName = isCorrected ? card.title : undefined
  const appointee = {
    AppointeeName,
    AptRelWithominee: isFirst || (isEarly && !isTemplate) ? AptRelWithominee : undefined,
    AppointeeRelationshipwithNominee: isFirst ? undefined : hasNominee ? (card.appointeeRelation ?? '') : '',
  }
  const row: BeneficiaryRow = {
    ...usual,
    MemberId: priced.MemberId,
    InsuredDob: dashed(usual.InsuredDob),
    DeductibleDiscount: isFirst ? '' : isEarly || kind === 'nominee' ? usual.DeductibleDiscount : '0',
    NomineeRelation,
    AnualIncome: card.annualIncome ?? '',
    AbhaNo: isTemplate ? undefined : usual.AbhaNo,
    ...(isFirst && { NomineeName: 'A', NomineeRelation: 'SON' }),
  }
  return inserted(row, {
    ...(isFirst || isTemplate
      ? { NomineeName: { RelationName }, Weight: { NomineeAge, ...appointee } }
      : { NomineeRelation: { RelationName, NomineeAge, ...appointee } }),
    AbhaNo: { abhaAgree: isFirst && !isTemplate ? 'Y' : undefined },
    DiseaseMedicalHistoryList: { PrimaryCover, SecondaryCover },
  })
}

/**
 * The record has the chosen premium as the term that was priced. In the last save, `TotalFullPayment` is what is paid
 * first: the whole term, or one instalment.
 */
function requestOf(usual: ProceedRequest, { kind, card, members }: Proposal, isTemplate: boolean): object {
  const { PremWithServTax, ...term } = card.CalculatedServiceResp
  const { QuotationID, UID } = card
  const { IsCmEmployee, BeneficiaryDetails, MemberDetails, CardDetails, ...Risk } = usual.Risk
  return {
    ...usual,
    Risk: {
      ...inserted(Risk, { Installments: { IscmEmployee: IsCmEmployee } }),
      [kind === 'quote' ? 'beneficiaryDetailsMember' : 'BeneficiaryDetails']: BeneficiaryDetails,
      MemberDetails: members.map(member => ({
        ...member,
        GenderText: member.Gender,
        nomineeDOB: member.nomineeAge,
      })),
      CardDetails: {
        ...term,
        ...(kind === 'confirmation' && { TotalFullPayment: PremWithServTax }),
        ...(isTemplate && { QuotationID, UID }),
      },
    },
  }
}

/** What a person is insured for, by the rows that were priced. */
export function sumsInsured({ Request }: PlanCard, { code }: MemberCard) {
  const isMeant = ({ Relation }: BeneficiaryRow) => Relation.toUpperCase() === code.toUpperCase()
  return coversIn(pricedRows(Request).find(isMeant) ?? {})
}
