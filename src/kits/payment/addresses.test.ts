import { expect, test } from 'vitest'
import { returnPage } from './addresses'

const base = 'https://insurer.test/app/'
const token = '0123456789abcdef'

test.each([
  [`https://insurer.test/app/PayU/Success.aspx?tokenID=${token}`, { page: 'Success', token }],
  [`https://insurer.test/app/PayU/SuccessEnach.aspx?x=${token}=d?e`, { page: 'SuccessEnach', token }],
  ['https://insurer.test/app/PayU/Success.aspx?tokenID=short', { page: 'Success', token: undefined }],
  ['https://insurer.test/app/PayU/Cancel.aspx?done', { page: 'Cancel', token: undefined }],
  ['https://insurer.test/app/PayU/Success.aspx', undefined],
  ['https://insurer.test/app/PayU/PGRequest.aspx?request=a', undefined],
  ['https://insurer.test/app/PayU/success.aspx?a=b', undefined],
  ['https://insurer.test/app/PayU/Success.aspx.evil?a=b', undefined],
  ['https://insurer.test/PayU/Success.aspx?a=b', undefined, 'Success'],
  ['https://insurer.test:8443/app/PayU/Success.aspx?a=b', undefined],
  ['http://insurer.test/app/PayU/Success.aspx?a=b', undefined],
  ['https://evil.test/https://insurer.test/app/PayU/Success.aspx?a=b', undefined],
])('%s', (address, page, inAnyFolder = page?.page) => {
  expect(returnPage(address, base)).toEqual(page)
  expect(returnPage(address, base, 'any')?.page).toBe(inAnyFolder)
})
