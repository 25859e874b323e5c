import { expect, test } from 'vitest'
import { proposal, self, spouse, testClient } from '../test-client'

test('one quotation keeps one proposal through all stages, with the last record whole', async () => {
  const { quote, save, state } = testClient()
  const { Data } = await quote([self, spouse])
  const ids = []
  for (const stage of ['1', '2', '3', '4', '4', '6'])
    ids.push((await save(proposal(Data, 0, stage))).Data.pID)
  expect(new Set(ids).size).toBe(1)
  expect(JSON.parse(state.proposals[Data.QuotationID].text)).toEqual(proposal(Data))
  expect(state.sessions[0].lastProposal).toBe(Data.QuotationID)
})

test.each<[string, string, (record: any) => void]>([
  ['1', 'The insured persons are not those of the quotation.', ({ Risk }) => Risk.BeneficiaryDetails.pop()],
  [
    '1',
    'The insured persons are not those of the quotation.',
    ({ Risk }) => (Risk.BeneficiaryDetails[1].MemberId = '3'),
  ],
  [
    '1',
    'The covers are not those of the quotation.',
    ({ Risk }) => (Risk.BeneficiaryDetails[1].MedicalLoading = '25'),
  ],
  ['1', 'The term is not that of the quotation.', ({ Risk }) => (Risk.Duration = '2')],
  ['1', 'The mobile number of the proposer is not valid.', ({ Client }) => (Client.Address1.MobileNo = '12')],
  ['3', 'The address of the proposer is missing.', ({ Client }) => (Client.Address1.AddrLine1 = ' ')],
  [
    '4',
    'A nominee under 18 needs an appointee.',
    ({ Risk }) => (Risk.BeneficiaryDetails[0].NomineeAge = '9'),
  ],
  ['6', 'The consent to messages is missing.', record => (record.wFlag = undefined)],
])('from stage %s on: %s', async (stage, ReturnMsg, spoil) => {
  const { quote, save } = testClient()
  const { Data } = await quote([self, spouse])
  const spoiled = (at: string) => {
    const record = proposal(Data, 0, at)
    spoil(record)
    return record
  }
  if (stage !== '1') expect(await save(spoiled(String(Number(stage) - 1)))).toMatchObject({ ReturnCode: '0' })
  expect(await save(spoiled(stage))).toMatchObject({ ReturnCode: '500', ReturnMsg })
})

test('a one-time password confirms the last save, and only that', async () => {
  const { quote, save, ask, state } = testClient()
  const { Data } = await quote()
  const mobileNo = '9876543210'
  const confirm = async () => {
    await ask('RODazave.svc/GenerateOTP', { mobileNo })
    return (await ask('RODazave.svc/ValidateOTP', { mobileNo, otp: '1234' })).ReturnCode
  }
  await save(proposal(Data))
  expect(await confirm()).toBe('0')
  expect(state.proposals[Data.QuotationID].confirmed).toBe(true)
  await save(proposal(Data, 0, '4'))
  expect(await confirm()).toBe('500')
  expect(state.proposals[Data.QuotationID].confirmed).toBe(false)
})

test('what the insurer rejects is neither saved nor paid', async () => {
  const { confirmed, ask, save, quote, fetch, state } = testClient()
  const record = proposal((await quote()).Data)
  await save(record)
  const ids = await confirmed()
  for (const id of [record.QuotationID, ids.QuotationID]) {
    await fetch(`http://insurer.test/reject?id=${id}`, {
      method: 'POST',
      headers: { Origin: 'http://insurer.test', 'Content-Type': 'application/x-www-form-urlencoded' },
    })
  }
  const ReturnMsg = 'This proposal has been rejected.'
  expect(await save(record)).toMatchObject({ ReturnCode: '500', ReturnMsg })
  expect(await ask('Payment.svc/GetPaymentDetails_AF', ids)).toMatchObject({ ReturnCode: '500', ReturnMsg })
  expect(state.payments).toEqual([])
})

test('a page can be saved and e-mailed before it is filled in', async () => {
  const { quote, save } = testClient()
  const record = proposal((await quote([self, spouse])).Data, 0, '2')
  Object.assign(record.Client, { PANNo: '', Occupation: '' })
  record.Risk.BeneficiaryDetails[1].InsuredName = ''
  expect(await save(record)).toMatchObject({ ReturnCode: '0' })
  expect(await save({ ...record, stage: '3' })).toMatchObject({ ReturnCode: '500' })
})
