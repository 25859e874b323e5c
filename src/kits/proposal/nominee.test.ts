import { expect, test } from 'vitest'
import type { AppData } from '../../core/master-data'
import { membersArrayFunction } from '../../core/members'
import type { ProposalProduct } from './definition'
import { nomineeOptions } from './nominee'

const data = {
  NomineeRelation: [
    { Code: 'MOTH', NomineeTitle: 'Mother' },
    { Code: 'SPOU', NomineeTitle: 'Spouse' },
    { Code: 'SON', NomineeTitle: 'Son' },
    { Code: 'DAUG', NomineeTitle: 'Daughter' },
    { Code: 'SIST', NomineeTitle: 'Elder sister' },
  ],
} as AppData

test('a nominee has a relation of the master data, or that of an insured person, once each', () => {
  const [self, spouse, ...sons] = membersArrayFunction([
    { code: 'SELF', title: 'Self' },
    { code: 'SPOU', title: 'Spouse' },
    { code: 'SON', title: 'Son1' },
    { code: 'SON', title: 'Son2' },
  ])
  const product = { notNominated: ['SIST'] } as ProposalProduct
  const options = (members = [self], card = self) =>
    nomineeOptions(product, data, members, card).map(({ title }) => title)
  self.maritalStatus = 'Married'
  expect(options([self, spouse, ...sons])).toEqual(['Mother', 'Spouse', 'Daughter', 'Son1', 'Son2'])
  self.maritalStatus = 'Single'
  expect(options()).toEqual(['Mother', 'Son', 'Daughter'])
  expect(nomineeOptions(product, undefined, [self])).toEqual([])
  const [father] = membersArrayFunction([{ code: 'FATH', title: 'Father' }])
  expect(options([self, ...sons, father], father)).toEqual([
    ...['Mother', 'Spouse', 'Son', 'Daughter', 'Son1', 'Son2', 'Father'],
  ])
})
