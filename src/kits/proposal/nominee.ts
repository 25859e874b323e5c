import { now } from '../../core/clock'
import { isDateValid } from '../../core/dates'
import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { getRelationForOtherMembers, NomineeRelationCheck, type RelationOption } from '../../core/relations'
import type { Sale } from '../../core/sale'
import { isSameName } from '../../core/words'
import type { ProposalProduct } from './definition'

export interface NomineeForm {
  nomineeRelation: string
  nomineeName: string
  /** The nominee's date of birth "DD-MM-YYYY". */
  nomineeDate: string
  appointeeName: string
  appointeeRelation: string
  /** The appointee's date of birth; absent where the product does not ask for it. */
  appointeeAge?: string
}

export type Appointee = Pick<NomineeForm, 'appointeeName' | 'appointeeRelation' | 'appointeeAge'>

/** The fields of an appointee, filled from a card, or empty. */
export const appointeeOf = (
  { asksAppointeeBirth }: ProposalProduct,
  { appointeeName = '', appointeeRelation = '', appointeeAge = '' }: Partial<Appointee> = {},
): Appointee => ({ appointeeName, appointeeRelation, ...(asksAppointeeBirth && { appointeeAge }) })

/**
 * The relations on offer for a person's nominee: those of the master data and of the insured persons, but never the
 * proposer. An unmarried proposer has no spouse, and "Son" would be one of "Son1" and "Son2". To another person, such as
 * the proposer's father, spouse and son may be somebody else.
 */
export function nomineeOptions(
  { notNominated = [] }: ProposalProduct,
  data: AppData | undefined,
  members: MemberCard[],
  card = members[0],
): RelationOption[] {
  const isProposer = card === members[0]
  const isSingle = isProposer && ['Divorced', 'Single', 'Widow / Widower'].includes(card.maritalStatus)
  const insured = members.map(({ code, title }) => ({ Code: code, title }))
  const all = [...NomineeRelationCheck(data, isSingle ? 'S' : 'M'), ...insured]
  const titles = all.map(({ title }) => title)
  const numbered = ['Son', 'Daughter'].filter(child => isProposer && titles.includes(`${child}1`))
  const unwanted = ['Self', 'Proposer', ...notNominated, ...numbered]
  return all.filter(
    ({ Code, title }, i) =>
      titles.indexOf(title) === i && !unwanted.includes(title) && !unwanted.includes(Code),
  )
}

/** The nominee of a card, for the form. A relation that is no longer on offer is left out, as after a divorce. */
export const nomineeOf = (
  product: ProposalProduct,
  card: MemberCard,
  options: RelationOption[],
): NomineeForm => ({
  nomineeRelation: options.find(({ title }) => title === card.NomineeRelation)?.title ?? '',
  nomineeName: card.nominee ?? '',
  nomineeDate: card.nomineeAge ?? '',
  ...appointeeOf(product, card),
})

/**
 * Whether the nominee stays when another relation is chosen: a divorced proposer's does, unless it is an insured
 * person, who has one relation alone.
 */
export const keepsNominee = (members: MemberCard[], { nomineeName, nomineeDate }: NomineeForm) =>
  members[0].maritalStatus === 'Divorced' &&
  !members.some(({ proposerName, age }) => isSameName(proposerName, nomineeName) && age === nomineeDate)

/** Who can act for a minor, for products that do not take this from the master data. */
export const usualAppointees: RelationOption[] = [
  { Code: 'MOTH', title: 'Mother' },
  { Code: 'FATH', title: 'Father' },
  { Code: 'UNCLE', title: 'Uncle' },
  { Code: 'AUNT', title: 'Aunt' },
  { Code: 'SIST', title: 'Sister' },
  { Code: 'BROTH', title: 'Brother' },
]

const nobody = { appointeeMember: '', AptRelWithominee: '' }

/** What a person of the sale is called as somebody's nominee. */
export const relationOf = (
  { relationTo = getRelationForOtherMembers, relationAmong }: ProposalProduct,
  [proposer]: MemberCard[],
  person: MemberCard,
  card: MemberCard,
) =>
  (person === proposer
    ? relationTo(card.title, proposer.Gender)
    : card !== proposer && relationAmong
      ? relationAmong(person, card)
      : person.title) ?? ''

/** How the name of a person of the sale is written as that of somebody's nominee. */
export const nameOf = (
  { nomineeName }: ProposalProduct,
  [proposer]: MemberCard[],
  { proposerName = '' }: MemberCard,
  card: MemberCard,
) => (nomineeName && card === proposer ? nomineeName(proposerName) : proposerName)

const textsIn = ({ nominee: nomineeName = '', NomineeRelation: nomineeRelation = '' }: MemberCard) => ({
  nomineeName,
  nomineeRelation,
})

/**
 * The person of the sale who has a nominee's name and relation: as entered just now, or else as the card says.
 * Undefined where two persons fit.
 */
export function personNamed(
  product: ProposalProduct,
  members: MemberCard[],
  card: MemberCard,
  { nomineeName, nomineeRelation }: Pick<NomineeForm, 'nomineeName' | 'nomineeRelation'> = textsIn(card),
) {
  const fitting = members.filter(
    person =>
      person !== card &&
      isSameName(person.proposerName, nomineeName) &&
      relationOf(product, members, person, card) === nomineeRelation,
  )
  return fitting.length === 1 ? fitting[0] : undefined
}

/** The person with the chosen relation. The proposer can name any of the others, and they only the proposer. */
export const personRelated = (
  product: ProposalProduct,
  members: MemberCard[],
  card: MemberCard,
  relation: string,
) =>
  members.find(
    person =>
      person !== card &&
      [person, card].includes(members[0]) &&
      relationOf(product, members, person, card) === relation,
  )

/** Writes a nominee into somebody's card, and remembers whether that is a person of the sale. */
export function nominate(product: ProposalProduct, sale: Sale, card: MemberCard, form: NomineeForm) {
  const { nomineeRelation, nomineeName, nomineeDate, appointeeName, appointeeRelation } = form
  const { nominees } = sale.purchase
  const person = personNamed(product, sale.members, card, form)
  if (person) nominees.set(card, person)
  else nominees.delete(card)
  Object.assign(card, {
    nominee: nomineeName.trim(),
    NomineeRelation: nomineeRelation,
    nomineeAge: nomineeDate,
    ...appointeeOf(product, form),
    appointeeMember: appointeeName,
    AptRelWithominee: appointeeRelation,
  })
}

/** Writes the proposer's nominee, or none. Everybody else who has named nobody gets the proposer. */
export function writeNominee(product: ProposalProduct, sale: Sale, form?: NomineeForm) {
  const [proposer, ...others] = sale.members
  if (form) nominate(product, sale, proposer, form)
  else sale.forgetNominee(proposer)
  for (const card of others) if (!card.nominee) sale.purchase.nominees.set(card, proposer)
}

/** Called before each save: nominees who are persons of the sale get their present names, and adults no appointee. */
export function nameNominees(product: ProposalProduct, sale: Sale) {
  const { members } = sale
  const { nominees } = sale.purchase
  const { appointeeOnEveryCard, nomineeRules = {} } = product
  const { classOf = isDateValid } = nomineeRules
  const [proposer] = members
  for (const card of members) {
    const person = nominees.get(card)
    // A corrected name may now be that of a nominee who was typed: nobody can tell which of the two is meant.
    const namesake = !person && personNamed(product, members, card)
    if (namesake && namesake.age !== card.nomineeAge) sale.forgetNominee(card)
    if (person)
      Object.assign(card, {
        nominee: nameOf(product, members, person, card),
        NomineeRelation: relationOf(product, members, person, card),
        nomineeAge: person.age,
      })
    if (classOf(card.nomineeAge ?? '', now()) !== '0') continue
    const { appointeeMember, AptRelWithominee } =
      appointeeOnEveryCard && person === proposer ? proposer : nobody
    Object.assign(card, appointeeOf(product), { appointeeMember, AptRelWithominee })
  }
}

/** Finds among the persons of a saved proposal who is whose nominee. */
export function findNominees(product: ProposalProduct, { members, purchase: { nominees } }: Sale) {
  for (const card of members) {
    const person = personNamed(product, members, card)
    if (person) nominees.set(card, person)
  }
}
