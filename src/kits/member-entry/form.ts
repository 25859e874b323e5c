import { isYes, type MemberCard } from '../../core/members'
import { maritalCodeOf, type marriedStatusArray } from '../../core/people'

export const genders = [
  { code: 'male', title: 'Male' },
  { code: 'female', title: 'Female' },
  { code: 'other', title: 'Other' },
] as const

/** A gender as the cards of quick quotes hold it. */
export const genderFlags = (gender: string) => ({
  male: gender === 'male',
  female: gender === 'female',
  other: gender === 'other',
})

/** Tobacco as the cards hold it where it is asked. */
export const tobaccoOf = ({ memberTobbacco }: Pick<MemberForm, 'memberTobbacco'>): Partial<MemberCard> => ({
  tobbacco: memberTobbacco ? 'Y' : 'N',
  tobbaccoText: memberTobbacco ? 'Tobbacco consumer' : '',
})

/** The same with smoking, which has a price of its own. */
export const habitsOf = (form: Pick<MemberForm, 'memberSmokes' | 'memberTobbacco'>): Partial<MemberCard> => ({
  smoking: form.memberSmokes ? 'Y' : 'N',
  ...tobaccoOf(form),
})

/** What is entered for one member. It reaches the card only when it is saved. */
export interface MemberForm {
  /** A date of birth "DD-MM-YYYY", or the code of an age band. */
  memberAge: string
  /** Feet and inches: "5' 7". */
  enteredHeight: string
  personWt: string
  memberSmokes: boolean
  memberTobbacco: boolean
  gender: string
  marriedStatus: string
  proposerNationality: string
  occupationCode: string
  annualIncome: string
  /** Some treatments are paid up to a limit only, for a lower premium. */
  optSubLimitToggle: boolean
  /** The code of the member's sum insured, or of the one that all share. */
  slide: string
  selectdeductSumInsured: string
}

const likelyGender = ({ title }: MemberCard) => (/daughter|mother|sister/i.test(title) ? 'female' : 'male')

export const formOf = (card: MemberCard): MemberForm => ({
  memberAge: card.age,
  enteredHeight: card.HeightText.replace('"', ''),
  personWt: card.Weight,
  memberSmokes: isYes(card.smoking),
  memberTobbacco: isYes(card.tobbacco),
  gender: genders.find(({ code }) => card[code])?.code ?? likelyGender(card),
  marriedStatus: card.maritalStatus,
  proposerNationality: card.proposerNationality ?? 'Indian',
  occupationCode: card.occupationCode ?? '',
  annualIncome: card.AnnualIncome ?? '',
  optSubLimitToggle: !!card.optSubLimitToggle,
  slide: card.insuredCode,
  selectdeductSumInsured: card.DeductibleDiscount ?? '0',
})

/** The habits and the status of a member. */
export const usualAnswers = (
  { memberSmokes, marriedStatus }: MemberForm,
  statuses?: typeof marriedStatusArray,
): Partial<MemberCard> => ({
  smoking: memberSmokes,
  smokingText: memberSmokes ? 'Smoking' : '',
  maritalStatus: marriedStatus,
  maritalCode: maritalCodeOf(marriedStatus, statuses),
})
