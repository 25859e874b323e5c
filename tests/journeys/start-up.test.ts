import { afterEach, expect, test, vi } from 'vitest'
import { appData } from '../../backend/data/app-data'
import { vehicleData } from '../../backend/data/vehicles'
import { LoginPage } from '../../src/agent/LoginPage'
import { ProductLandingPage } from '../../src/agent/ProductLandingPage'
import { RenewalService } from '../../src/agent/renewals/RenewalService'
import { HomePage } from '../../src/app/HomePage'
import { TwOfflineBikeDetailsPage } from '../../src/products/motor/two-wheeler/quick-quote/TwOfflineBikeDetailsPage'
import { front, startApp, until } from '../start-app'

const BOOTSTRAP = 'RODazave.svc/Bootstrap'
const VEHICLES = 'RODazave.svc/GetMotorMasterDetails'
const offline = 'You are offline not able to proceed further. Please check you internet connection.'
const noAnswer = 'Something went wrong! Please try again.'

afterEach(() => {
  vi.useRealTimers()
})

test('the first start fetches the master data and opens sign-in', async () => {
  const { app, requests, texts } = await startApp()
  const login = await front(app, LoginPage)
  expect(login.params.versionControl?.version).toBe(app.service.appVersion)
  expect(requests.find(({ path }) => path === BOOTSTRAP)?.record).toEqual({
    appid: '',
    device: 'test-phone',
    os: 'android',
    fireware: '',
  })
  await until(() => texts.has('AppData_HNR') && texts.has('AppData_hor') && texts.has('AppData_MRW'))
  expect(app.data?.Masters.Members.length).toBeGreaterThan(0)
  expect(app.single(RenewalService).prodType.length).toBeGreaterThan(0)
})

test.each([
  ['unreachable', 'unreachable', noAnswer],
  ['unreadable', 'rubbish', noAnswer],
  ['refused', { ReturnCode: '500', ReturnMsg: 'Closed for the night.' }, 'Closed for the night.'],
  ['empty', { ReturnCode: '0' }, noAnswer],
] as const)('an %s back end: only a phone with earlier master data goes on', async (_, fault, problem) => {
  const first = await startApp({ faults: { [BOOTSTRAP]: fault } })
  const home = await front(first.app, HomePage)
  await until(() => home.problem)
  expect(home.problem).toBe(problem)
  first.faults.clear()
  home.start()
  expect(home.problem).toBe('')
  await front(first.app, LoginPage)

  const second = await startApp({ faults: { [BOOTSTRAP]: fault }, earlier: first })
  await front(second.app, LoginPage)
  expect(second.app.data).toEqual(first.app.data)
})

test('a first start without a network goes on as soon as there is one', async () => {
  const { app, phone, requests } = await startApp({ online: false })
  const home = await front(app, HomePage)
  expect(home.problem).toBe(offline)
  expect(requests).toEqual([])
  phone.setOnline(true)
  await front(app, LoginPage)
})

test('a sign-in page that cannot be loaded is not waited for in vain', async () => {
  const { app, phone } = await startApp({ online: false })
  const home = await front(app, HomePage)
  vi.spyOn(app.nav, 'push').mockResolvedValueOnce(undefined)
  phone.setOnline(true)
  await until(() => home.problem === noAnswer)
  home.start()
  await front(app, LoginPage)
  // The sign-in page's view may fail to load, too.
  app.nav.pop()
  expect(home.problem).toBe(noAnswer)
})

test('a later start without a network opens sign-in with what the phone holds', async () => {
  const earlier = await startApp()
  await front(earlier.app, LoginPage)
  const { app, requests } = await startApp({ online: false, earlier })
  const home = await front(app, HomePage)
  expect((await front(app, LoginPage)).params).toEqual({})
  expect(home.problem).toBe('')
  expect(requests).toEqual([])
})

test('a network that never answers holds nobody up who has master data', async () => {
  const earlier = await startApp()
  await front(earlier.app, LoginPage)
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const { app } = await startApp({ faults: { [BOOTSTRAP]: 'silent' }, earlier })
  vi.advanceTimersByTime(6999)
  expect(app.nav.top).toBeInstanceOf(HomePage)
  vi.advanceTimersByTime(1)
  await front(app, LoginPage)
})

test('an update is asked for even where the answer comes after sign-in has opened', async () => {
  const earlier = await startApp()
  await front(earlier.app, LoginPage)
  const { app, phone, faults } = await startApp({ online: false, earlier })
  const home = await front(app, HomePage)
  const login = await front(app, LoginPage)
  expect(login.forceUpdatePopup).toBe(true)
  phone.network.online = true
  const Data = { versionControl: { version: '1.6.0', forceUpdate: 'Y' } }
  faults.set(BOOTSTRAP, { ReturnCode: '0', Data })
  await home.start()
  expect(login).toMatchObject({ forceUpdatePopup: false, CancelButton: false })
})

test('half an answer replaces no master data, and starts no app that could sell nothing', async () => {
  const half = { ReturnCode: '0', Data: { ...appData, Premiums: [], posVerification: 'N' } }
  const first = await startApp({ faults: { [BOOTSTRAP]: half } })
  const home = await front(first.app, HomePage)
  await until(() => home.problem)
  first.faults.clear()
  home.start()
  await front(first.app, LoginPage)
  const second = await startApp({ faults: { [BOOTSTRAP]: half }, earlier: first })
  await front(second.app, LoginPage)
  expect(second.app.data).toEqual(first.app.data)
  expect(second.app.data?.Premiums.length).toBeGreaterThan(0)
})

test('a list that an answer lacks stays as it was, and the others are renewed', async () => {
  const first = await startApp()
  await front(first.app, LoginPage)
  const { Occupation, ...Masters } = appData.Masters
  const Data = { ...appData, Masters, PA_MembersLst: undefined, BankDetails: [{ BankName: 'A new bank' }] }
  const { app } = await startApp({ earlier: first, faults: { [BOOTSTRAP]: { ReturnCode: '0', Data } } })
  await front(app, LoginPage)
  expect(app.data).toEqual({ ...appData, BankDetails: Data.BankDetails })
})

test('figures that come as text are numbers in the tables', async () => {
  const asText = JSON.parse(JSON.stringify(appData), (name, value) =>
    ['perc', 'rate', 'min', 'max'].includes(name) ? String(value) : value,
  )
  const { app } = await startApp({ faults: { [BOOTSTRAP]: { ReturnCode: '0', Data: asText } } })
  await front(app, LoginPage)
  expect(app.data).toEqual(appData)
})

test('the lists of vehicles come after the start, once a day, and nobody begins without them', async () => {
  const first = await startApp({ now: '2026-12-22', faults: { [VEHICLES]: 'unreachable' } })
  await front(first.app, LoginPage)
  const asked = ({ requests }: typeof first) => requests.filter(({ path }) => path === VEHICLES).length
  await until(() => asked(first))
  first.faults.clear()
  await first.app.nav.push('ProductLandingPage')
  await (await front(first.app, ProductLandingPage)).onTwoWheelerPolicy()
  expect((await front(first.app, TwOfflineBikeDetailsPage)).offices).not.toEqual([])
  expect(first.app.store.record('FourWheelersMasterDetails')).toEqual(vehicleData.FourWheelersMasterDetails)

  for (const [now, requests] of [
    ['2026-12-22', 0],
    ['2026-12-24', 1],
  ] as const) {
    const later = await startApp({ now, earlier: first })
    await front(later.app, LoginPage)
    expect(asked(later)).toBe(requests)
  }
})

test.each([
  ['granted', { ReturnCode: '0', Data: { ...appData, versionControl: null } }, true],
  ['refused', { ReturnCode: '500', Data: { versionControl: { version: '1.6.0', forceUpdate: 'Y' } } }, false],
])('a %s start opens sign-in, where a forced update is asked for each time', async (_, fault, hidden) => {
  const { app, root } = await startApp({ faults: { [BOOTSTRAP]: fault } })
  const login = await front(app, LoginPage)
  expect(login.forceUpdatePopup).toBe(hidden)
  await app.nav.push('ProductLandingPage')
  root.menuButton()
  const again = await front(app, LoginPage)
  expect([again === login, again.forceUpdatePopup]).toEqual([false, hidden])
})

test('a phone without room for the master data sells with what it holds in memory', async () => {
  const earlier = await startApp({ online: false })
  vi.spyOn(earlier.texts, 'set').mockImplementation(() => {
    throw new Error('The disk is full.')
  })
  const { app } = await startApp({ earlier })
  await front(app, LoginPage)
  await until(() => app.store.get('AppData_hor'))
  expect(app.data?.Masters.Members.length).toBeGreaterThan(0)
})
