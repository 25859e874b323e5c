import { cpSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import type { Connect } from 'vite'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { version } from '../../package.json'
import { hands } from './hands'
import { openApp } from './open-app'

/** How the host answers, which tests change. */
let host: Connect.NextHandleFunction
let files: string
let opened: Awaited<ReturnType<typeof openApp>>

beforeEach(async () => {
  host = (_request, _answer, next) => next()
  files = mkdtempSync(join(tmpdir(), 'release-'))
  cpSync('dist', files, { recursive: true })
  opened = await openApp({ keepsFiles: true, files, host: (...request) => host(...request) })
})
afterEach(async () => {
  await opened.close()
  rmSync(files, { recursive: true })
})

/** Puts the next release in place of this one: all built files have other names then. */
function release(next = version) {
  const rename = (text: string) => text.replace(/(?<=-[\w-]{7})[\w-](?=\.(js|css)\b)/g, '~')
  for (const name of readdirSync(files, { recursive: true, encoding: 'utf8' })) {
    if (!/\.(js|css|html)$/.test(name)) continue
    const text = readFileSync(join(files, name), 'utf8')
    const newer = rename(text)
      .replaceAll(version, next)
      .replace(/^const version = "2/m, 'const version = "3')
    writeFileSync(join(files, name), newer)
    renameSync(join(files, name), join(files, rename(name)))
  }
}

const quote = ['Quick quote without signing in', /Health Insurance/, /Health Reriro/]
const versionsKept = (page: Page) => page.evaluate(() => caches.keys())

/** Starts the app in its only window, which rids the browser of earlier versions. */
async function startAlone(page: Page) {
  await page.goto('about:blank')
  await page.goto(opened.address)
  await expect.poll(() => versionsKept(page)).toHaveLength(1)
}

/** The browser has a whole version, and no other one on its way. */
const isKept = (page: Page) =>
  expect
    .poll(() => page.evaluate(stateOfWorkers), { timeout: 60_000 })
    .toEqual({ isControlled: true, coming: 0, state: 'activated' })

async function stateOfWorkers() {
  const { installing, waiting, active } = (await navigator.serviceWorker.getRegistration()) ?? {}
  const coming = [installing, waiting].filter(Boolean).length
  return { isControlled: !!navigator.serviceWorker.controller, coming, state: active?.state }
}

test('"Update" brings the new version at once, though the host still sends the former start page', async () => {
  const { page, address, tap } = opened
  await page.goto(address)
  await isKept(page)
  const former = readFileSync(join(files, 'index.html'))
  release('9.9.9')
  host = ({ url }, answer, next) => (url === '/' ? answer.end(former) : next())
  await page.route(/svc.Bootstrap$/, async route => {
    const json = await (await route.fetch()).json()
    json.BootstrapResult.Data.versionControl = { version: '9.9.9', forceUpdate: 'Y' }
    await route.fulfill({ json })
  })
  await page.goto(address)
  await page.getByText(`Version ${version}`).waitFor()
  await tap('Update')
  await page.getByText('Version 9.9.9').waitFor()
  await page.getByText('your app is up to date').waitFor()

  await startAlone(page)
  await page.context().setOffline(true)
  await page.goto(address)
  await page.getByText('Version 9.9.9').waitFor()
})

test('a release disturbs no window that runs the version before, and is there at the next start', async () => {
  const { page, address, tap, reach } = opened
  await page.goto(address)
  await page.locator('#splash').tap()
  await isKept(page)
  release('9.9.9')
  const other = await page.context().newPage()
  await other.goto(address)
  await expect.poll(() => versionsKept(other), { timeout: 20_000 }).toHaveLength(2)
  await isKept(other)

  await page.context().setOffline(true)
  await other.goto(address)
  await other.getByText('Version 9.9.9').waitFor()
  await other.locator('#splash').tap()
  await hands(other).tap(...quote)
  await hands(other).reach('Who is to be insured?')
  await tap(...quote)
  await reach('Who is to be insured?')

  await page.close()
  await startAlone(other)
})

test.each<[string, Connect.NextHandleFunction]>([
  ['is out of order', (_request, answer) => answer.writeHead(503).end('Closed for the night.')],
  ['cannot be reached', request => request.socket.destroy()],
  [
    'has half of a release',
    ({ url = '' }, answer, next) =>
      url.endsWith('.js') && url !== '/worker.js' ? answer.writeHead(404).end() : next(),
  ],
])('a host that %s leaves the app as it was', async (_, faulty) => {
  const { page, address } = opened
  await page.goto(address)
  await isKept(page)
  release('9.9.9')
  host = faulty
  await page.goto(address)
  await page.getByText(`Version ${version}`).waitFor()
})

test('what came before the network was lost is not fetched again', async () => {
  const { page, address } = opened
  const asked: string[] = []
  let isLost = false
  host = (request, _answer, next) => {
    isLost ||= asked.length === 35
    if (isLost) return request.socket.destroy()
    asked.push(request.url ?? '')
    next()
  }
  await page.goto(address)
  await expect.poll(() => isLost, { timeout: 20_000 }).toBe(true)
  const kept = await page.evaluate(async () => {
    const [name] = await caches.keys()
    const requests = await (await caches.open(name)).keys()
    return requests.map(({ url }) => new URL(url).pathname)
  })
  expect(kept.length).toBeGreaterThan(5)

  asked.length = 0
  isLost = false
  host = ({ url = '' }, _answer, next) => {
    asked.push(url)
    next()
  }
  await page.goto(address)
  await isKept(page)
  const byWorker = asked.slice(asked.indexOf('/worker.js')).filter(name => name.endsWith('.js'))
  expect(byWorker.filter(name => kept.includes(name))).toEqual([])
})

test('no other page can show the kept app in a frame', async () => {
  const { page, address } = opened
  await page.goto(address)
  await isKept(page)
  const isShown = (address: string) =>
    new Promise(resolve => {
      const frame = document.createElement('iframe')
      frame.src = address
      frame.onload = () => resolve(!!frame.contentDocument?.querySelector('#app'))
      document.body.append(frame)
    })
  expect(await page.evaluate(isShown, address)).toBe(false)
})
