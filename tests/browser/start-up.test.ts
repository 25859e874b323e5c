import type { Route } from 'playwright-core'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { openApp } from './open-app'

let opened: Awaited<ReturnType<typeof openApp>>
beforeEach(async () => {
  opened = await openApp()
})
afterEach(() => opened.close())

test('the intro plays over the sign-in page until a tap ends it', async () => {
  const { page, address, shot, errors } = opened
  await page.goto(address)
  await page.getByLabel('User id').waitFor()
  await shot('intro')
  await page.touchscreen.tap(180, 200)
  await page.getByLabel('User id').fill('20011001')
  await shot('sign-in')
  expect(errors).toEqual([])
})

test('an agent can sign in where the browser refuses to keep anything', async () => {
  const { page, signIn, errors } = opened
  await page.addInitScript(() => {
    const get = () => {
      throw new DOMException('Access is denied.', 'SecurityError')
    }
    for (const name of ['indexedDB', 'localStorage', 'sessionStorage'])
      Object.defineProperty(globalThis, name, { get })
  })
  await signIn()
  expect(errors).toEqual([])
})

test('a remembered sign-in is kept, but never in the clear, and shown to nobody', async () => {
  const { page, address, signIn, tap } = opened
  await signIn({ remember: true })
  await page.goto(address)
  const password = page.getByLabel('Password', { exact: true })
  await expect.poll(() => password.inputValue(), { timeout: 10_000 }).toBe('Welcome@1')
  const texts = await page.evaluate(keptTexts)
  expect([texts.includes('nonce'), texts.includes('Welcome@1')]).toEqual([true, false])

  await page.locator('#splash').tap()
  const revealer = page.getByRole('button', { name: 'Show password' })
  expect(await revealer.count()).toBe(0)
  await password.press('End')
  await password.pressSequentially('!')
  expect(await revealer.count()).toBe(0)
  await password.fill('')
  await password.pressSequentially('My own')
  await tap('Show password')
  expect(await password.getAttribute('type')).toBe('text')
})

test('the back button of the browser asks before it leaves the app', async () => {
  const { page, signIn } = opened
  await signIn()
  await page.goBack()
  await page.getByRole('button', { name: 'No' }).tap()
  await page.locator('.q-dialog').waitFor({ state: 'detached' })
  await page.goBack()
  await page.getByRole('button', { name: 'Yes' }).tap()
  await page.waitForURL('about:blank')
})

test('the back button asks under the prompt for a new version too', async () => {
  const { page, address, tap } = opened
  await page.route(/svc.Bootstrap$/, async route => {
    const json = await (await route.fetch()).json()
    json.BootstrapResult.Data.versionControl = { version: '1.6.0', forceUpdate: 'Y' }
    await route.fulfill({ json })
  })
  await page.goto(address)
  await page.getByText('A new version is ready').tap()
  await page.evaluate(() => history.back())
  await tap('No')
  await page.getByText('A new version is ready').waitFor()
})

test.each<[string, Parameters<Route['fulfill']>[0] | undefined]>([
  ['loaded', undefined],
  ['drawn', { contentType: 'text/javascript', body: 'export default { render() { throw Error() } }' }],
])('a page that cannot be %s leaves the user where he was', async (_, script) => {
  const { page, signIn, tap, choose } = opened
  await signIn()
  await page.route(/LocationmapView.*js$/, route => (script ? route.fulfill(script) : route.abort()))
  await tap('Hospital List')
  await choose('State', 'Maharashtra')
  await choose('City', 'Mumbai')
  await tap('Search', /^Mumbai Care Hospital/)
  await page.getByText('Something went wrong! Please try again.').waitFor()
  await tap('Back')
  await page.getByRole('button', { name: 'Search' }).waitFor()
})

test('the app opens its pages without a network, in its first session and after a new start', async () => {
  const { page, address, tap, reach, close } = await openApp({ keepsFiles: true })
  try {
    const quote = async () => {
      await tap('Quick quote without signing in', /Health Insurance/, /Health Reriro/)
      await reach('Who is to be insured?')
    }
    await page.goto(address)
    await page.locator('#splash').tap()
    await page.waitForFunction(() => navigator.serviceWorker.controller, undefined, { timeout: 60_000 })
    await page.context().setOffline(true)
    await quote()
    await page.goto(address)
    await page.locator('#splash').tap()
    await quote()
  } finally {
    await close()
  }
})

/** All that the browser keeps for the app, as far as it can be read. */
async function keptTexts(): Promise<string> {
  const results = <T>(request: IDBRequest<T>) =>
    new Promise<T>((resolve, reject) => {
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
    })
  const kept: unknown[] = [{ ...localStorage }, { ...sessionStorage }]
  for (const { name = '' } of await indexedDB.databases()) {
    const database = await results(indexedDB.open(name))
    for (const store of database.objectStoreNames) {
      const values = await results(database.transaction(store).objectStore(store).getAll())
      for (const value of values) {
        const bytes = Object.values(value).filter(
          part => part instanceof ArrayBuffer || part instanceof Uint8Array,
        )
        kept.push(value, ...bytes.map(part => new TextDecoder().decode(part as ArrayBuffer)))
      }
    }
  }
  return JSON.stringify(kept)
}
