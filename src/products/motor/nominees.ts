import type { RelationOption } from '../../core/relations'

export const nominees: RelationOption[] = [
  { Code: 'SPOU', title: 'Spouse' },
  { Code: 'SON', title: 'Son' },
  { Code: 'MOTH', title: 'Mother' },
  { Code: 'FATH', title: 'Father' },
  { Code: 'DAUG', title: 'Daughter' },
]

/** Records hold the codes, cards the titles. */
export const codeIn = (relations: RelationOption[], title = '') =>
  relations.find(relation => relation.title === title)?.Code ?? ''
export const titleIn = (relations: RelationOption[], code = '') =>
  relations.find(({ Code }) => Code === code)?.title ?? ''
