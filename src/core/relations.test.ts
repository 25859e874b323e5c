import { expect, test } from 'vitest'
import type { AppData } from './master-data'
import { membersArrayFunction } from './members'
import { getRelationForOtherMembers, NomineeRelationCheck, relationOptions } from './relations'

const data = {
  NomineeRelation: [
    { Code: 'MOTH', NomineeTitle: 'Mother' },
    { Code: 'SPOU', NomineeTitle: 'Spouse' },
    { Code: 'SON', NomineeTitle: 'Son' },
    { Code: 'DAUG', NomineeTitle: 'Daughter' },
  ],
} as AppData

test('offers the relations of the master data and the insured persons once each', () => {
  const members = membersArrayFunction([
    { code: 'SELF', title: 'Self' },
    { code: 'SPOU', title: 'Spouse' },
    { code: 'SON', title: 'Son1' },
    { code: 'SON', title: 'Son2' },
  ])
  const titles = (maritalCode: string) =>
    relationOptions(
      NomineeRelationCheck(data, maritalCode),
      members.slice(0, maritalCode === 'M' ? 4 : 1),
    ).map(({ title }) => title)
  expect(titles('M')).toEqual(['Mother', 'Spouse', 'Daughter', 'Son1', 'Son2'])
  expect(titles('S')).toEqual(['Mother', 'Son', 'Daughter'])
  expect(relationOptions(NomineeRelationCheck(undefined, 'M'), [])).toEqual([])
})

test.each([
  ['Spouse', 'Spouse', 'Spouse', 'Spouse'],
  ['Live-In Partner', 'Live-In Partner', 'Live-In Partner', 'Live-In Partner'],
  ['Son2', 'Father', 'Mother', undefined],
  ['Daughter', 'Father', 'Mother', undefined],
  ['Mother', 'Son', 'Daughter', undefined],
  ['Grand Father', 'Grand Son', 'Grand Daughter', undefined],
  ['Grand Daughter', 'Grand Father', 'Grand Mother', undefined],
  ['Uncle', undefined, undefined, undefined],
])('to a %s the proposer is %s, %s or %s', (title, ...relations) => {
  expect(['M', 'F', 'T'].map(gender => getRelationForOtherMembers(title, gender))).toEqual(relations)
})
