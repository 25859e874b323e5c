import { expect, test } from 'vitest'
import { proposal, self, spouse, testClient } from '../test-client'

const gateway = 'PayU/PGRequest.aspx'
const details = 'Payment.svc/GetPaymentDetails'

test('a payment at the gateway issues one policy, however often it is asked for', async () => {
  const { confirmed, press, ask, state, fetch } = testClient()
  const ids = await confirmed([self, spouse])
  expect(await press(gateway, ids, 'Pay')).toBe('PayU/Success.aspx?tokenID')
  const { ReturnCode, Data } = await ask(details, ids)
  expect(ReturnCode).toBe('0')
  expect(Data.PolicyNo).toMatch(/^HKL-\d{2}-\d{2}-\d{7}-\d{2}-\d{3}$/)
  expect(Data).toMatchObject({ Email: 'asha@example.com', Mobile: '9876543210' })
  expect(Number(Data.PremiumAmount)).toBe(state.quotes[ids.QuotationID].offers[ids.UID].premium)
  expect((await ask(details, ids)).Data).toEqual(Data)
  expect(state.policies).toHaveLength(1)
  expect(state.policies[0]).toMatchObject({ start: '2026-12-22', end: '2027-12-21' })

  const document = Buffer.from(await (await fetch(Data.PDF)).arrayBuffer()).toString('latin1')
  for (const text of [Data.PolicyNo, 'Asha Rao', 'Ravi Rao', 'Rs. 5,00,000', '22-12-2026 to 21-12-2027']) {
    expect(document).toContain(text)
  }
  expect(state.outbox.map(({ to, link }) => [to, `http://insurer.test/${link}`])).toEqual([
    ['asha@example.com', Data.PDF],
    ['9876543210', Data.PDF],
  ])
})

test.each([
  ['Pay, but pending', 'Success', '806', '806'],
  ['Fail', 'Failure', '500', '0'],
  ['Cancel', 'Cancel', '500', '500'],
  ['Error', 'Error', '500', '500'],
])('"%s" returns to the page %s and issues nothing', async (button, page, paymentCode, failureCode) => {
  const { confirmed, press, ask, state } = testClient()
  const ids = await confirmed()
  expect(await press(gateway, ids, button)).toBe(`PayU/${page}.aspx?tokenID`)
  expect((await ask(details, ids)).ReturnCode).toBe(paymentCode)
  expect((await ask('Payment.svc/TransactionFailure', { UID: ids.UID })).ReturnCode).toBe(failureCode)
  expect(state.policies).toEqual([])
})

test('a second charge is taken and told apart', async () => {
  const { confirmed, press, ask, state } = testClient()
  const ids = await confirmed()
  await press(gateway, ids, 'Pay')
  await ask('Payment.svc/GetPaymentDetails_AF', ids)
  expect(state.payments.map(({ way, again }) => [way, again])).toEqual([
    ['gateway', undefined],
    ['float', true],
  ])
  expect(state.policies).toHaveLength(1)
})

test('the float pays while it lasts', async () => {
  const { confirmed, ask, state, username } = testClient()
  const ids = await confirmed()
  const { premium } = state.quotes[ids.QuotationID].offers[ids.UID]
  state.agents[username].floatBalance = premium + 1
  expect(await ask('Payment.svc/GetPaymentDetails_AF', ids)).toMatchObject({ ReturnCode: '0' })
  expect((await ask('RODazave.svc/GetAgentFloatStatus', {})).Data).toEqual({ CreditBalance: '1.00' })
  expect((await ask('Payment.svc/GetPaymentDetails_AF', await confirmed())).ReturnCode).toBe('500')
  expect(state.policies).toHaveLength(1)
})

test('the customer pays with the link from the outbox', async () => {
  const { confirmed, ask, state, fetch } = testClient()
  const ids = await confirmed()
  const change = { IsEmailChange: '1', ChangeEmailID: 'son@example.com', IsMobileChange: '0' }
  await ask('Payment.svc/PaymentRequestByLink', { ...ids, ...change })
  expect(state.outbox.map(({ to }) => to)).toEqual(['son@example.com', '9876543210'])
  expect((await ask(details, ids)).ReturnCode).toBe('500')
  const address = `http://insurer.test/${state.outbox[0].link}`
  expect(await (await fetch(address)).text()).toContain('>Pay</button>')
  for (const _ of [1, 2]) await fetch(`${address}&outcome=paid`)
  expect((await ask(details, ids)).ReturnCode).toBe('0')
  expect(state.payments).toHaveLength(1)
})

test('an old link does not pay for a proposal whose price has changed', async () => {
  const { confirmed, ask, quote, save, state, fetch } = testClient()
  const ids = await confirmed()
  await ask('Payment.svc/PaymentRequestByLink', ids)
  const { Data } = await quote([{ ...self, MedicalLoading: 25 }], { QuotationID: ids.QuotationID })
  const { QuotationID } = ids
  await save({ ...proposal(Data), QuotationID })
  state.proposals[QuotationID].confirmed = true
  const answer = await fetch(`http://insurer.test/${state.outbox[0].link}&outcome=paid`)
  expect(await answer.text()).toContain('The proposal has changed.')
  expect(state.policies).toEqual([])
})

test.each([
  ['monthly', 3],
  ['for three years', 2],
])('a policy paid %s is renewed for the price of a year', async (_, way) => {
  const { confirmed, ask, state } = testClient()
  const ids = await confirmed([self], way)
  await ask('Payment.svc/GetPaymentDetails_AF', ids)
  const [{ PolicyNo, end }] = state.policies
  const PolicyEndDate = end.split('-').reverse().join('/')
  const record = { PreviousPolicyNumber: PolicyNo, PolicyEndDate, ProductType: 'HKL' }
  const { premium } = state.quotes[ids.QuotationID].offers[`${ids.QuotationID}F1`]
  expect((await ask('RODazave.svc/policy_GetMemberDetails', record)).Data).toMatchObject({
    GrossPremium: String(Math.round(premium * 1.05)),
  })
})

test('a cheque is kept with its photo until it is paid in', async () => {
  const { confirmed, ask, state } = testClient()
  const ids = await confirmed()
  const cheque = {
    Chequeno: '123456',
    Chequedate: '30-12-2026',
    Bank: 'Any Bank',
    BSBCode: 'B1',
    IssuerName: 'Asha Rao',
  }
  const path = 'Payment.svc/PaymentRequestByCheque'
  const { Data } = await ask(path, { ...ids, ...cheque, Amount: '1', Chequephoto: 'cGhvdG8=' })
  expect(Number(Data.Amount)).toBe(state.quotes[ids.QuotationID].offers[ids.UID].premium)
  expect(state.payments[0]).toMatchObject({ outcome: 'pending', cheque: { photo: 'cGhvdG8=' } })
  expect((await ask(path, { ...ids, ...cheque, Bank: '' })).ReturnCode).toBe('500')
})

test('instalments: the first is paid where the mandate is given', async () => {
  const { confirmed, press, ask, state } = testClient()
  const monthly = 4
  const ids = await confirmed([self], monthly)
  const { premium } = state.quotes[ids.QuotationID].offers[ids.UID]
  const bank = 'SI=N&BankType=Non&isOpt_enach=Y'
  expect(await press(`PayU/PGRequestNew.aspx&${bank}`, ids, 'Pay')).toBe('PayU/Success.aspx?tokenID')
  expect(state.payments).toMatchObject([{ amount: 2 * premium }])
  expect(await press('PayU/PGRequestSI.aspx&SI=Y', ids, 'Set up')).toBe('PayU/Success.aspx?tokenID')
  expect((await ask(details, ids)).ReturnCode).toBe('0')
  expect(state.payments).toHaveLength(1)

  const direct = await confirmed([self], monthly)
  const enach = 'PayU/PGRequestEnach.aspx&SI=N&BankType=HDFC&isOpt_enach=Y'
  expect(await press(enach, direct, 'Pay, but pending')).toBe('PayU/SuccessEnach.aspx?tokenID')
  expect((await ask(details, direct)).ReturnCode).toBe('500')
})

test('takes money only for a confirmed proposal whose ids belong together', async () => {
  const { confirmed, ask, state, changeAgent } = testClient()
  const [ids, other] = [await confirmed(), await confirmed()]
  const pay = (record: object) => ask('Payment.svc/GetPaymentDetails_AF', record)
  expect((await pay({ ...ids, PID: other.PID })).ReturnCode).toBe('500')
  expect((await pay({ ...ids, UID: other.UID })).ReturnCode).toBe('500')
  expect((await pay({ ...ids, PID: undefined })).ReturnCode).toBe('500')
  state.proposals[ids.QuotationID].confirmed = false
  expect((await pay(ids)).ReturnMsg).toBe('The customer has not confirmed this proposal yet.')
  changeAgent()
  expect((await pay(other)).ReturnCode).toBe('500')
  expect(state.payments).toEqual([])
})
