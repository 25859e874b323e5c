import { expect, test } from 'vitest'
import { appData } from '../../backend/data/app-data'
import { getRelationForOtherMembers, isSameRelation } from './relations'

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
