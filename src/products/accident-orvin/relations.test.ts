import { expect, test } from 'vitest'
import type { AppData } from '../../core/master-data'
import { membersArrayFunction } from '../../core/members'
import { nomineeRelations } from './relations'

const NomineeRelation = ['Spouse', 'Mother', 'Sister'].map(title => ({
  Code: title.slice(0, 4).toUpperCase(),
  NomineeTitle: title,
}))

test.each([
  [['Self'], 'Single', ['Mother']],
  [['Self'], 'Married', ['Spouse', 'Mother']],
  [['Self', 'Spouse'], 'Divorced', ['Spouse', 'Mother']],
  [['Self', 'Child1', 'Child2'], 'Single', ['Mother', 'Father', 'Spouse', 'Child1', 'Child2']],
])('of %j, %s, the proposer can name %j', (titles, maritalStatus, relations) => {
  const members = membersArrayFunction(titles.map(title => ({ code: title, title })))
  members[0].maritalStatus = maritalStatus
  const offered = nomineeRelations({ NomineeRelation } as AppData, members, members[0])
  expect(offered.map(({ title }) => title)).toEqual(relations)
})
