import { type PersonsCheck, when } from './check'
import { isChild, isPartner } from './members'
import { hasPartner, isInLaw, isMarried, isTheirs, type Needs, needsPartner, partnerBy } from './relatives'

export const selfBefore =
  (whom: string): PersonsCheck =>
  ({ membersInsured }, { code }) =>
    when(!membersInsured.length && code !== 'SELF', `Please insure 'self' first before choosing ${whom}.`)
export const selfFirst = selfBefore('other member/s')

/** For `partnerFirst` and its like: up to this age some products insure a married proposer without the partner. */
export const ALONE = 50

const comesFirst =
  (needs: Needs) =>
  (past = 0): PersonsCheck =>
  ({ membersInsured: [self, second] }, { code }) =>
    when(
      self && !second && needsPartner(self, past, needs) && !isTheirs(self.maritalStatus, code),
      `Please provide ${partnerBy(self?.maritalStatus)} details as your marital status is ${self?.maritalStatus}.`,
    )

/** The partner comes directly after the proposer. */
export const partnerFirst = comesFirst(hasPartner)
export const spouseFirst = comesFirst(isMarried)

const noSpouseFor =
  (spoken: (status: string) => string): PersonsCheck =>
  ({ membersInsured: [self] }, { code, title }) => {
    if (self?.code !== 'SELF' || !isPartner(code) || isTheirs(self.maritalStatus, code)) return undefined
    const whom = hasPartner(self.maritalStatus) ? title.toLowerCase() : 'spouse'
    return `As your marital status is ${spoken(self.maritalStatus)}, you cannot fill ${whom} details.`
  }

export const noSpouse = noSpouseFor(status => status.toLowerCase())
/** Some products name the status as it stands on the screen. */
export const noSpouseAsChosen = noSpouseFor(status => status)

export const noChildren: PersonsCheck = ({ membersInsured: [self] }, { code }) =>
  when(isChild(code) && self?.maritalStatus === 'Single', "Selection of self and Children's are not allowed.")

export const noInLaws: PersonsCheck = ({ membersInsured: [self] }, { code }) =>
  when(
    isInLaw(code) && ['Single', 'Divorced'].includes(self?.maritalStatus),
    'Selection of self and parent-in-law is not allowed.',
  )

/** Refuses a further child once `most` are insured. */
export const maxChildren =
  (most: number, toast: string): PersonsCheck =>
  ({ membersInsured }, { code, detailsSaved }) => {
    const children = membersInsured.filter(member => isChild(member.code))
    return when(isChild(code) && !detailsSaved && children.length >= most, toast)
  }

export const childLimit =
  (floater: number, individual: number): PersonsCheck =>
  (page, card) => {
    const [plan, most] = page.individual ? ['Individual', individual] : ['Family', floater]
    const toast = `Since you have opted for ${plan} Plan, you can't insure more than ${most} child members`
    return maxChildren(most, toast)(page, card)
  }
