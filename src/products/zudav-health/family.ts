import { now } from '../../core/clock'
import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { isPartner } from '../../kits/member-entry/members'
import type { Covers, HealthYRVService } from './HealthYRVService'

/** With a partner, maternity can be covered. */
export const partnerIn = (members: MemberCard[]) => members.find(({ code }) => isPartner(code))

/** Whether there is a child under twelve, whom somebody can accompany in hospital. */
export const hasSmallChild = (members: MemberCard[]) =>
  members.some(({ age }) => (ageYears(age, now()) ?? 12) < 12)

/** The same for a person in a quick quote, which knows small children by the first age band. */
export const isSmall = ({ age }: MemberCard) => age === 'ag001'

/** The covers for these members. Some need a partner or a small child; the deductible is on the proposer's card. */
export function coversFor({ covers, chosen }: HealthYRVService, members: MemberCard[]): Covers {
  const { MaternityBenefit = '', AccompanyingPerson = '' } = chosen
  const theirs = {
    MaternityBenefit: partnerIn(members) ? MaternityBenefit : '',
    AccompanyingPerson: hasSmallChild(members) ? AccompanyingPerson : '',
  }
  const VoluntarilyDeductible = members[0].DeductibleDiscount || '0'
  return {
    ...covers,
    OptionalCover: { ...covers.OptionalCover, ...theirs },
    Discounting: { ...covers.Discounting, VoluntarilyDeductible },
  }
}

/** Why these covers cannot be sold: customers choose no option, or at least three. A deductible counts as one. */
export function optionRefusal({ OptionalCover, Discounting }: Covers, members: MemberCard[]) {
  const { VoluntaryCopay, VoluntarilyDeductible } = Discounting
  const chosen = [
    ...Object.values(OptionalCover).filter(choice => choice !== 'N'),
    ...members.map(({ AccidentalDeath }) => AccidentalDeath),
    VoluntaryCopay,
    Number(VoluntarilyDeductible),
  ].filter(Boolean)
  return [1, 2].includes(chosen.length) ? 'Minimum three optional cover selection is mandatory.' : undefined
}
