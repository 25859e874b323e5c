import { expect, test } from 'vitest'
import { nomineeRefusal } from './checks'

const now = new Date(2026, 11, 22)
const spouse = {
  nomineeRelation: 'Spouse',
  nomineeName: 'Asha Rao',
  nomineeDate: '04-07-1992',
  appointeeName: '',
  appointeeRelation: '',
}
const son = { ...spouse, nomineeRelation: 'Son', nomineeDate: '04-07-2015', appointeeName: 'Ravi' }

test.each([
  [spouse, undefined],
  [{ ...spouse, nomineeRelation: '', nomineeName: '' }, 'Please enter relation with nominee against Self'],
  [{ ...spouse, nomineeName: '  ' }, 'Please enter nominee name against Self'],
  [{ ...spouse, nomineeDate: '' }, 'Please enter nominee DOB against Self'],
  [{ ...spouse, nomineeDate: '04-07-199' }, 'Please enter valid nominee DOB against Self'],
  [{ ...spouse, nomineeDate: '31-02-1992' }, 'Please enter valid nominee DOB against Self'],
  [{ ...spouse, nomineeDate: '23-12-2026' }, 'Please enter valid nominee DOB against Self'],
  [{ ...son, nomineeRelation: 'Father' }, 'Please enter valid nominee DOB against Self'],
  [{ ...son, appointeeName: '' }, 'Please enter appointee name against Self'],
  [{ ...son, appointeeAge: '' }, 'Please enter appointee DOB against Self'],
  [{ ...son, appointeeAge: '05-05-198' }, 'Please enter valid appointee DOB against Self'],
  [son, 'Please enter appointee relation against Self'],
  [{ ...son, nomineeDate: '23-12-2008' }, 'Please enter appointee relation against Self'],
  [{ ...son, nomineeDate: '22-12-2008' }, undefined],
  [{ ...son, appointeeRelation: 'Uncle' }, undefined],
])('%j gives %j', (form, toast) => {
  expect(nomineeRefusal(form, { now })?.toast).toBe(toast)
})

test('a page names the person, and the relations for adults only', () => {
  const minor = { ...son, nomineeRelation: 'Spouse' }
  expect(nomineeRefusal(minor, { now, whose: 'Child1', adultOnly: ['Spouse'] })).toMatchObject({
    field: 'nomineeDate',
    toast: 'Please enter valid nominee DOB against Child1',
  })
})
