import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { appointeeRelationCheck, NomineeRelationCheck, type RelationOption } from '../../core/relations'
import { usualAppointees } from '../../kits/proposal/nominee'

export const isChild = ({ title }: Pick<MemberCard, 'title'>) => title.startsWith('Child')

const asOptions = (titles: string[]): RelationOption[] => titles.map(title => ({ Code: title, title }))

const relatives = [
  ...['Self', 'Spouse', 'Mother', 'Father', 'Son', 'Daughter', 'Sibling'],
  ...['Grand Son', 'Grand Daughter', 'Grand Mother', 'Grand Father'],
]

/** Who can be a person's nominee. The proposer can name insured children. To all others, "Self" is the proposer. */
export function nomineeRelations(
  data: AppData | undefined,
  [self, ...others]: MemberCard[],
  member: MemberCard,
): RelationOption[] {
  if (member.title !== self.title) return asOptions(relatives.filter(title => title !== member.title))
  const children = others.filter(isChild).map(({ title }) => title)
  if (children.length) return asOptions(['Mother', 'Father', 'Spouse', ...children])
  const hasSpouse = self.maritalStatus === 'Married' || others.length > 0
  return NomineeRelationCheck(data, hasSpouse ? 'M' : 'S').filter(
    ({ title }) => !['Sister', 'Brother'].includes(title),
  )
}

/** What the spouse is to a child, a child to the spouse, or one child to the other. */
export function relationAmong(person: MemberCard, other: MemberCard): string {
  const isWoman = person.Gender === 'F'
  if (!isChild(person)) return isWoman ? 'Mother' : 'Father'
  if (isChild(other)) return 'Sibling'
  return isWoman ? 'Daughter' : 'Son'
}

/** What a product says of its appointees. */
export interface AppointeeRule {
  /** Absent: for children the usual ones, else those of the master data. */
  appointees?: RelationOption[]
}

/** Who can act for a minor nominee: nobody of the nominee's own relation. */
export function appointeeRelations(
  data: AppData | undefined,
  { appointees }: AppointeeRule,
  member: MemberCard,
  relation: string,
): RelationOption[] {
  const all = appointees ?? (isChild(member) ? usualAppointees : appointeeRelationCheck(data))
  return all.filter(({ title }) => title !== relation)
}
