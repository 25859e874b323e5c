import { isLiveIn, type MemberCard } from '../../core/members'

/** "M", "F" or "T", which each product names in its own way. */
export const genderText = (gender: string, { thirdGender }: { thirdGender: string }) =>
  ({ M: 'Male', F: 'Female' })[gender] ?? thirdGender

/** An insured person's gender: told by the relation, or by the proposer's own. */
export function insuredGender(
  proposerGender: string | undefined,
  { code, title, Gender }: Pick<MemberCard, 'code' | 'title' | 'Gender'>,
  thirdGenderPartner = false,
): string | undefined {
  const relation = title.toLowerCase()
  if (/mother|daughter|sister/.test(relation) || /^daug/i.test(code)) return 'F'
  if (/father|son|brother/.test(relation) || /^son/i.test(code)) return 'M'
  if (relation === 'self' || relation === 'proposer') return proposerGender
  if (relation !== 'spouse' && !isLiveIn(title)) return Gender
  if (proposerGender === 'T' && thirdGenderPartner) return 'T'
  return { M: 'F', F: 'M' }[proposerGender ?? ''] || Gender || 'F'
}
