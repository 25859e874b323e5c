import { isInsured, type MemberCard, membersArrayFunction } from '../../core/members'
import { Purchase, type Sale } from '../../core/sale'

type Name = keyof MemberCard

/** What a product asks before its premiums, and how its cards start. */
export interface EarlyAnswers {
  /** What is different in a new card of this product. */
  card?: Partial<MemberCard>
  /** What this product asks of a person before its premiums, beside the usual. */
  asksEarly?(card: MemberCard): Name[]
  /** Nobody is asked for date of birth, status, build or habits before the premiums. */
  asksDetailsLate?: true
  /** The proposer's home is asked first: the premiums depend on it. */
  pricedByHome?: true
}

/** The cover, and what the members' pages keep of it. */
const cover: Name[] = [
  ...(['code', 'title', 'imgUrl', 'popupType', 'PolicyType', 'detailsSaved', 'removeDelete'] as const),
  ...(['showMarried', 'showDependent', 'showAddAnotherBtn', 'showFamilyMemberOnScreen'] as const),
  ...(['disableRemove', 'memberSelectedOnAddmember', 'ShowInsurenceAmt', 'ProposerDetailsDivShow'] as const),
  ...(['insuredCode', 'insuredAmtText', 'insuredPlanTypeCode', 'insuredPlanTypeText'] as const),
  ...(['DeductibleDiscount', 'BaseSubLimit', 'optSubLimitToggle'] as const),
  ...(['CriticalCare', 'AccidentCare', 'AccidentalDeath'] as const),
]
/** What most products want to know of everybody. */
const details: Name[] = [
  ...(['age', 'ageText', 'maritalStatus', 'maritalCode', 'proposerNationality'] as const),
  ...(['Height', 'HeightText', 'Weight', 'bmiLoading', 'loadingPerc'] as const),
  ...(['smoking', 'smokingText', 'tobbacco', 'tobbaccoText', 'Tobacco', 'memberTobacco'] as const),
]
const home: Name[] = ['pincode', 'city', 'state']

const earlyNames = ({ asksEarly, asksDetailsLate }: EarlyAnswers, card: MemberCard) => [
  ...cover,
  ...(asksDetailsLate ? [] : details),
  ...(asksEarly?.(card) ?? []),
]

/** Starts a card anew, but for what stays. It is still the same object, because others know the person by it. */
function renew(card: MemberCard, { card: start }: EarlyAnswers, stays: (name: Name) => boolean) {
  const names = Object.keys(card) as Name[]
  const kept = Object.fromEntries(names.filter(stays).map(name => [name, card[name]]))
  const fresh = { ...membersArrayFunction([card])[0], ...start, ...kept }
  for (const name of names) delete (card as Partial<MemberCard>)[name]
  Object.assign(card, fresh)
}

/** Begins the purchase of another buyer. The cards keep only what this product asks before its premiums. */
export function startAgain(sale: Sale, product: EarlyAnswers) {
  const first = product.pricedByHome ? home : []
  sale.purchase = new Purchase()
  for (const card of sale.members) {
    const buysOnly = !isInsured(card)
    const isMarked = card.isSelected === 'N' && sale.insured.length > 0
    const early = buysOnly ? first : [...earlyNames(product, card), ...first]
    renew(card, product, name => early.includes(name))
    if (isMarked) markBuyer(card, sale.insured)
  }
}

/** Takes the proposer out of the insured persons. The card keeps the buyer's name, contact and address. */
export function takeOutProposer(card: MemberCard, product: EarlyAnswers) {
  const asked = earlyNames(product, card)
  renew(card, product, name => !asked.includes(name))
}

/** How the insurer's records mark a proposer who buys for others alone. */
const marks: Partial<MemberCard> = {
  title: 'Proposer',
  SumInsured: '',
  isSelected: 'N',
  bmiLoading: 'No',
  loadingPerc: 0,
  ProposerDetailsDivShow: true,
  detailsSaved: true,
}

export function markBuyer(card: MemberCard, [{ PolicyType }]: MemberCard[]) {
  Object.assign(card, marks, { PolicyType, maritalCode: card.maritalStatus && card.maritalCode })
}

/** Takes the marks off, for pages where the proposer can be insured again. */
export function unmarkBuyer(card: MemberCard) {
  if (isInsured(card)) return
  for (const name of Object.keys(marks) as Name[]) delete (card as Partial<MemberCard>)[name]
  Object.assign(card, { title: 'Self', detailsSaved: false, ProposerDetailsDivShow: false })
}
