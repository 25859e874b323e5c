import { expect, test } from 'vitest'
import { appData } from '../../backend/data/app-data'
import type { AppData } from './master-data'
import { membersArrayFunction } from './members'
import {
  getRelationForOtherMembers,
  isSameRelation,
  NomineeRelationCheck,
  relationOptions,
} from './relations'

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
  expect(relationOptions([{ Code: 'SIST', title: 'Elder sister' }], [], ['SIST'])).toEqual([])
})

test.each([
  ['Spouse', 'Spouse', 'Spouse'],
  ['Live-In Partner', 'Live-In Partner', 'Live-In Partner'],
  ['Son2', 'Father', 'Mother'],
  ['Daughter', 'Father', 'Mother'],
  ['Mother', 'Son', 'Daughter'],
  ['Brother', 'Brother', 'Sister'],
  ['Grand Father', 'Grand Son', 'Grand Daughter'],
  ['Grand Son2', 'Grand Father', 'Grand Mother'],
  ['Mother-In-Law', 'Son-In-Law', 'Daughter-In-Law'],
  ['Son-in-Law1', 'Father-In-Law', 'Mother-In-Law'],
  ['Uncle', undefined, undefined],
])('to a %s the proposer is %s or %s', (title, man, woman) => {
  expect(['M', 'F', 'T'].map(gender => getRelationForOtherMembers(title, gender))).toEqual([man, woman, man])
})

test('nobody who can be insured is left without a relation', () => {
  const lists = Object.entries(appData.Masters).filter(([name]) => name.startsWith('Members'))
  const titles = lists.flatMap(([, rows]) => (rows as { title: string }[]).map(({ title }) => title))
  const others = titles.filter(title => title !== 'Self')
  expect(others.length).toBeGreaterThan(50)
  expect(others.filter(title => !getRelationForOtherMembers(title, 'T'))).toEqual([])
})

test.each([
  ['Son1', 'Son', true],
  ['Son-in-Law1', 'Son-In-Law', true],
  ['Sibling', 'Brother', true],
  ['Child', 'Daughter2', true],
  ['Grand Parent', 'Grand Mother', true],
  ['Father', 'Mother', false],
  ['Sibling', 'Son', false],
  ['Child', 'Grand Son', false],
  ['Child', '', false],
])('whether a %s and a %s can be the same person: %s', (one, other, can) => {
  expect([isSameRelation(one, other), isSameRelation(other, one)]).toEqual([can, can])
})
