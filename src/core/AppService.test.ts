import { expect, test } from 'vitest'
import { decipher as openedByBackend, encipher as sealedByBackend } from '../../backend/protocol'
import { TestPhone } from '../../tests/test-phone'
import type { Ui } from '../ui/ui'
import { AppService } from './AppService'
import { Events } from './events'
import { settings } from './settings'
import { SessionStore } from './stores'

const TOKEN = 'a-token-longer-than-its-key'

/** The service on its own. `answer` answers a waiting request: the oldest, unless `which` counts to another. */
function start() {
  const session = new SessionStore()
  session.setAll({ TokenId: TOKEN, UserId: '7', SubUserCode: '', SubUserID: '9' })
  const sent: Request[] = []
  const waiting: ((answer: Response) => void)[] = []
  const fetch: typeof globalThis.fetch = (address, init) => {
    sent.push(new Request(String(address), init))
    return new Promise(resolve => waiting.push(resolve))
  }
  const answer = (body: unknown, status = 200, which = 0) =>
    waiting.splice(which, 1)[0]?.(
      new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }),
    )
  const shown: string[] = []
  const ui = {
    showLoading: () => shown.push('waiting'),
    hideLoading: () => shown.push('hidden'),
    toast: ({ toast }) => shown.push(toast),
    closeToasts: () => shown.push('closed'),
  } as Partial<Ui> as Ui
  const events = new Events()
  const phone = new TestPhone(fetch)
  const service = new AppService({
    settings: { ...settings, baseUrl: 'http://insurer.test/' },
    session,
    fetch,
    ui,
    events,
    phone,
  })
  return { service, session, sent, answer, shown, events, phone }
}

const answerWith = (TokenId: string, more = {}) => ({
  SaveResult: { ReturnCode: '0', ReturnMsg: '', UserToken: { TokenId }, Data: null, ...more },
})

test('a request carries the session in its header and is enciphered with its token', async () => {
  const { service, session, sent, answer } = start()
  const save = service.ask('/A.svc/Save', { note: '₹' })
  answer(answerWith('next'))
  expect(await save).toMatchObject({ ReturnCode: '0' })
  expect(sent[0].url).toBe('http://insurer.test/A.svc/Save')
  expect(sent[0].headers.get('CMHToken')).toBe(btoa(`${TOKEN}~7~~9`))
  expect(openedByBackend((await sent[0].json()).request, TOKEN)).toBe('{"note":"₹"}')
  expect(session.get('TokenId')).toBe('next')
})

test('a request before sign-in has no header, the common key, and leaves the token alone', async () => {
  const { service, session, sent, answer } = start()
  const save = service.ask('A.svc/Save', { a: 1 }, { signedOut: true, answerIsCipher: true })
  answer({ SaveResult: sealedByBackend(JSON.stringify(answerWith('other').SaveResult)) })
  expect(await save).toMatchObject({ ReturnCode: '0' })
  expect(sent[0].headers.has('CMHToken')).toBe(false)
  expect(openedByBackend((await sent[0].json()).request)).toBe('{"a":1}')
  expect(session.get('TokenId')).toBe(TOKEN)
})

const tokenOf = (request: Request) => atob(request.headers.get('CMHToken') ?? '').split('~')[0]

test('an answer that comes after a newer token was used leaves that in place', async () => {
  const { service, session, sent, answer } = start()
  const [late, ...others] = [1, 2, 3].map(n => service.ask('A.svc/Save', { n }))
  answer(answerWith('second-of-the-session'), 200, 1)
  answer(answerWith('third-of-the-session'), 200, 1)
  await Promise.all(others)
  const next = service.ask('A.svc/Save', {})
  expect(tokenOf(sent[3])).toBe('third-of-the-session')
  answer(answerWith('first-of-the-session'))
  await late
  expect(session.get('TokenId')).toBe('third-of-the-session')
  answer(answerWith(''))
  await next
  expect(session.get('TokenId')).toBe('third-of-the-session')
})

test('what was refused because another request was faster goes once more, and an ended session is told', async () => {
  const { service, sent, answer } = start()
  const slow = service.ask('A.svc/Save', { n: 1 })
  const fast = service.ask('A.svc/Save', { n: 2 })
  answer(answerWith('newer-token-of-the-session'), 200, 1)
  await fast
  answer(answerWith('', { ReturnCode: '807' }))
  await new Promise(setImmediate)
  expect(tokenOf(sent[2])).toBe('newer-token-of-the-session')
  expect(openedByBackend((await sent[2].json()).request, 'newer-token-of-the-session')).toBe('{"n":1}')
  answer(answerWith('', { ReturnCode: '807' }))
  expect(await slow).toMatchObject({ ReturnCode: '807' })
  expect(sent).toHaveLength(3)
})

test('what was refused under the newest token waits for the next, which an earlier request brings', async () => {
  const { service, sent, answer } = start()
  const [email] = ['e-mail', 'message', 'pincode'].map(what =>
    service.ask('A.svc/Send', { what }, { quiet: true }),
  )
  answer({ SendResult: answerWith('forgotten-in-the-meantime').SaveResult })
  await email
  const save = service.ask('A.svc/Save', { n: 1 })
  answer(answerWith('', { ReturnCode: '807' }), 200, 2)
  await new Promise(setImmediate)
  expect(sent).toHaveLength(4)
  answer({ SendResult: answerWith('newer-token-of-the-session').SaveResult })
  await new Promise(setImmediate)
  expect(tokenOf(sent[4])).toBe('newer-token-of-the-session')
  answer(answerWith('next'), 200, 1)
  expect(await save).toMatchObject({ ReturnCode: '0' })
})

test('when a session has ended, no refused request waits for another', async () => {
  const { service, sent, answer } = start()
  const requests = [1, 2].map(n => service.ask('A.svc/Save', { n }))
  for (const _ of requests) answer(answerWith('', { ReturnCode: '807' }))
  expect(await Promise.all(requests)).toMatchObject([{ ReturnCode: '807' }, { ReturnCode: '807' }])
  expect(sent).toHaveLength(2)
})

test('no earlier request takes back the token that a web page has brought', async () => {
  const { service, session, answer } = start()
  const quiet = service.ask('A.svc/Save', {}, { quiet: true })
  service.webPageQuery({})
  service.keepToken('of-the-return-page')
  answer(answerWith('older'))
  await quiet
  expect(session.get('TokenId')).toBe('of-the-return-page')
})

test('a form goes out as it is, and its answer may come under another name or none', async () => {
  const { service, sent, answer } = start()
  const { SaveResult } = answerWith('next')
  for (const [manner, body] of [
    [{ bare: true }, SaveResult],
    [{ alsoNamed: 'UploadResult' }, { UploadResult: SaveResult }],
  ] as const) {
    const form = new FormData()
    form.set('note', '₹')
    const upload = service.ask('A.svc/Save', form, manner)
    answer(body)
    expect(await upload).toMatchObject({ ReturnCode: '0' })
    expect((await sent.at(-1)?.formData())?.get('note')).toBe('₹')
  }
})

test('a granted answer is one whatever its code is written as, but not without what is needed of it', async () => {
  const { service, session, answer } = start()
  const save = (needs?: string) => service.ask('A.svc/Save', {}, { needs })
  const [plain, hollow, whole] = [save(), save('pID'), save('pID')]
  answer(answerWith('first', { ReturnCode: 0 }))
  expect(await plain).toMatchObject({ ReturnCode: '0' })
  answer(answerWith('second', { ReturnCode: 0 }))
  expect(await hollow).toBeUndefined()
  expect(session.get('TokenId')).toBe('second')
  answer(answerWith('third', { Data: { pID: 4711 } }))
  expect(await whole).toMatchObject({ Data: { pID: 4711 } })
  service.keepToken(TOKEN)
  const refused = save('pID')
  answer(answerWith('third', { ReturnCode: 807 }))
  expect(await refused).toMatchObject({ ReturnCode: '807' })
})

test('an answer that comes after the session has ended writes nothing into the next', async () => {
  const { service, session, answer } = start()
  const save = service.ask('A.svc/Save', {})
  session.clear()
  answer(answerWith('old'))
  await save
  expect(session.get('TokenId')).toBeUndefined()
})

test.each([
  ['an error status', answerWith('next'), 500],
  ['a web page', '<html>', 200],
  ['another record', { OtherResult: {} }, 200],
  ['nothing', '', 200],
])('%s is no answer', async (_, body, status) => {
  const { service, session, answer, shown } = start()
  const save = service.ask('A.svc/Save', {})
  answer(body, status)
  expect(await save).toBeUndefined()
  expect(session.get('TokenId')).toBe(TOKEN)
  expect(shown).toEqual(['waiting', 'hidden'])
})

test('one indicator stands for all requests under way', async () => {
  const { service, answer, shown } = start()
  const requests = [service.ask('A.svc/Save', {}), service.ask('A.svc/Save', {})]
  service.ask('A.svc/Save', {}, { quiet: true })
  answer(answerWith('a'))
  await requests[0]
  expect(shown).toEqual(['waiting'])
  answer(answerWith('b'))
  await requests[1]
  service.stopLoading()
  expect(shown).toEqual(['waiting', 'hidden'])
})

test('of the toasts of one action the first stays, and the next action replaces it', async () => {
  const { service, shown } = start()
  service.showToast('first')
  service.showToast('second')
  await Promise.resolve()
  service.showToast('third')
  expect(shown).toEqual(['closed', 'first', 'closed', 'third'])
})

test('the bus hears of the network only when it changes', () => {
  const { service, events, phone } = start()
  const heard: string[] = []
  for (const name of ['network:offline', 'network:online'] as const) {
    events.subscribe(name, () => heard.push(name))
  }
  service.initializeNetworkEvents()
  for (const online of [true, false, false, true]) phone.setOnline(online)
  expect(heard).toEqual(['network:offline', 'network:online'])
})

test('random text has the length asked for', () => {
  const { service } = start()
  expect(service.generateString(0)).toBe('')
  expect(service.generateString(40)).toMatch(/^[A-Za-z0-9]{40}$/)
  expect(service.generateString(40)).not.toBe(service.generateString(40))
})
