import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { RenewalPaymentPage } from '../../src/agent/renewals/RenewalPaymentPage'
import { ServicePage } from '../../src/app/service-page'
import { ChoicePage } from '../../src/kits/mandate/ChoicePage'
import { FollowUpPage } from '../../src/kits/mandate/FollowUpPage'
import type { StandingPage } from '../../src/kits/mandate/StandingPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import {
  atPayment,
  expectTruth,
  openPayment,
  type PayingClass,
  readyToPay,
  restarted,
  resumed,
  tills,
  wishFor,
} from '../ready-to-pay'
import type { Fault, Started } from '../start-app'

/** Three at each page that takes money. */
const WALKS = 3 * tills.length
const STEPS = 14

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
})
afterEach(() => {
  vi.useRealTimers()
})

const requests = [
  ...['GetPaymentDetails', 'GetPaymentDetails_AF', 'TransactionFailure'],
  ...['GetPaymentDetails_renewal', 'TransactionFailure_Renewal'],
]
const refusals = ['400', '500', '806', '807'].map(ReturnCode => ({ ReturnCode, ReturnMsg: 'Refused' }))
const faults: Fault[] = ['unreachable', 'lost', 'rubbish', ...refusals]

/** An agent and a customer who do anything that the screen allows, but never choose to pay again. Tells whether they were told "paid". */
async function walk(
  PageClass: PayingClass,
  random: () => number,
  tell: (step: string) => void,
): Promise<boolean> {
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)]
  const wish = wishFor(PageClass)
  let started: Started = await atPayment(PageClass, wish)
  let proposal = await readyToPay(started, wish)
  let gateway = ''

  const reopen = () => openPayment(started, proposal, PageClass)
  const restart = async () => {
    started = await restarted(started, proposal, PageClass)
  }
  const signOut = () => started.root.menuButton()
  const sellAnew = async () => {
    const anew = readyToPay(started, wish)
    // A renewal has no second price while its money is on the way.
    proposal = await (wish.renews ? anew.catch(() => proposal) : anew)
    await reopen()
  }

  function steps(): Record<string, () => unknown> {
    const { app, phone } = started
    const page = app.nav.top
    const browser = phone.browsers.at(-1)
    if (browser && !browser.closed) {
      if (browser.address.includes('PGRequest')) gateway = browser.address
      const buttons = [...browser.html.matchAll(/>([^<]+)<\/button>/g)].map(([, text]) => text)
      return {
        ...Object.fromEntries(buttons.map(text => [text, () => browser.press(text)])),
        'back in the window': () => browser.load(gateway),
        close: () => browser.close(),
        'ten seconds': () => vi.advanceTimersByTime(10_000),
        restart,
      }
    }
    if (app.nav.topName === 'LoginPage') return { 'sign in': () => resumed(started, proposal, PageClass) }
    if (page instanceof ServicePage && !page.serviceResponsePopup) {
      return { OK: () => page.serviceResponseOkButton() }
    }
    if (page instanceof ResultPage)
      return { signOut, ...(page.mayRetry ? { retry: () => page.retry() } : { reopen, sellAnew }) }
    if (page instanceof FollowUpPage) {
      return {
        'fifteen seconds': () => vi.advanceTimersByTime(15_000),
        back: () => page.onBackClick(),
        ...(page.hideShowPaymentText && page.isUnanswered && { check: () => page.checkAgain() }),
      }
    }
    if (page instanceof PaymentPage) {
      return { gateway: () => page.openBrowser(), float: () => page.AgentFloat(), restart, sellAnew }
    }
    if (page instanceof RenewalPaymentPage) return { gateway: () => page.openBrowser(), restart, sellAnew }
    const standing = page as StandingPage | ChoicePage
    standing.petChange('standingScreen')
    if (standing instanceof ChoicePage) {
      standing.modeType = pick(['standing', 'mandate'] as const)
      standing.bankType = pick(['ICICI', 'Non'] as const)
    }
    return { gateway: () => standing.goToPaymentPage(), restart, sellAnew, signOut }
  }

  await reopen()
  for (let count = 0; count < STEPS; count++) {
    started.faults.get = path =>
      requests.some(name => path.endsWith(`/${name}`)) && random() < 0.3 ? pick(faults) : undefined
    const [name, step] = pick(Object.entries(steps()))
    tell(name)
    await step()
    for (let turns = 0; turns < 40; turns++) await new Promise(setImmediate)
    expectTruth(started)
    const { top } = started.app.nav
    if (top instanceof ResultPage && top.ending === 'paid') return true
  }
  return false
}

test('wherever a payment is cut off, repeated or taken up again: one charge, and nobody is told what is not so', async () => {
  let paid = 0
  for (let seed = 1; seed <= WALKS; seed++) {
    const Till = tills[seed % tills.length]
    let state = seed * 7919
    const random = () => {
      state = (state * 48271) % 2147483647
      return state / 2147483647
    }
    const steps: string[] = []
    const isPaid = await walk(Till, random, step => steps.push(step)).catch(error => {
      error.message = `Walk ${seed} at ${Till.name} (${steps.join(', ')}): ${error.message}`
      throw error
    })
    if (isPaid) paid++
  }
  expect(paid).toBeGreaterThan(WALKS / 5)
})
