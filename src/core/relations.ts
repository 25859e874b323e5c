import type { AppData } from './master-data'
import { isLiveIn } from './members'

export interface RelationOption {
  Code: string
  title: string
}

/** The relations that a nominee can have: a spouse only if the proposer is married ("M"). */
export const NomineeRelationCheck = (data: AppData | undefined, maritalCode: string): RelationOption[] =>
  (data?.NomineeRelation ?? [])
    .filter(({ Code }) => Code !== 'SPOU' || maritalCode === 'M')
    .map(({ Code, NomineeTitle }) => ({ Code, title: NomineeTitle }))

export const appointeeRelationCheck = (data: AppData | undefined): RelationOption[] =>
  (data?.AppointeeRelation ?? []).map(({ Code, AppointeeTitle }) => ({ Code, title: AppointeeTitle }))

/** What the proposer is to a member, as a man and as a woman, by the member's title without its number. */
const proposerIs: [title: RegExp, man: string, woman: string][] = [
  [/^(son|daughter|child)$/, 'Father', 'Mother'],
  [/^(father|mother)$/, 'Son', 'Daughter'],
  [/^(brother|sister|sibling)$/, 'Brother', 'Sister'],
  [/^grand (father|mother|parent)$/, 'Grand Son', 'Grand Daughter'],
  [/^grand (son|daughter|child)$/, 'Grand Father', 'Grand Mother'],
  [/^(father|mother)-in-law$/, 'Son-In-Law', 'Daughter-In-Law'],
  [/^(son|daughter)-in-law$/, 'Father-In-Law', 'Mother-In-Law'],
]

/** What the proposer, as the nominee of a member, is to that member. Only gender "F" gets the word for a woman. */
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
