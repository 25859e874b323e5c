import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { NomineeRelationCheck, type RelationOption } from '../../core/relations'
import { isChild } from './AccidentMembers'

const asOptions = (titles: string[]): RelationOption[] => titles.map(title => ({ Code: title, title }))

const relatives = [
  ...['Self', 'Spouse', 'Mother', 'Father', 'Son', 'Daughter', 'Sibling'],
  ...['Grand Son', 'Grand Daughter', 'Grand Mother', 'Grand Father'],
]

/** Whom an insured person can name: the proposer the insured children, everybody else the proposer as "Self". */
export function nomineeRelations(
  data: AppData | undefined,
  [self, ...others]: MemberCard[],
  member: MemberCard,
): RelationOption[] {
  if (member.title !== self.title) return asOptions(relatives.filter(title => title !== member.title))
  const children = others.filter(isChild).map(({ title }) => title)
  if (children.length) return asOptions(['Mother', 'Father', 'Spouse', ...children])
  return NomineeRelationCheck(data, self.maritalStatus === 'Married' ? 'M' : 'S').filter(
    ({ title }) => !['Sister', 'Brother'].includes(title),
  )
}
