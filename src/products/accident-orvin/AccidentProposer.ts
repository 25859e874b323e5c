import { now } from '../../core/clock'
import type { MemberCard } from '../../core/members'
import type { BeneficiaryRow, ProceedRequest } from '../../core/records'
import { yearsOf } from '../../kits/member-entry/ages'
import { type Check, dependentChild, inOrder, inWords } from '../../kits/proposer/checks'
import type { ProposerDefinition, ProposerParams, ProposerTab } from '../../kits/proposer/definition'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import { ageLimits } from './ages'
import { accidentCard, type Term, type Way } from './card'
import { isChild } from './relations'

/** What the dashboard hands over: the last save as text, and its ids. */
interface SavedAccident {
  paData: { data: string; referenceNo: string; QuotationID: string; UID: string }
}

type SavedRisk = ProceedRequest['Risk'] & { beneficiaryDetailsMember?: BeneficiaryRow[] }

/** Occupations that no dependent child has, by name: the master data may have other codes than the usual ones. */
const work = [
  ...['Businessman/Businesswoman', 'Housewife/Househusband', 'Retired', 'Salaried'],
  'Self Employed Professional',
]

/** A child who works is not insured. */
export const dependentOnly = ({ title, occupation = '' }: ProposerTab): Check[] =>
  isChild({ title })
    ? [dependentChild, [dependentChild[0], () => work.includes(occupation), dependentChild[2]]]
    : []

/** A corrected date of birth is held to the same limits as the first one. */
const insurable = (tab: ProposerTab): Check[] =>
  ageLimits(tab).map(([isBeyond, toast]) => ['age', ({ age }) => isBeyond(yearsOf(age, now())), toast])

/** The order of the checks and the toast for a wrong date: for the proposer, and then for everybody else. */
const ofProposer = {
  date: "Please select valid member's age.",
  order: ['proposerName', 'mobile', 'proposerEmail', 'pincode', 'address', 'occupationCode', 'age'],
} as const
const ofMember = { date: 'Please enter valid Date of Birth.', order: ['proposerName', 'age'] } as const

function checks(others: Check[], tab: ProposerTab): Check[] {
  const usual = [...insurable(tab), ...others]
  if (tab.purpose) return usual
  const { date, order } = tab.title === 'Self' ? ofProposer : ofMember
  return inOrder(inWords([...usual, ...dependentOnly(tab)], { 'Please enter valid DOB.': date }), order)
}

export const accidentProposer = {
  checks,
  pan: 'optional',
  genders: ['M', 'F'],
  writesGenders: true,
  resendsNominees: true,
} satisfies Partial<ProposerDefinition>

/** Older cards spell genders out, and keep a nominee's date and appointee under names of their own. */
function renewed(card: MemberCard): MemberCard {
  const { GenderText = '', nomineeDOB, appointeeMember, AptRelWithominee } = card
  const Gender = [GenderText, card.Gender ?? ''].find(Boolean)?.toUpperCase()
  return {
    ...card,
    Gender: /^(F|DAUG)/.test(Gender ?? '') ? 'F' : /^(T|O)/.test(Gender ?? '') ? 'T' : 'M',
    nomineeAge: nomineeDOB || card.nomineeAge,
    appointeeName: appointeeMember || card.appointeeName,
    appointeeRelation: AptRelWithominee || card.appointeeRelation,
  }
}

/** Proposer and family, whose occupations and ages have been priced already. */
export abstract class AccidentProposer extends ProposerPage<SavedAccident> {
  /** Adults keep the occupation that was priced. */
  override occupationsOf(member: MemberCard) {
    if (isChild(member)) return super.occupationsOf(member)
    return [{ OccCode: member.occupationCode ?? '', OccTitle: member.occupationName ?? '' }]
  }

  /** An occupation that is corrected here shows on the members' page, too. */
  protected override getMemberContactDetails() {
    super.getMemberContactDetails()
    for (const member of this.memberDetails)
      member.occupationName = member.occupation ?? member.occupationName
  }

  protected override resume({
    buyPageMemberDetailsResult,
    paData,
  }: ProposerParams & SavedAccident): ProposerParams {
    const { data, referenceNo: ReferenceNo, QuotationID, UID } = paData
    const Risk: SavedRisk = JSON.parse(data).Risk
    // The first save names nobody but the customer.
    const rows = (Risk.BeneficiaryDetails ?? Risk.beneficiaryDetailsMember ?? []).map(row => ({
      ...row,
      InsuredName: row.InsuredName ?? '',
    }))
    const quoted = { QuotationID, UID, ReferenceNo, PolicyType: Risk.PolicyType ?? '', rows }
    const term = { ...Risk.CardDetails, Duration: Risk.Duration } as unknown as Term
    return {
      buyPageMemberDetailsResult: buyPageMemberDetailsResult.map(renewed),
      buyPageCardDetailsResult: accidentCard(quoted, term, Risk.Installments as Way),
    }
  }
}
