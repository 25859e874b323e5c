import { expect, test } from 'vitest'
import { returnPage } from './addresses'

const base = 'https://insurer.test/app/'

test.each([
  ['https://insurer.test/app/PayU/Success.aspx?tokenID=abc', { page: 'Success', token: 'abc' }],
  ['https://insurer.test/app/PayU/SuccessEnach.aspx?x=abc=d?e', { page: 'SuccessEnach', token: 'abc' }],
  ['https://insurer.test/app/PayU/Cancel.aspx?done', { page: 'Cancel', token: undefined }],
  ['https://insurer.test/app/PayU/Success.aspx', undefined],
  ['https://insurer.test/app/PayU/PGRequest.aspx?request=a', undefined],
  ['https://insurer.test/app/PayU/success.aspx?a=b', undefined],
  ['https://insurer.test/app/PayU/Success.aspx.evil?a=b', undefined],
  ['https://insurer.test/PayU/Success.aspx?a=b', undefined],
  ['https://insurer.test:8443/app/PayU/Success.aspx?a=b', undefined],
  ['http://insurer.test/app/PayU/Success.aspx?a=b', undefined],
  ['https://evil.test/https://insurer.test/app/PayU/Success.aspx?a=b', undefined],
])('%s', (address, page) => {
  expect(returnPage(address, base)).toEqual(page)
})
