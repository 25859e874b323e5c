import { rupees } from '../../core/amounts'
import { isInsured, type MemberCard } from '../../core/members'
import type { PlanCard } from '../../core/records'
import { capital, years } from '../../core/words'
import { cardSummary } from '../proposal/summary'

/** What a card of the review tells; entries without a value are left out. */
export type Facts = Record<string, string | number | undefined | null>

/** How a premium is paid, by the back end's word: "Full", "Half-yearly". */
export const paymentText = (installment: string) => capital(installment).replace('Halfy', 'Half-y')

export function factsOfPolicy(card: PlanCard, members: MemberCard[]): Facts {
  const { policyType, totalSI, policyTerm, installment, premium } = cardSummary(card)
  return {
    'Quote number': card.ReferenceNo,
    'Policy type': policyType,
    'Sum insured': rupees(totalSI),
    Term: years(policyTerm),
    Payment: paymentText(installment),
    Premium: rupees(premium),
    Insured: members
      .filter(isInsured)
      .map(({ title }) => title)
      .join(', '),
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
  Nominee: member.nominee && `${member.nominee}, ${member.NomineeRelation}`,
})
