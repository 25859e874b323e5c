import { expect, test } from 'vitest'
import { noAnswers } from './answers'
import { newBonus } from './bonus'
import { allowed } from './covers'
import {
  expiryRefusal,
  isNewVehicle,
  lapseOf,
  registrationRefusal,
  registryDate,
  reportedExpiry,
  thirdPartyEnd,
  thirdPartyRefusal,
} from './dates'
import { fourWheeler } from './four-wheeler/vehicle'
import { isOfficeOf, regNumValid } from './plates'
import { twoWheeler } from './two-wheeler/vehicle'

const on = (day: string) => new Date(`${day}T15:00:00`)

test('a vehicle is new for six months, to the day', () => {
  expect(isNewVehicle('01-07-2022', on('2023-01-01'))).toBe(true)
  expect(isNewVehicle('30-06-2022', on('2023-01-01'))).toBe(false)
})

test('a lapse counts as short for three months', () => {
  expect(lapseOf('02-10-2022', on('2023-01-01'))).toBe('lessThan90')
  expect(lapseOf('01-02-2023', on('2023-05-01'))).toBe('moreThan90')
  for (const day of ['2025-05-15', '2025-05-31']) {
    expect(reportedExpiry('lessThan90', on(day))).toBe('01-03-2025')
    expect(reportedExpiry('moreThan90', on(day))).toBe('01-02-2025')
  }
})

test.each([
  ['15-05-2005', '', '20 years'],
  ['16-05-2005', '2005', undefined],
  ['16-05-2005', '2006', 'Manufacturing year'],
  ['16-05-2025', '', 'future date'],
  ['31-02-2020', '', 'valid Registration Date'],
])('registered on %s, made in %s', (date, year, told) => {
  const refusal = registrationRefusal(date, year, on('2025-05-15'), 'typed')
  if (told) expect(refusal).toContain(told)
  else expect(refusal).toBeUndefined()
})

test('a date of an older vehicle that was picked, or that the registry knows, is as good', () => {
  expect(registrationRefusal('01-02-2005', '2004', on('2025-05-15'))).toBeUndefined()
})

test.each([
  ['15-05-2025', false, true],
  ['14-05-2025', false, false],
  ['13-06-2025', false, true],
  ['14-06-2025', false, false],
  ['14-05-2025', true, true],
  ['15-05-2025', true, false],
  ['01-01-2020', true, false],
])('a policy until %s, expired: %s', (date, isExpired, passes) => {
  expect(!expiryRefusal(date, isExpired, '10-03-2021', on('2025-05-15'))).toBe(passes)
})

test.each([
  ['15-06-2021', '14-06-2026'],
  ['01-01-2024', '31-12-2028'],
  ['29-02-2024', '28-02-2029'],
])('third party cover from %s ends on %s, which fits', (start, end) => {
  expect(thirdPartyEnd(start)).toBe(end)
  const dates = { tpPolicyStart: start, tpPolicyEnd: end }
  expect(thirdPartyRefusal(dates, true, on('2025-05-15'), 'sent')).toBeUndefined()
})

test.each([
  ['15-06-2021', '15-05-2026', true, undefined, undefined],
  ['15-06-2021', '14-05-2026', true, 'diffrence', 'diffrence'],
  ['15-06-2021', '15-06-2026', true, 'diffrence', 'diffrence'],
  ['15-06-2021', '14-05-2026', false, undefined, undefined],
  ['15-06-2021', '15-05-2025', false, 'Only future', 'upcoming'],
  ['15-06-2021', '14-06-2021', false, 'Only future', 'upcoming'],
  ['15-05-2025', '15-05-2025', false, 'Only future', 'upcoming'],
  ['16-05-2025', '15-05-2026', false, 'Start Date first', 'valid Tp Policy Start Date'],
])('third party cover from %s to %s, for five years: %s', (start, end, forFiveYears, entered, sent) => {
  const dates = { tpPolicyStart: start, tpPolicyEnd: end }
  const refusal = (when: 'entered' | 'sent') =>
    thirdPartyRefusal(dates, forFiveYears, on('2025-05-15'), when) ?? ''
  expect(refusal('entered')).toContain(entered ?? '')
  expect(refusal('sent')).toContain(sent ?? '')
  expect([!refusal('entered'), !refusal('sent')]).toEqual([!entered, !sent])
})

test('a year without a claim earns the next bonus; a claim or a long lapse loses it', () => {
  const policy = noAnswers().claimBonusPageDetails
  const earned = ['0', '20', '25', '35', '45', '50'].map(NoClaimBonusVal =>
    newBonus({ ...policy, NoClaimBonusVal }),
  )
  expect(earned).toEqual(['20', '25', '35', '45', '50', '50'])
  expect(newBonus({ ...policy, isPolicyClaimMade: true })).toBe('0')
  expect(newBonus({ ...policy, isPolicyExpired: true, policyExpMonths: 'moreThan90' })).toBe('0')
})

test.each([
  ['MH01AS1234', true],
  ['DL3CAB1234', true],
  ['MH12345', true],
  ['MH1234', false],
  ['MH01AS0000', false],
  ['mh01as1234', false],
])('the plate %s: %s', (plate, passes) => expect(regNumValid(plate)).toBe(passes))

test.each([
  ['DL03', 'DL3CAB1234', true],
  ['DL3', 'DL03CAB1234', true],
  ['DL3C', 'DL3CAB1234', true],
  ['DL3S', 'DL3CAB1234', false],
  ['MH1', 'MH12AB1234', false],
  ['MH10', 'MH01AB1234', false],
  ['MH12', 'MH12345', false],
  ['MH01', 'MH01AS', true],
])('the office %s registered %s: %s', (office, plate, did) => expect(isOfficeOf(office, plate)).toBe(did))

test('the registry writes months by name', () => {
  const dates = ['12-Aug-2015', '1-JAN-2020', '05-08-2025', '12-Foo-2015', undefined]
  expect(dates.map(registryDate)).toEqual(['12-08-2015', '01-01-2020', '05-08-2025', '', ''])
})

test('what comes with a cover goes with it', () => {
  const all = { ...noAnswers().coverdetails, cpaYear: '3', electricalAcCount: '500', llDriverEmpCount: '1' }
  const covers = { ...all, retInvoice: true, zeroDpCheck: true }
  expect(allowed({ ...covers, odCheck: false }, fourWheeler, false)).toMatchObject({
    cpaYear: '',
    electricalAcCount: '',
    retInvoice: false,
    llDriverEmpCount: '1',
  })
  expect(allowed({ ...covers, tpCheck: false }, fourWheeler, false)).toMatchObject({
    paOwnerCheck: false,
    cpaYear: '',
    electricalAcCount: '500',
    llDriverEmpCount: '',
    retInvoice: true,
  })
  // On bikes the liabilities stay.
  const bike = allowed({ ...covers, tpCheck: false }, twoWheeler, false)
  expect(bike).toMatchObject({ paOwnerCheck: false, llDriverEmpCount: '1' })
})
