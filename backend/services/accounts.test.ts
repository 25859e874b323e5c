import { expect, test } from 'vitest'
import { backend } from '../backend'
import { DEMO_PASSWORD } from '../data/agents'
import { decipher, encipher } from '../protocol'

const host = 'http://insurer.test/'
const somewhere = { pin: '560001' }

function client() {
  let today = new Date('2026-12-22T12:00:00')
  const { app, state } = backend({ now: () => today })
  let token = ''
  /** Sends a record, and keeps the answer's token for the next one. */
  async function ask(path: string, record: object, key = token) {
    const answer = await app.request(`${host}/${path}`, {
      method: 'POST',
      headers: key ? { CMHToken: btoa(`${key}~1001~~0`) } : {},
      body: JSON.stringify({ request: encipher(JSON.stringify(record), key || undefined) }),
    })
    const result = (await answer.json())[`${path.split('/').pop()}Result`]
    if (path.endsWith('CMStaffBank')) return JSON.parse(result)
    const read = typeof result === 'string' ? JSON.parse(decipher(result)) : result
    token = read.UserToken.TokenId
    return read
  }
  const signIn = (username = '20011001', password = DEMO_PASSWORD) =>
    ask('Authenticate.svc/Login_C1', { username, password, usertype: '2' }, '')
  const wait = (minutes: number) => {
    today = new Date(today.getTime() + minutes * 6e4)
  }
  return { app, state, ask, signIn, wait }
}

test('a token serves for a day, or until a newer one is used', async () => {
  const { ask, signIn, wait } = client()
  const first = (await signIn()).UserToken.TokenId
  const request = (token?: string) => ask('RODazave.svc/GetPinDetails', somewhere, token)
  // Two requests that were sent at once, with the same token.
  const [second, third] = [await request(first), await request(first)].map(answer => answer.UserToken.TokenId)
  for (const [token, ReturnCode] of [
    [second, '0'],
    [first, '807'],
    [third, '0'],
    [second, '807'],
  ]) {
    expect(await request(token)).toMatchObject({ ReturnCode })
  }
  await signIn()
  wait(24 * 60)
  expect(await request()).toMatchObject({ ReturnCode: '807' })
})

test.each([
  ['Dashboard.svc/GetUserProfile_A1', '807'],
  ['RODazave.svc/SendQuotationBySMS', '807'],
  ['RODazave.svc/ValidateOTP', '870'],
])('%s tells the app of an ended session with %s', async (path, code) => {
  const { app, ask, signIn } = client()
  await signIn()
  await app.request(`${host}end-sessions`, { method: 'POST', headers: { Origin: 'http://insurer.test' } })
  expect(await ask(path, {})).toMatchObject({ ReturnCode: code, UserToken: { TokenId: '' } })
})

test('a request that cannot be deciphered is an error that repeats nothing', async () => {
  const { app } = client()
  for (const body of ['{"request":"bm90aGluZw=="}', '{"password":"Welcome@1"', 'null']) {
    const answer = await app.request(`${host}RODazave.svc/Bootstrap`, { method: 'POST', body })
    expect([answer.status, await answer.text()]).toEqual([400, 'This request cannot be read.'])
  }
})

test('a web page opened with a request that cannot be deciphered says so', async () => {
  const { app, signIn } = client()
  const tokenID = btoa(`${(await signIn()).UserToken.TokenId}~1001`)
  const answer = await app.request(`${host}/KYC/CKYCRequest.aspx?request=bm90aGluZw==&tokenID=${tokenID}`)
  expect(answer.status).toBe(400)
})

test('another web site cannot end the sessions or empty the state', async () => {
  const { app, state, signIn } = client()
  await signIn()
  for (const path of ['end-sessions', 'reset']) {
    const answer = await app.request(host + path, {
      method: 'POST',
      headers: { Origin: 'http://other.test' },
    })
    expect(answer.status).toBe(403)
  }
  expect(state.sessions).toHaveLength(1)
})

test('a forgotten password is replaced once, by whoever reads the message sent to the user', async () => {
  const { state, ask, signIn } = client()
  const service = (method: string, record: object) =>
    ask(`Authenticate.svc/${method}`, { username: '20011001', ...record }, '')
  expect(await service('ForgotPassword', { passwordNew: 'Stolen@22' })).toMatchObject({ ReturnCode: '500' })

  expect(JSON.stringify(await service('GenerateOTPForgotPassword', {}))).not.toContain('1234')
  expect(state.outbox.at(-1)?.text).toContain('1234')
  expect(await service('ValidateOTPForgotPassword', { OTP: '9999' })).toMatchObject({ ReturnCode: '2' })
  expect(await service('ValidateOTPForgotPassword', { OTP: '1234' })).toMatchObject({ ReturnCode: '0' })
  expect(await service('ForgotPassword', { passwordNew: DEMO_PASSWORD })).toMatchObject({ ReturnCode: '501' })
  expect(await service('ForgotPassword', { passwordNew: 'Better@22' })).toMatchObject({ ReturnCode: '0' })
  expect(await service('ForgotPassword', { passwordNew: 'Again@333' })).toMatchObject({ ReturnCode: '500' })

  expect((await signIn()).ReturnCode).toBe('500')
  expect((await signIn('20011001', 'Better@22')).ReturnCode).toBe('0')
  expect(JSON.stringify(state)).not.toContain('Better@22')
})

test('a one-time password ends with the fifth wrong try, or after ten minutes', async () => {
  const { ask, signIn, wait } = client()
  await signIn()
  const mobileNo = '9876543210'
  const check = async (otp: string) => (await ask('RODazave.svc/ValidateOTP', { mobileNo, otp })).ReturnCode
  await ask('RODazave.svc/GenerateOTP', { mobileNo })
  for (const code of ['400', '400', '400', '400', '870']) expect(await check('9999')).toBe(code)
  expect(await check('1234')).toBe('500')

  await ask('RODazave.svc/GenerateOTP', { mobileNo })
  wait(11)
  expect((await ask('RODazave.svc/ValidateOTP', { mobileNo, otp: '1234' })).ReturnMsg).toMatch(
    /no longer valid/,
  )
})

test('only a sub-agent goes on with the code of an agent, whose password stays out of reach', async () => {
  const { state, ask, signIn } = client()
  await signIn()
  const goOn = () => ask('Authenticate.svc/AuthenticateAgent', { subAgent: '1', agentCode: '20011001' })
  expect((await goOn()).ReturnCode).toBe('500')

  await signIn('20011006')
  expect(await goOn()).toMatchObject({ ReturnCode: '0', Data: { User: { UserName: '20011001' } } })
  const profile = await ask('Dashboard.svc/GetUserProfile_A1', { username: '20011006' })
  expect(profile.Data).toMatchObject({ AgentCode: '20011001', FullName: 'Meera Iyer' })
  const { password } = state.agents['20011001']
  await ask('Authenticate.svc/ChangePassword', { username: '20011001', passwordNew: 'Better@22' })
  expect(state.agents['20011001'].password).toBe(password)
  expect((await signIn('20011006', 'Better@22')).ReturnCode).toBe('0')
})

test.each([
  ['20011002', 'Success'],
  ['20011005', 'Failure'],
  ['20011001', 'Failure'],
])('the bank of %s: %s', async (username, Status) => {
  const { ask, signIn } = client()
  await signIn(username)
  expect(await ask('RODazave.svc/CMStaffBank', { IMDCode: username })).toMatchObject({ Status })
})
