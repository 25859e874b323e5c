import { expect, test } from 'vitest'
import { type CkycResult, datesAgree, kycOutcome } from './kyc'

const base = 'https://insurer.test/api/'

test.each([
  ['KYC/KYCResponse.aspx?x=1', 'verified'],
  ['KYC/CKYCFetch.aspx?', 'verified'],
  ['KYC/KYCFailed.aspx?a=b?c', 'failed'],
  ['KYC/KYCResponse.aspx', undefined],
  ['KYC/kycresponse.aspx?x=1', undefined],
  ['KYC/CKYCRequest.aspx?next=KYC/KYCResponse.aspx?', undefined],
])('the return address %s means %s', (page, outcome) => {
  expect(kycOutcome(base + page, base)).toBe(outcome)
})

test('a return page of another host proves nothing', () => {
  expect(kycOutcome('https://elsewhere.test/api/KYC/KYCResponse.aspx?x=1', base)).toBeUndefined()
})

test.each<[CkycResult, string, boolean, boolean]>([
  [{ dob: '12/05/1980' }, '12-05-1980', true, true],
  [{ dob: '12/5/1980' }, '12-05-1980', true, true],
  [{ dob: '12/05/1980 00:00:00' }, '12-05-1980', true, true],
  [{ dob: '1980-05-12T00:00:00' }, '12-05-1980', true, true],
  [{ dob: '13-05-1980' }, '12-05-1980', true, false],
  [{ dob: '13-05-1980' }, '12-05-1980', false, true],
  [{ dob: '' }, '12-05-1980', true, false],
  [{ dob: '' }, '12-05-1980', false, true],
  [{ dob: '', age: '1980-05-12' }, '12-05-1980', true, true],
  [{ dob: '', age: '1980-05-12' }, '13-05-1980', true, false],
  [{ dob: null, age: '1980-05-12' }, '13-05-1980', true, false],
  [{ dob: null, age: '1980-05-12' }, '13-05-1980', false, false],
  [{ dob: null, age: null }, '12-05-1980', true, true],
  [{}, '12-05-1980', true, true],
  [{ dob: '12-05-1980' }, '', true, false],
])('the registry answer %o against %s (self: %s) agrees: %s', (result, quoted, isSelf, agrees) => {
  expect(datesAgree(result, quoted, isSelf)).toBe(agrees)
})
