import { ageYears } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { sentStatus } from '../../core/people'
import type { PlanCard } from '../../core/records'
import { refusalOf } from '../../core/refusals'

export interface Borrower {
  firstName: string
  middleName: string
  lastName: string
}

/** Splits up a name. Of four words or more, only the first and the last are taken. */
export function borrowerOf(name = ''): Borrower {
  const names = name.split(' ')
  return {
    firstName: names[0],
    middleName: names.length === 3 ? names[1] : '',
    lastName: names.slice(1).at(-1) ?? '',
  }
}

export const tooLittle = (premium: number) => premium < 8000
export const TOO_LITTLE =
  'Minimum payment amount for fibe payment is Rs.8000 or above. Please choose an alternative payment option for amounts less than Rs.8000.'

const TOO_YOUNG =
  'Minimum age for fibe payment is 21 or above. Please choose an alternative payment option for age less than 21.'

/** Why the lender would not take this borrower. */
export const financingRefusal = (borrower: Borrower, premium: number, { age }: MemberCard, now: Date) =>
  refusalOf(
    [
      [!borrower.firstName.trim(), 'Please enter first name', 'firstName'],
      [!borrower.lastName.trim(), 'Please enter last name', 'lastName'],
      [tooLittle(premium), TOO_LITTLE],
      [(ageYears(age, now) ?? 0) < 21, TOO_YOUNG],
    ],
    borrower,
  )

/** The lender reads the month first. */
const monthFirst = (date: string) => date.replace(/^(\d+)-(\d+)/, '$2-$1')

interface Loan {
  ids: { QuotationID: string; UID: string; PID?: string }
  borrower: Borrower
  proposer: MemberCard
  card: PlanCard
  /** The product's name at the lender. */
  product: string
}

export const financingRequest = ({ ids, borrower, proposer, card, product }: Loan) => ({
  ...ids,
  borrowerFirstName: borrower.firstName,
  borrowerMiddleName: borrower.middleName,
  borrowerLastName: borrower.lastName,
  borrowerDob: monthFirst(proposer.age),
  borrowerGender: proposer.genderText,
  borrowerEmail: proposer.proposerEmail,
  borrowerPhone: proposer.mobile,
  borrowerAddressLine1: [proposer.address, proposer.address2, proposer.address3].join(' ').trim(),
  borrowerAddressLine2: '',
  borrowerPincode: proposer.pincode,
  applicationPremiumAmount: card.CalculatedServiceResp.PremWithServTax,
  productTenure: card.Request.Duration,
  applicationNo: card.ReferenceNo,
  applicationProductName: product,
  businessType: 'NB',
  City: proposer.city,
  State: proposer.state,
  employmentType: 'SALARIED',
  panNumber: proposer.pan,
  maritalStatus: sentStatus(proposer),
  policyApplicantName: '',
  isBorrowerPrimaryHolder: true,
  customerConsent: true,
})
