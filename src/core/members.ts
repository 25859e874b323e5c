import type { MasterRow } from './master-data'

/**
 * One insured person, from the picker to the policy. The whole card is saved with the proposal and comes back
 * when that is resumed, so no member may be renamed, not even the flags of the screen.
 */
export interface MemberCard {
  code: string
  title: string
  /** "Y" or "N" in most products that also ask about tobacco, a flag in all others: `isYes` reads both. */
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
  occupation?: string
  occupationCode?: string
  pan?: string
  /** The nominee's date of birth "DD-MM-YYYY". */
  nomineeAge?: string
  appointeeName?: string
  appointeeRelation?: string
  titleProposer?: string
  isDisabled?: boolean

  tobbacco?: 'Y' | 'N'
  tobbaccoText?: string
  proposerNationality?: string
  othersNationality?: string
  medicalDeclarationCover?: boolean

  // Answers to health declarations.
  medicalPhysicalDeclaration?: boolean
  medicalSmoke?: boolean
  medicalDisease?: boolean
  medicalInjury?: boolean
  medicalIllness?: boolean
  medicalCured?: boolean
  medicalTreatment?: boolean
  medicalTobbaccoDeclaration?: boolean
  medicalAlcohol?: boolean
  medicalPregnant?: boolean

  // Used by some products only. Several repeat a member above under another name.
  Tobacco?: 'Y' | 'N'
  TobaccoText?: string
  /** Not empty for those who take tobacco: `Tobacco` is "Y" for smokers, too. */
  memberTobacco?: string
  Alcohol?: 'Y' | 'N'
  email?: string
  alternativeEmail?: string
  alternativeMobile?: string
  GenderText?: string
  InsuredGender?: string
  InsuredSalutation?: string
  /** The number 0 for a spouse who earns nothing. */
  annualIncome?: string | 0
  occupationName?: string
  /** How risky the occupation is, from "1" on. */
  occupationCategory?: string
  Occupation?: string
  OccupationName?: string
  AnnualIncome?: string
  BaseSubLimit?: string
  optSubLimitToggle?: boolean
  CriticalCare?: string
  AccidentCare?: string
  AccidentalDeath?: string
  /** Repeats `nomineeAge` in products where each person has a nominee. */
  nomineeDOB?: string
  /** The appointee's date of birth. */
  appointeeAge?: string
  /** The appointee's date of birth, on the card of an insured person who is the proposer's nominee. */
  AppointeeDOB?: string
  /** "N": the proposer is not insured. */
  isSelected?: string
  MemberId?: string | number
  Relation?: string
  SumInsured?: string | number

  // What the KYC registry knows of the proposer.
  ckycEmail?: string
  ckycMobile?: string
  c_address?: string
  p_address?: string
  api_result?: object

  // Of offline quotes: the limits of the age band, and the gender.
  min?: number
  max?: number
  male?: boolean
  female?: boolean
  other?: boolean
}

/** A line of text for each person. It begins with the person's title, unless there is only one person. */
export const ofEach = (
  members: MemberCard[],
  textOf: (member: MemberCard, place: number) => string | undefined,
) =>
  members
    .map((member, place) => [members.length > 1 ? member.title : '', textOf(member, place)])
    .filter(([, text]) => text)
    .map(line => line.join(' ').trim())
    .join('\n')

/** A card may hold the proposer's e-mail address under two names. */
export function writeEmail(proposer: MemberCard, address: string) {
  proposer.proposerEmail = address
  if (proposer.email) proposer.email = address
}

/** Whether a text means a live-in partner, or that marital status: each product has its own spelling. */
export const isLiveIn = (text: string) => /^live[- ]in (partner|relationship)$/i.test(text)

/** The first card is the proposer's, even if they buy the policy only for others. */
export const isInsured = ({ isSelected, SumInsured }: Pick<MemberCard, 'isSelected' | 'SumInsured'>) =>
  isSelected !== 'N' && SumInsured !== ''

/** Some products keep an answer as a flag, others as a letter. */
export const isYes = (answer: unknown) => answer === true || answer === 'Y'

/** The immediate family: on screen from the start, and in most products all that the lowest plan, "merrow", insures. */
export const merrowMembers = [
  'SELF',
  'SPOU',
  'Live-In Partner',
  'SON',
  'SON1',
  'SON2',
  'SON3',
  'DAUG',
  'DAUG1',
  'DAUG2',
  'DAUG3',
  'FATH',
  'MOTH',
  'CHLD',
]

/** Further relatives whom some products insure. Parents-in-law are missing here: their codes differ by product. */
export const furtherRelatives = [
  ...['GRPA', 'GRAND FATHER', 'GRAND MOTHER', 'GRAND SON', 'GRAND DAUGHTER'],
  ...['BROT', 'BROT1', 'BROT2', 'BROT3', 'BROT4', 'SIST', 'SIST1', 'SIST2', 'SIST3', 'SIST4'],
  ...['DAUGHTER IN LAW', 'DAUGHTER IN LAW1', 'DAUGHTER IN LAW2', 'DAUGHTER IN LAW3'],
  ...['SON IN LAW', 'SON IN LAW1', 'SON IN LAW2', 'SON IN LAW3'],
]

/** Whether this relation is of the immediate family. */
export const isClose = (code: string) => merrowMembers.includes(code) || isLiveIn(code)

/** An empty card for each relation that can be insured. */
export const membersArrayFunction = (relations: MasterRow[]) => relations.map(emptyCard)

function emptyCard({ code, title }: MasterRow): MemberCard {
  const isChild = code === 'SON' || code === 'DAUG'
  return {
    code,
    title,
    smoking: false,
    smokingText: '',
    popupType: isChild ? '2' : '1',
    showMarried: code === 'SELF',
    maritalStatus: '',
    maritalCode: 'S',
    age: '',
    ageText: '',
    insuredCode: '',
    insuredAmtText: '',
    showDependent: isChild,
    showAddAnotherBtn: isChild,
    PolicyType: '',
    showFamilyMemberOnScreen: isClose(code),
    disableRemove: code === 'SELF' || code === 'SPOU',
    ShowInsurenceAmt: false,
    insuredPlanTypeCode: '',
    insuredPlanTypeText: '',
    insuredAmtInDigit: '',
    Height: '',
    HeightText: '',
    Weight: '',
    ProposerDetailsDivShow: false,
    medicalDeclaration: false,
    medicalDeclarationCover: false,
    showMedicalQuestions: true,
    nominee: '',
    AbhaNo: '',
    abhaAgree: 'Y',
    NomineeRelation: '',
    NomineeAge: '',
    appointeeMember: '',
    AptRelWithominee: '',
    memberSelectedOnAddmember: isClose(code),
    removeDelete: true,
    imgUrl: `assets/imgs/${picture(code, title.toLowerCase())}.png`,
    detailsSaved: false,
  }
}

function picture(code: string, title: string): string {
  if (title.includes('son')) return 'son'
  const other = ['daughter', 'father', 'mother'].find(relation => title.includes(relation))
  return other
    ? `${other}Icon`
    : ({ SPOU: 'spouse', SON: 'son', BROT: 'son', DAUG: 'daughterIcon', SIST: 'daughterIcon' }[code] ??
        'self')
}
