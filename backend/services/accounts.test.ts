import { expect, test } from 'vitest'
import { backend } from '../backend'
import { DEMO_PASSWORD } from '../data/agents'
import { decipher, encipher } from '../protocol'

function client() {
  const { app, state } = backend()
  async function ask(path: string, record: object, token = '') {
    const answer = await app.request(`http://insurer.test//${path}`, {
      method: 'POST',
      headers: token ? { CMHToken: btoa(`${token}~1001~~0`) } : {},
      body: JSON.stringify({ request: encipher(JSON.stringify(record), token || undefined) }),
    })
    const result = (await answer.json())[`${path.split('/').pop()}Result`]
    return typeof result === 'string' ? JSON.parse(decipher(result)) : result
  }
  const signIn = (password = DEMO_PASSWORD) =>
    ask('Authenticate.svc/Login_C1', { username: '20011001', password, usertype: '2' })
  return { app, state, ask, signIn }
}

test('every token of a session serves until the session ends', async () => {
  const { state, ask, signIn } = client()
  const first = (await signIn()).UserToken.TokenId
  const second = (await ask('RODazave.svc/GetPinDetails', { pin: '560001' }, first)).UserToken.TokenId
  expect(second).not.toBe(first)
  for (const token of [first, second]) {
    expect(await ask('RODazave.svc/GetPinDetails', { pin: '560001' }, token)).toMatchObject({
      ReturnCode: '0',
      Data: { city: 'Bengaluru' },
    })
  }
  state.sessions[0].started = '2020-01-01'
  expect(await ask('RODazave.svc/GetPinDetails', { pin: '560001' }, first)).toMatchObject({
    ReturnCode: '807',
  })
})

test('a request that cannot be deciphered is an error', async () => {
  const { app } = client()
  const body = JSON.stringify({ request: 'bm90aGluZw==' })
  const answer = await app.request('http://insurer.test/RODazave.svc/Bootstrap', { method: 'POST', body })
  expect(answer.status).toBe(400)
})

test('a forgotten password is replaced once, by whoever reads the message sent to the user', async () => {
  const { state, ask, signIn } = client()
  const service = (method: string, record: object) =>
    ask(`Authenticate.svc/${method}`, { username: '20011001', ...record })
  expect(await service('ForgotPassword', { passwordNew: 'Stolen@22' })).toMatchObject({ ReturnCode: '500' })

  expect(JSON.stringify(await service('GenerateOTPForgotPassword', {}))).not.toContain('1234')
  expect(state.outbox.at(-1)?.text).toContain('1234')
  expect(await service('ValidateOTPForgotPassword', { OTP: '9999' })).toMatchObject({ ReturnCode: '2' })
  expect(await service('ValidateOTPForgotPassword', { OTP: '1234' })).toMatchObject({ ReturnCode: '0' })
  expect(await service('ForgotPassword', { passwordNew: DEMO_PASSWORD })).toMatchObject({ ReturnCode: '501' })
  expect(await service('ForgotPassword', { passwordNew: 'Better@22' })).toMatchObject({ ReturnCode: '0' })
  expect(await service('ForgotPassword', { passwordNew: 'Again@333' })).toMatchObject({ ReturnCode: '500' })

  expect((await signIn()).ReturnCode).toBe('500')
  expect((await signIn('Better@22')).ReturnCode).toBe('0')
})
