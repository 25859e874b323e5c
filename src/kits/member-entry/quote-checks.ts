import { type MemberCard, merrowMembers } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import type { Refusal } from '../../ui/ui'
import { TOO_FEW } from '../quoting/member-sums'
import type { AgeRule } from './ages'
import { about, type Check, type PersonsCheck, when, wrong } from './check'
import type { MemberFormPage } from './MemberFormPage'
import { hasPartner, isInLaw, isMarried, isTheirs, type Needs, needsPartner, partnerBy } from './relatives'
import { noSpouse } from './tap-checks'

/** Why too few are insured. Persons of a quick quote are on the page already, and only lack some details. */
const tooFew = (page: MemberFormPage, toast: string): Refusal => {
  const quoted = page.membersShow.filter(card => page.isWaiting(card) && !noSpouse(page, card))
  const missing = `Please enter the missing details of ${quoted.map(({ title }) => title).join(', ')}.`
  return about(quoted.length, missing, quoted) ?? { toast }
}

export const nobody: Check = page =>
  page.membersInsured.length
    ? undefined
    : { field: page.membersShow[0]?.title, ...tooFew(page, "Please insure atleast 'self' to proceed.") }

export const two: Check = page =>
  !page.individual && page.membersInsured.length < 2 ? tooFew(page, TOO_FEW) : undefined

export const twoOrMarried: Check = page => {
  const [self, second] = page.membersInsured
  return !page.individual && !second && self?.maritalStatus !== 'Married' ? tooFew(page, TOO_FEW) : undefined
}

const isInsured =
  (needs: Needs) =>
  (past = 0): PersonsCheck =>
  page => {
    const [self, second] = page.membersInsured
    const status = self.maritalStatus
    const isMissing = needsPartner(self, past, needs) && !(second && isTheirs(status, second.code))
    const partners = page.membersShow.filter(({ code }) => isTheirs(status, code))
    return about(isMissing, `Please enter ${partnerBy(status)} details.`, partners)
  }

export const partner = isInsured(hasPartner)
export const spouse = isInsured(isMarried)

export const eachSum: Check = page => {
  const lacking = page.membersInsured.filter(
    ({ code, insuredCode }) => !page.choices(code).some(({ sicode }) => sicode === insuredCode),
  )
  const toast = `Please Check the Sum Insured for member ${lacking[0]?.title}`
  return about(page.sums === 'own' && lacking.length, toast, lacking)
}

/** Tests the proposer's age again, as the sum may have been raised since, and says what the age allows. */
export const selfAge: Check = page => {
  const [self] = page.membersInsured
  const refusal = page.ageRefusal(self)
  return about(refusal, refusal ?? '', [self])
}

const notOffered = (titles: string[]) =>
  `The chosen Sum Insured cannot be offered (on app) for the ${titles} age. Kindly contact our nearest branch.`

/** Tests all age bands again: a child's go by the sum insured and by the proposer's age, which may have changed. */
export const bandList: Check = page => {
  const refused = page.membersInsured.filter(
    card => !page.bandsOf(card).some(({ ageCode }) => ageCode === card.age),
  )
  return about(refused.length, notOffered(refused.map(({ title }) => title)), refused)
}

/** Whether everybody can have the common sum, by these rules. `told`: what is said of those who cannot. */
export const ageListBy =
  (rules?: AgeRule[], told = notOffered): Check =>
  page => {
    const refused = page.membersInsured.filter(card => page.ageRefusal(card, rules))
    const toast = told(refused.map(({ title }) => title))
    return about(page.sums !== 'own' && refused.length, toast, refused)
  }
/** The same by the product's own `ages`. */
export const ageList = ageListBy()

/** Without a network, a popup has told the agent already. */
export const network: Check = page => when(!page.hasNetwork(), '')

const noFamilySum = ({ sums, familySlide }: MemberFormPage) => sums === 'one' && !familySlide
export const chooseSum: Check = page => wrong(noFamilySum(page), 'Please select sum insured amount.', 'slide')
export const chooseAmount: Check = page =>
  wrong(noFamilySum(page), 'Please select insurance amount.', 'slide')

export const indian: Check = ({ membersInsured: [self] }) =>
  about(
    self.proposerNationality !== 'Indian',
    'We regret to inform, you cannot buy this policy online. Please contact our branch for further details.',
    [self],
  )

export const tooMany = (limit?: number) => `You can insure maximum ${limit} members.`

/** Why so many persons cannot share a sum: up to ten lakhs, their number is limited. */
export const sizeRefusal = (limit: number | undefined, count: number, option: SumInsuredOption | undefined) =>
  when(limit && count > limit && option && option.suminsured <= 1e6, tooMany(limit))

export const maxMembers =
  (limits: { individual?: number; floater: number }): Check =>
  page => {
    const limit = page.individual ? limits.individual : limits.floater
    return sizeRefusal(limit, page.membersInsured.length, page.optionOf(page.familySlide))
  }

export const NOT_IMMEDIATE = 'Merrow Plan includes only immediate family members.'

/** The lowest plan insures these relations only. */
export const tierRefusal = (
  option: SumInsuredOption | undefined,
  members: MemberCard[],
  relations: string[],
) =>
  when(
    option?.title.toLowerCase() === 'merrow' && members.some(({ code }) => !relations.includes(code)),
    NOT_IMMEDIATE,
  )

export const tierOf =
  (relations: string[]): Check =>
  page =>
    page.individual ? undefined : tierRefusal(page.optionOf(page.familySlide), page.membersInsured, relations)
export const tier = tierOf(merrowMembers)

export const highest: Check = page => {
  const [self, ...others] = page.membersInsured.map(({ insuredCode }) => page.optionOf(insuredCode))
  const hasMore = others.some(
    option => option && self && (option.suminsured > self.suminsured || option.title !== self.title),
  )
  return about(
    page.sums === 'own' && hasMore,
    'Primary insured to have the highest SI.',
    page.membersInsured.slice(0, 1),
  )
}

export const NO_WOMAN = 'Atleast one member should be Female to proceed forward.'

export const female: Check = ({ membersInsured }) =>
  when(!membersInsured.some(({ Gender }) => Gender === 'F'), NO_WOMAN)

/** One parent with one parent-in-law is refused; who is or was married insures whole couples only. */
export function pairsRefusal(insured: MemberCard[]): string | undefined {
  const own = insured.filter(({ code }) => ['FATH', 'MOTH'].includes(code)).length
  const others = insured.filter(({ code }) => isInLaw(code)).length
  if (own === 1 && others === 1) {
    return 'Cross selection of 1 parent and 1 parent-in-law is not allowed.'
  }
  if (insured[0]?.maritalStatus === 'Single' || own === others) return undefined
  if (own && others) {
    return `Cross selection of ${own} parent and ${others} parent-in-law is not allowed.`
  }
  return when(
    own + others === 1,
    "selection of parent's 1 member or parent-in-law's 1 member is not allowed.",
  )
}

export const inLawPairs: Check = ({ membersInsured }) => pairsRefusal(membersInsured)
