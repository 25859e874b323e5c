import { mkdirSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import axe from 'axe-core'
import { chromium as playwright } from 'playwright-core'
import { type Connect, type PreviewServer, preview } from 'vite'
import { backend as createBackend } from '../../backend/backend'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { chromium } from '../../scripts/chromium.mjs'
import { hands } from './hands'

const screens = '.local/screens'

/** One for all tests of a worker: each opens a window of its own, which shares nothing with the others. */
const browser = playwright.launch({
  executablePath: chromium(),
  // The popup blocker stays on, as in people's browsers.
  ignoreDefaultArgs: ['--disable-popup-blocking'],
})

/**
 * The built app on a phone's screen, served as by `npm start`, with a fresh local back end. With `keepsFiles` the
 * browser keeps the app's files, so that it starts without a network. `pictures` begins the names of all pictures,
 * which are numbered in the order of the sale. `files` is the folder of the app, and `host` sees each request before
 * it is answered. Without `hasTouch` there are a keyboard and a mouse.
 */
export async function openApp({
  keepsFiles = false,
  pictures = '',
  hasTouch = true,
  files = 'dist',
  host = ((_request, _answer, next) => next()) as Connect.NextHandleFunction,
} = {}) {
  const backend = createBackend({ path: '/insurer/' })
  const insurer = getRequestListener(backend.app.fetch, { overrideGlobalObjects: false })
  const server = await preview({
    configFile: false,
    build: { outDir: files },
    preview: { port: 0 },
    plugins: [
      {
        name: 'insurer',
        configurePreviewServer: ({ middlewares }: PreviewServer) =>
          void middlewares.use('/insurer', insurer).use(host),
      },
    ],
  })
  const address = `http://localhost:${(server.httpServer.address() as AddressInfo).port}/`

  const context = await (await browser).newContext({
    viewport: { width: 360, height: 740 },
    deviceScaleFactor: 2,
    isMobile: hasTouch,
    hasTouch,
    reducedMotion: 'reduce',
    serviceWorkers: keepsFiles ? 'allow' : 'block',
  })
  // The oldest browsers in which the app has to run lack these.
  await context.addInitScript(() => {
    Reflect.deleteProperty(AbortSignal, 'timeout')
    for (const name of ['toReversed', 'toSorted', 'toSpliced', 'with']) {
      Reflect.deleteProperty(Array.prototype, name)
    }
  })
  const page = await context.newPage()
  page.setDefaultTimeout(20_000)
  /** Errors that the screen does not show. */
  const errors: string[] = []
  page.on('pageerror', error => errors.push(error.message))
  page.on('console', message => {
    if (message.type() === 'error') errors.push(message.text())
  })

  const person = hands(page)
  let taken = 0
  return {
    page,
    ...person,
    backend,
    errors,
    address,
    /** From a fresh start to the home page, with the guideline of the first sign-in accepted. */
    async signIn({ user = '20011001', remember = false } = {}) {
      await page.goto(address)
      await page.locator('#splash').tap()
      await page.getByLabel('User id').fill(user)
      await page.getByLabel('Password', { exact: true }).fill(DEMO_PASSWORD)
      if (remember) await page.getByText('Remember me').tap()
      await page.getByRole('button', { name: 'Sign in', exact: true }).tap()
      await page.getByText('I have read the guideline').tap()
      await page.getByRole('button', { name: 'Submit' }).tap()
      await page.getByRole('button', { name: 'OK' }).tap()
      await page.waitForFunction(() => !document.querySelector('.q-dialog'))
    },
    /** From a fresh start to what can be quoted without signing in. */
    async quickQuote() {
      await page.goto(address)
      await page.locator('#splash').tap()
      await person.tap('Quick quote without signing in')
    },
    /** From a quick quote to the sale. */
    async signInAndBuy() {
      await person.tap('Sign in and buy')
      await person.type({ 'User ID': '20011001', Password: DEMO_PASSWORD })
      await person.tap('Sign in')
    },
    /** Opens the newest policy, and waits until its title stands in the browser's own viewer. */
    async readPolicy(button: string) {
      const title = `Policy ${backend.state.policies.at(-1)?.PolicyNo}`
      const opened = context.waitForEvent('page')
      await person.tap(button)
      const viewer = await opened
      const isShown = async () => {
        const found = viewer.frames().map(frame => frame.getByText(title).count())
        return Math.max(...(await Promise.all(found).catch(() => [0]))) > 0
      }
      while (!(await isShown())) await viewer.waitForTimeout(100)
      await viewer.close()
    },
    /**
     * Takes a picture of the screen. It is an error if something is cut off at the side, or if the check for
     * accessibility finds a fault.
     */
    async shot(name: string) {
      // A popup that was closed takes a moment to go, as the indicator does.
      for (const leaving of ['.q-loading', '.q-dialog--seamless']) {
        await page.locator(leaving).waitFor({ state: 'detached' })
      }
      // A tapped button stays marked for a moment, and for ever if the page scrolled under the finger.
      const isReleased = () => !document.querySelector('main :active')
      await page.waitForFunction(isReleased, undefined, { timeout: 300 }).catch(() => undefined)
      const isCutOff = await page.evaluate(() =>
        [...document.querySelectorAll('main, .form-sheet > .stack')].some(
          ({ scrollWidth, clientWidth }) => scrollWidth > clientWidth,
        ),
      )
      if (isCutOff) errors.push(`${name} is wider than the screen.`)
      if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(`${axe.source}; undefined`)
      const faults = await page.evaluate(async () => {
        // Zooming is off on purpose: the app would move under the thumb, and the phone's text size still counts.
        const rules = { 'meta-viewport': { enabled: false } }
        const { violations } = await (globalThis as unknown as { axe: typeof axe }).axe.run({
          rules,
          resultTypes: ['violations'],
        })
        return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))
      })
      errors.push(...faults.map(fault => `${name}: ${fault}`))
      mkdirSync(screens, { recursive: true })
      const file = pictures ? `${pictures}-${String(++taken).padStart(2, '0')}-${name}` : name
      await page.screenshot({ path: `${screens}/${file}.png`, animations: 'disabled' })
    },
    async close() {
      await context.close()
      await server.close()
    },
  }
}
