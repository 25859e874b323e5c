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
  ['1', 'The mobile number of the proposer is not valid.', ({ Client }) => (Client.Address1.MobileNo = '12')],
  ['2', 'The address of the proposer is missing.', ({ Client }) => (Client.Address1.AddrLine1 = ' ')],
  [
    '3',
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
