import { expect, test, vi } from 'vitest'
import { LandingScreenPage } from '../../src/agent/LandingScreenPage'
import { LoginPage } from '../../src/agent/LoginPage'
import { ProductLandingPage } from '../../src/agent/ProductLandingPage'
import { ProductlistingPage } from '../../src/agent/ProductlistingPage'
import { healthProducts } from '../../src/agent/products'
import { signIn } from '../sign-in'
import { front, startApp } from '../start-app'

const entries = [
  ['Health Reriro', 'BuyPage', 'QuickQuotePage'],
  ['Health Lunor', 'BuyLunorPage', 'QuickQuoteLunorPage'],
  ['Zudav Health', 'BuyYrvPage', 'QuickQuoteYrvPage'],
  ['Zadido Dazar', 'BuyNerelPage', 'QuickQuoteNerelPage'],
  ['Health Merrow', 'BuyMerrowPage', 'QuickQuoteHealthMerrowPage'],
  ['Health Orvin', 'HorGetQuickQuotePincodePage', 'HorOfflineGetQuickQuotePincodePage'],
  ['Health Rellow', 'HrwBuyPage', 'HrwBuyOfflinePage'],
  ['Quenby Bima', 'QbBuyPage', 'QbOfflineBuyPage'],
  ['Health Wexor', 'WexquickquotePage', 'QuickquoteOfflinePage'],
  ['Zelmar Top-up', 'TplandingPage', 'TplandingofflinePage'],
]

async function openList(policyStatus?: string, signedIn = true) {
  const { app, root } = await startApp()
  if (signedIn) await signIn(app)
  else await front(app, LoginPage)
  if (policyStatus === 'offline') root.goTOquickQuote()
  else if (policyStatus === 'online') root.goTOBuyPolicy()
  else app.nav.push('ProductLandingPage', {})
  const category = await front(app, ProductLandingPage)
  category.goToProductListing()
  const list = await front(app, ProductlistingPage)
  return { app, category, list, push: vi.spyOn(app.nav, 'push').mockResolvedValue(undefined) }
}

test.each([
  ['the home page', undefined, true, 1],
  ['"Buy policy"', 'online', true, 1],
  ['"Quick quote"', 'offline', true, 2],
  ['the sign-in page', 'online', false, 2],
])('every product opens its own page from %s', async (_, policyStatus, signedIn, column) => {
  const { list, push } = await openList(policyStatus, signedIn)
  for (const product of healthProducts) list.open(product)
  const opened = push.mock.calls.map(([name], i) => [healthProducts[i].title, name])
  expect(opened).toEqual(entries.map(row => [row[0], row[column]]))
})

test('a product starts without the last customer', async () => {
  const { app, list } = await openList()
  const held = { CKYC: 'true', ckyc_number: '5', ReferenceNo: 'R1', propName: 'Asha', ProposerDetails: '[]' }
  for (const [key, value] of Object.entries(held)) app.session.set(key, value)
  app.service.additionalnformationDeclairation = 'asthma'
  list.open(healthProducts[1])
  const keys = Object.keys(held).map(key => app.session.get(key))
  expect(keys).toEqual(['false', '', '', '', ''])
  expect(app.service.additionalnformationDeclairation).toBe('')
})

test.each([
  ['20011001', undefined, 'PremiumBuyPage'],
  ['20011001', 'offline', 'QuickqoutePage'],
  ['20011003', undefined, 'PaPremiunBuyPage'],
])('the accident tile of user %s opened with %j leads to %s', async (user, policyStatus, name) => {
  const { app } = await startApp()
  await signIn(app, user)
  await app.nav.push('ProductLandingPage', { policyStatus })
  const category = await front(app, ProductLandingPage)
  const push = vi.spyOn(app.nav, 'push').mockResolvedValue(undefined)
  category.accident()
  expect(push).toHaveBeenCalledWith(name)
})

test('a page that is not built yet is announced in a sentence', async () => {
  const { app, root, toasts } = await startApp()
  await signIn(app)
  root.renewalLanding()
  await vi.waitFor(() => expect(toasts).toContain('This is not available in the app yet.'))
  expect(app.nav.top).toBeInstanceOf(LandingScreenPage)
})
