// Prints what a user with a phone four times slower than this machine would feel, as one line of JSON.
import { gzipSync } from 'node:zlib'
import { runnerImport } from 'vite'

const SLOWER = 4
const PAGES = 300
const STARTS = 5
const openings = ['View Profile', 'Home', 'Quick quote', 'Buy policy']

const { module } = await runnerImport('./tests/browser/open-app.ts')
const { module: agent } = await runnerImport('./tests/busy-agent.ts')
const median = numbers => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)]

const starts = []
for (let i = 0; i < STARTS; i++) starts.push(await start())
const { startScriptKB } = starts[0]
const startMs = median(starts.map(({ startMs }) => startMs))
console.log(JSON.stringify({ startScriptKB, startMs, ...(await use()), ...(await day()) }))
process.exit()

/** A first start, until the sign-in page can be used. */
async function start() {
  const { page, address, close } = await module.openApp()
  let scripts = 0
  const sizes = []
  page.on('response', answer => {
    if (answer.request().resourceType() === 'script')
      sizes.push(answer.body().then(body => gzipSync(body).length))
  })
  await slowDown(page, SLOWER)
  await page.goto(address, { waitUntil: 'commit' })
  const startMs = await page.evaluate(
    () =>
      new Promise(resolve => {
        const look = () =>
          document.querySelector('input[type=password]')
            ? resolve(performance.now())
            : requestAnimationFrame(look)
        look()
      }),
  )
  for (const size of await Promise.all(sizes)) scripts += size
  await close()
  return { startScriptKB: Math.round(scripts / 100) / 10, startMs: Math.round(startMs) }
}

/** Signs in and opens pages on top of one another. */
async function use() {
  const { page, signIn, close } = await module.openApp()
  await signIn()
  const devtools = await slowDown(page, SLOWER)
  const times = await page.evaluate(openPages, { openings, count: 5 * openings.length })
  await slowDown(page, 1)
  await page.evaluate(openPages, { openings, count: PAGES - times.length })
  // Closing dialogs still hold their pages for a moment.
  await page.waitForTimeout(1000)
  const memoryMB = await memory(devtools)
  await close()
  return { openPageMs: Math.round(median(times)), memoryMB }
}

/** Opens the longest list of an agent with two years of business, again and again from the home page on. */
async function day() {
  const { page, signIn, backend, close } = await module.openApp()
  agent.addTwoYears(backend.state, new Date())
  await signIn()
  const devtools = await slowDown(page, SLOWER)
  const times = []
  for (let pages = 0; pages < PAGES; pages += 3) {
    if (times.length === 5) await slowDown(page, 1)
    await page.evaluate(openPages, { openings: ['Home', 'Dashboard'], count: 2 })
    times.push(await page.evaluate(openList, 'Quotes generated'))
  }
  await page.waitForTimeout(1000)
  const dayMemoryMB = await memory(devtools)
  await close()
  return { longestListMs: Math.round(median(times.slice(0, 5))), dayMemoryMB }
}

async function memory(devtools) {
  for (let i = 0; i < 3; i++) await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return Math.round(usedSize / 1e5) / 10
}

async function slowDown(page, rate) {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate })
  return devtools
}

/** Runs in the page: taps entries of the side menu, and tells how long each page took to show. */
async function openPages({ openings, count }) {
  const frame = () => new Promise(requestAnimationFrame)
  const button = text =>
    [...document.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === text)
  const times = []
  for (let i = 0; i < count; i++) {
    document.querySelector('[aria-label=Menu]').click()
    while (!button('Home')) await frame()
    const before = document.querySelector('main')
    const tapped = performance.now()
    button(openings[i % openings.length]).click()
    while (before.isConnected || !document.querySelector('main')) {
      if (performance.now() - tapped > 5000)
        throw new Error(`No page came after ${openings[i % openings.length]}.`)
      await frame()
    }
    await frame()
    times.push(performance.now() - tapped)
  }
  return times
}

/** Runs in the page: taps a figure of the dashboard, and tells how long its list took to show. */
async function openList(figure) {
  const frame = () => new Promise(requestAnimationFrame)
  const button = () =>
    [...document.querySelectorAll('main button')].find(({ textContent }) =>
      textContent.trim().startsWith(figure),
    )
  while (!button()) await frame()
  const tapped = performance.now()
  button().click()
  while (!document.querySelector('article')) await frame()
  await frame()
  return performance.now() - tapped
}
