import type { AppData } from './master-data'
import { isLiveIn, type MemberCard } from './members'

export interface RelationOption {
  Code: string
  title: string
}

/** Who can be a nominee. Only a married ("M") proposer has a spouse. */
export const NomineeRelationCheck = (data: AppData | undefined, maritalCode: string): RelationOption[] =>
  (data?.NomineeRelation ?? [])
    .filter(({ Code }) => Code !== 'SPOU' || maritalCode === 'M')
    .map(({ Code, NomineeTitle }) => ({ Code, title: NomineeTitle }))

export const appointeeRelationCheck = (data: AppData | undefined): RelationOption[] =>
  (data?.AppointeeRelation ?? []).map(({ Code, AppointeeTitle }) => ({ Code, title: AppointeeTitle }))

/**
 * The relations on offer with the insured persons added: each title once, "Son" only while there is no "Son1".
 * `remove`: by title or by code.
 */
export function relationOptions(
  master: RelationOption[],
  members: MemberCard[],
  remove = ['Self'],
): RelationOption[] {
  const all = [...master, ...members.map(({ code, title }) => ({ Code: code, title }))]
  const titles = all.map(({ title }) => title)
  const unwanted = [...remove, ...['Son', 'Daughter'].filter(child => titles.includes(`${child}1`))]
  return all.filter(
    ({ Code, title }, i) =>
      titles.indexOf(title) === i && !unwanted.includes(title) && !unwanted.includes(Code),
  )
}

/** What the proposer is to a member, by the member's title without its number: a man, and a woman. */
const proposerIs: [title: RegExp, man: string, woman: string][] = [
  [/^(son|daughter|child)$/, 'Father', 'Mother'],
  [/^(father|mother)$/, 'Son', 'Daughter'],
  [/^(brother|sister|sibling)$/, 'Brother', 'Sister'],
  [/^grand (father|mother|parent)$/, 'Grand Son', 'Grand Daughter'],
  [/^grand (son|daughter|child)$/, 'Grand Father', 'Grand Mother'],
  [/^(father|mother)-in-law$/, 'Son-In-Law', 'Daughter-In-Law'],
  [/^(son|daughter)-in-law$/, 'Father-In-Law', 'Mother-In-Law'],
]

/** The proposer's relation to a member whose nominee the proposer is. There are no words but a man's and a woman's. */
export function getRelationForOtherMembers(title: string, gender: string | undefined): string | undefined {
  if (title === 'Spouse' || isLiveIn(title)) return title
  const relation = title.toLowerCase().replace(/\d+$/, '')
  const [, man, woman] = proposerIs.find(([member]) => member.test(relation)) ?? []
  return gender === 'F' ? woman : man
}

const plain = (relation: string) => relation.toLowerCase().replaceAll('-', ' ').replace(/\d+$/, '')

/** Whether two titles can mean the same person: "Son1" is a son, and a sibling may be a brother. */
export function isSameRelation(one: string, other: string): boolean {
  const relations = [one, other].map(plain)
  const isNeutral = relations.some(relation => /^(child|sibling|grand (child|parent))$/.test(relation))
  const [first, second] = isNeutral
    ? relations.map(relation => getRelationForOtherMembers(relation, 'F'))
    : relations
  return first === second
}
