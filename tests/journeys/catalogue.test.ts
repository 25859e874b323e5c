import { expect, test, vi } from 'vitest'
import { LandingScreenPage } from '../../src/agent/LandingScreenPage'
import { LoginPage } from '../../src/agent/LoginPage'
import { ProductLandingPage } from '../../src/agent/ProductLandingPage'
import { ProductlistingPage } from '../../src/agent/ProductlistingPage'
import type { SessionKey } from '../../src/core/stores'
import { signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'

/** The first pages of each product: of a sale, and of a quick quote. */
const products: Record<string, [online: string, offline?: string]> = {
  'Health Reriro': ['BuyPage', 'QuickQuotePage'],
  'Health Lunor': ['BuyLunorPage', 'QuickQuoteLunorPage'],
  'Zudav Health': ['BuyYrvPage', 'QuickQuoteYrvPage'],
  'Zadido Dazar': ['BuyNerelPage', 'QuickQuoteNerelPage'],
  'Health Merrow': ['BuyMerrowPage', 'QuickQuoteHealthMerrowPage'],
  'Health Orvin': ['HorGetQuickQuotePincodePage', 'HorOfflineGetQuickQuotePincodePage'],
  'Health Rellow': ['HrwBuyPage', 'HrwBuyOfflinePage'],
  'Quenby Bima': ['QbBuyPage', 'QbOfflineBuyPage'],
  'Health Wexor': ['WexquickquotePage', 'QuickquoteOfflinePage'],
  'Zelmar Top-up': ['TplandingPage', 'TplandingofflinePage'],
  Combo: ['CbPincodePage'],
}
/** Where the journeys keep what they know of a customer. */
const journeyKeys: SessionKey[] = [
  'propName',
  'email',
  'mobile',
  'ckyc_number',
  'ReferenceNo',
  'policyID',
  'KeralaCESS',
]

const entrances: Record<string, (app: Awaited<ReturnType<typeof startApp>>) => Promise<void>> = {
  'the home page': async ({ app }) => {
    const home = await signIn(app)
    home.openTile(home.PageInfo[0])
  },
  '"Buy policy" of the menu': async ({ app, root }) => {
    await signIn(app)
    root.goTOBuyPolicy()
  },
  '"Quick quote" of the menu': async ({ app, root }) => {
    await signIn(app)
    root.goTOquickQuote()
  },
  'the sign-in page': async ({ app }) => (await front(app, LoginPage)).quickQuote(),
}

/** The category page, opened by this entrance. */
async function enter(entrance: string) {
  const started = await startApp()
  await entrances[entrance](started)
  return { ...started, category: await front(started.app, ProductLandingPage) }
}

test.each([
  ['the home page', true, 'PremiumBuyPage'],
  ['"Buy policy" of the menu', true, 'PremiumBuyPage'],
  ['"Quick quote" of the menu', false, 'QuickqoutePage'],
  ['the sign-in page', false, 'QuickqoutePage'],
])('every product opens from %s without the last customer', async (entrance, buys, accidentPage) => {
  const { app, category } = await enter(entrance)
  category.goToProductListing()
  const list = await front(app, ProductlistingPage)
  await until(() => app.store.get('AppData_HNR'), 'the packaged tables')
  expect(list.products.map(({ title }) => title).sort()).toEqual(
    Object.keys(products)
      .filter(title => buys || products[title][1])
      .sort(),
  )
  for (const product of list.products) {
    const [online, offline] = products[product.title]
    for (const key of journeyKeys) app.session.set(key, 'old')
    app.session.sale.purchase.additionalnformationDeclairation = 'old'
    list.open(product)
    await until(() => app.nav.top !== list, product.title)
    expect(app.nav.topName).toBe(buys ? online : offline)
    expect(journeyKeys.filter(key => app.session.get(key) !== '')).toEqual([])
    expect(app.session.sale.purchase.additionalnformationDeclairation).toBe('')
    app.nav.pop()
  }
  category.goToPersonalAccdient()
  await until(() => app.nav.topName === accidentPage, accidentPage)
})

test('users with ready-made accident covers buy them in a journey of their own', async () => {
  const { app } = await startApp()
  await signIn(app, '20011003')
  await app.nav.push('ProductLandingPage')
  const category = await front(app, ProductLandingPage)
  category.goToPersonalAccdient()
  await until(() => app.nav.topName === 'PaPremiunBuyPage')
})

test('a partner’s journey for two-wheelers opens at the address that the back end tells', async () => {
  const { app, faults, phone, toasts } = await startApp()
  await signIn(app)
  await app.nav.push('ProductLandingPage')
  const category = await front(app, ProductLandingPage)
  await category.createTwoWheelerPolicy()
  await until(() => phone.browser.html.includes('Two-wheelers'), 'the partner’s page')
  faults.set('RODazave.svc/GetTwoWheelerEComJourney', { ReturnCode: '807', ReturnMsg: 'Please sign in.' })
  await category.createTwoWheelerPolicy()
  await front(app, LoginPage)
  expect(toasts).toContain('Please sign in.')
})

test('the home page and the side menu lead to every part of the app', async () => {
  const { app, root } = await startApp()
  const home = await signIn(app)
  const push = vi.spyOn(app.nav, 'push').mockResolvedValue(undefined)
  for (const tile of home.PageInfo.slice(1)) home.openTile(tile)
  const places = [
    ['RenewalLandingPage'],
    ['DashboardPage'],
    ['KnowledgebasePage'],
    ['FaqPage'],
    ['HospitalLocatorPage', { gotoWhichPage: 'hospital' }],
    ['HospitalLocatorPage', { gotoWhichPage: 'branch' }],
  ]
  const calls = () => push.mock.calls.map(call => call.filter(value => value))
  expect(calls()).toEqual(places)
  push.mockClear()
  root.renewalLanding()
  root.dashboard()
  root.goTOmarketingCollaterals()
  root.goToFaq()
  root.goToHospitalList()
  root.goToBranchLocator()
  root.home()
  root.viewProfile()
  expect(calls()).toEqual([...places, ['LandingScreenPage'], ['ViewProfilePage']])
})

test('a page that is not built yet is announced in a sentence', async () => {
  const { app, toasts } = await startApp()
  await signIn(app)
  await app.nav.push('AnotherProductPage')
  expect(toasts).toContain('This is not available in the app yet.')
  expect(app.nav.top).toBeInstanceOf(LandingScreenPage)
})
