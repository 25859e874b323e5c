import { expect, test } from 'vitest'
import { proposal, testClient } from '../test-client'

const page = 'KYC/CKYCRequest.aspx'

test.each([
  ['Verify', 'KYCResponse', {}, { dob: '12-05-1990', gender: 'M' }],
  [
    'Fetch',
    'CKYCFetch',
    { name: 'Asha Rao', gender: 'F', number: '' },
    { registered_name: 'MS Asha Rao', ckyc_number: '' },
  ],
  ['Verify', 'KYCResponse', { dob: '01/02/1980' }, { dob: '01-02-1980' }],
  ['Verify', 'KYCResponse', { dob: '1980-02-01' }, { dob: null, age: '1980-02-01' }],
  ['Verify', 'KYCResponse', { dob: '' }, { dob: '', age: null }],
])('"%s" returns to %s, and the result is what the page said', async (button, returnPage, fields, result) => {
  const { quote, press, ask } = testClient()
  const record = { proposal_id: (await quote()).Data.RefrenceNo }
  expect(await press(page, record, button, fields)).toBe(`KYC/${returnPage}.aspx?tokenID`)
  for (const method of ['GetCKYCEncDetails', 'GetCKYCDetails']) {
    const answer = await ask(`CKYC.svc/${method}`, record)
    expect(answer).toMatchObject({ ReturnCode: '0', Data: { api_result: result } })
  }
})

test('a failed check leaves no result', async () => {
  const { quote, press, ask } = testClient()
  const record = { proposal_id: (await quote()).Data.RefrenceNo }
  await press(page, record, 'Verify')
  expect(await press(page, record, 'Fail')).toBe('KYC/KYCFailed.aspx?tokenID')
  expect((await ask('CKYC.svc/GetCKYCEncDetails', record)).ReturnCode).toBe('500')
})

test('a proposal names the KYC check that its proposer has passed', async () => {
  const { quote, press, save } = testClient()
  const { Data } = await quote()
  await press(page, { proposal_id: Data.RefrenceNo }, 'Verify', { number: '50001' })
  const record = proposal(Data)
  expect((await save(record)).ReturnCode).toBe('500')
  record.Client.CKYCNo = '50001'
  expect((await save(record)).ReturnCode).toBe('0')
})

test('the holder of a policy is checked by its number', async () => {
  const { confirmed, press, ask, state, changeAgent } = testClient()
  await ask('Payment.svc/GetPaymentDetails_AF', await confirmed())
  const record = { proposal_id: state.policies[0].PolicyNo }
  await press(page, record, 'Verify')
  const answer = await ask('CKYC.svc/GetCKYCDetails', record)
  expect(answer).toMatchObject({ ReturnCode: '0', Data: { api_result: { dob: '12-05-1990' } } })
  changeAgent()
  expect((await ask('CKYC.svc/GetCKYCDetails', record)).ReturnCode).toBe('500')
})
