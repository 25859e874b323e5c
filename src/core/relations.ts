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

/** The relations on offer with the insured persons added: each title once, "Son" only while there is no "Son1". */
export function relationOptions(
  master: RelationOption[],
  members: MemberCard[],
  remove = ['Self'],
): RelationOption[] {
  const all = [...master, ...members.map(({ code, title }) => ({ Code: code, title }))]
  const titles = all.map(({ title }) => title)
  const unwanted = [...remove, ...['Son', 'Daughter'].filter(child => titles.includes(`${child}1`))]
  return all.filter(({ title }, i) => titles.indexOf(title) === i && !unwanted.includes(title))
}

/** What the proposer is to a member, by the member's title: for a man and for a woman. */
const proposerIs: [title: RegExp, man: string, woman: string][] = [
  [/^(Son|Daughter)[1-5]?$/, 'Father', 'Mother'],
  [/^(Father|Mother)$/, 'Son', 'Daughter'],
  [/^Grand (Father|Mother)$/, 'Grand Son', 'Grand Daughter'],
  [/^Grand (Son|Daughter)$/, 'Grand Father', 'Grand Mother'],
]

/** The proposer's relation to a member whose nominee the proposer is; undefined where none is known. */
export function getRelationForOtherMembers(title: string, gender: string | undefined): string | undefined {
  if (title === 'Spouse' || isLiveIn(title)) return title
  const row = proposerIs.find(([member]) => member.test(title))
  return row && { M: row[1], F: row[2] }[gender ?? '']
}
