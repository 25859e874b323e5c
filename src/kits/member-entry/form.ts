import type { MemberCard } from '../../core/members'

export const marriedStatusArray = [
  { code: 'Single', title: 'Single', maritalCode: 'S' },
  { code: 'Married', title: 'Married', maritalCode: 'M' },
  { code: 'Live-In Partner', title: 'Live in relationship', maritalCode: 'L' },
  { code: 'Divorced', title: 'Divorced', maritalCode: 'D' },
  { code: 'Widow / Widower', title: 'Widow / Widower', maritalCode: 'W' },
]

/** What is entered for one member. It reaches the card only when it is saved. */
export interface MemberForm {
  /** A date of birth "DD-MM-YYYY". */
  memberAge: string
  /** Feet and inches: "5' 7". */
  enteredHeight: string
  personWt: string
  memberSmokes: boolean
  marriedStatus: string
  /** The member's own sum insured, on an individual policy. */
  slide: string
  selectdeductSumInsured: string
}

export const formOf = (card: MemberCard): MemberForm => ({
  memberAge: card.age,
  enteredHeight: card.HeightText.replace('"', ''),
  personWt: card.Weight,
  memberSmokes: card.smoking === true,
  marriedStatus: card.maritalStatus,
  slide: card.insuredCode,
  selectdeductSumInsured: card.DeductibleDiscount ?? '0',
})
