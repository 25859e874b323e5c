/**
 * One insured person, from the picker to the policy. The whole card is saved with the proposal and
 * comes back when it is resumed: every name here is stored data, screen flags included.
 */
export interface MemberCard {
  code: string
  title: string
  /** Text where the back end prices tobacco apart. */
  smoking: boolean | 'Y' | 'N'
  smokingText: string
  /** "1" adult, "2" child. */
  popupType: string
  showMarried: boolean
  maritalStatus: string
  maritalCode: string
  /** A date of birth "DD-MM-YYYY"; the code of an age band in offline quotes. */
  age: string
  ageText: string
  insuredCode: string
  insuredAmtText: string
  showDependent: boolean
  showAddAnotherBtn: boolean
  PolicyType: string
  showFamilyMemberOnScreen: boolean
  disableRemove: boolean
  ShowInsurenceAmt: boolean
  insuredPlanTypeCode: string
  insuredPlanTypeText: string
  insuredAmtInDigit: string
  Height: string
  HeightText: string
  Weight: string
  ProposerDetailsDivShow: boolean
  medicalDeclaration: boolean
  showMedicalQuestions: boolean
  nominee: string
  AbhaNo: string
  abhaAgree: string
  NomineeRelation: string
  NomineeAge: string
  appointeeMember: string
  AptRelWithominee: string
  memberSelectedOnAddmember: boolean
  removeDelete: boolean
  imgUrl: string
  detailsSaved: boolean

  Gender?: string
  genderText?: string
  DeductibleDiscount?: string
  bmiLoading?: string
  loadingPerc?: number | string
  proposerName?: string
  proposerEmail?: string
  mobile?: string
  /** The mobile number that the customer's one-time password confirmed. */
  verifiedNumber?: string
  pincode?: string
  city?: string
  state?: string
  address?: string
  address2?: string
  address3?: string
  corpAddress?: string
  corpPinCode?: string
  corpState?: string
  corpCity?: string
  occupation?: string
  occupationCode?: string
  pan?: string
  /** The nominee's date of birth "DD-MM-YYYY". */
  nomineeAge?: string
  appointeeName?: string
  appointeeRelation?: string
  titleProposer?: string
  isDisabled?: boolean
}
