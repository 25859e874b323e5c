import type { RelationOption } from '../../core/relations'

const list = (titles: Record<string, string>): RelationOption[] =>
  Object.entries(titles).map(([Code, title]) => ({ Code, title }))

export const nominees = list({
  SPOU: 'Spouse',
  SON: 'Son',
  MOTH: 'Mother',
  FATH: 'Father',
  DAUG: 'Daughter',
})

export const appointees = list({
  MOTH: 'Mother',
  FATH: 'Father',
  UNCLE: 'Uncle',
  AUNT: 'Aunt',
  SIST: 'Sister',
  BROTH: 'Brother',
})

/** Records hold the codes, cards the titles. */
export const codeIn = (relations: RelationOption[], title = '') =>
  relations.find(relation => relation.title === title)?.Code ?? ''
export const titleIn = (relations: RelationOption[], code = '') =>
  relations.find(({ Code }) => Code === code)?.title ?? ''
