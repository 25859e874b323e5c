import type { App } from '../../app/app'
import { rupees } from '../../core/amounts'
import { isInsured, type MemberCard, ofEach } from '../../core/members'
import { type PlanCard, pricedRows } from '../../core/records'
import { capital, inYears } from '../../core/words'
import { codeOf, titleOf } from '../../ui/choices'
import { pairCards } from '../proposal/pairing'
import { cardSummary } from '../proposal/summary'
import { controlsOf, type QuotedProduct, sumOptions } from '../quoting/product'

/** What a card of the review tells; entries without a value are left out. */
export type Facts = Record<string, string | number | undefined | null>

/** How a premium is paid, by the back end's word: "Full", "Half-yearly". */
export const paymentText = (installment: string) => capital(installment).replace('Halfy', 'Half-y')

/** `choices`: whatever changed the premium beside the sum insured. */
export function factsOfPolicy(card: PlanCard, members: MemberCard[], choices?: Facts): Facts {
  const { policyType, totalSI, policyTerm, installment, premium } = cardSummary(card)
  return {
    'Quote number': card.ReferenceNo,
    'Policy type': policyType,
    'Sum insured': rupees(totalSI),
    ...choices,
    Term: inYears(policyTerm),
    Payment: paymentText(installment),
    Premium: rupees(premium),
    Insured:
      (policyType === 'Individual' && ownSums(card, members)) ||
      members
        .filter(isInsured)
        .map(({ title }) => title)
        .join(', '),
  }
}

/** For individual policies: what each of several persons is insured for; empty for one person. */
export function ownSums({ Request }: PlanCard, members: MemberCard[]): string {
  const rows = pricedRows(Request)
  const cards = pairCards(rows, members) ?? []
  return cards.length > 1 ? ofEach(cards, (_, i) => rupees(rows[i].SumInsured)) : ''
}

/** The plan, the covers and all else that was chosen beside the premium. */
export function factsOfChoices(
  app: App,
  product: QuotedProduct,
  card: PlanCard,
  members: MemberCard[],
): Facts {
  const rows = pricedRows(card.Request)
  const insured = members.filter(isInsured)
  const isIndividual = card.Request.PolicyType === product.policyTypes.individual
  // Products without plans have a code for a title.
  const names = sumOptions(app, product, isIndividual).map(
    ({ title, plancode }) => title !== plancode && capital(title),
  )
  const plans = rows.map(({ CoverType }) => names.find(name => name === capital(`${CoverType}`)) || '')
  const chosen = controlsOf(app, product, insured).map(({ label, choices, code }) => [
    // Beside the premiums a label may be a request, such as "Select Plan".
    label.replace('Select ', ''),
    titleOf(choices.find(choice => codeOf(choice) === code) ?? ''),
  ])
  return {
    Plan: new Set(plans).size > 1 ? ofEach(pairCards(rows, members) ?? [], (_, i) => plans[i]) : plans[0],
    ...Object.fromEntries(chosen),
    ...product.covers?.(app, insured),
  }
}

export const factsOfContact = (proposer: MemberCard): Facts => ({
  Name: proposer.proposerName,
  'E-mail': proposer.proposerEmail,
  'Mobile number': proposer.mobile,
  Address: [proposer.address, proposer.address2, proposer.address3].filter(Boolean).join(', '),
  City: proposer.city,
  State: proposer.state,
  Pincode: proposer.pincode,
})

export const factsOfInsured = (member: MemberCard): Facts => ({
  Name: member.proposerName,
  Gender: member.genderText,
  'Date of birth': member.age,
  Height: member.HeightText || (member.Height && `${member.Height} cm`),
  Weight: member.Weight && `${member.Weight} kg`,
  Smoking: isInsured(member) ? member.smokingText : '',
  Tobacco: member.tobbaccoText ?? member.TobaccoText,
  Deductible: Number(member.DeductibleDiscount) ? rupees(member.DeductibleDiscount) : '',
  PAN: member.title === 'Self' ? member.pan : '',
  Nominee:
    member.nominee &&
    `${member.nominee}, ${member.NomineeRelation === 'Self' ? 'the proposer' : member.NomineeRelation}`,
})
