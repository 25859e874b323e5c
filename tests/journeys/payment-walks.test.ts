import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { RenewalPaymentPage } from '../../src/agent/renewals/RenewalPaymentPage'
import { ServicePage } from '../../src/app/service-page'
import { ChoicePage } from '../../src/kits/mandate/ChoicePage'
import { FollowUpPage } from '../../src/kits/mandate/FollowUpPage'
import type { MoneyPage } from '../../src/kits/payment/MoneyPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import {
  atPayment,
  charges,
  expectTruth,
  openPayment,
  type PayingClass,
  payElsewhere,
  payOnline,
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
const refused = (ReturnCode: string) => ({ ReturnCode, ReturnMsg: 'Refused' })
const codes = ['0', '400', '500', '806', '807']
const unanswered: Fault[] = ['unreachable', 'lost', 'rubbish']
const faults = [...unanswered, ...codes.map(refused)]
/**
 * An agent and a customer who do anything that the screen allows, but never choose to pay again, and pay by a
 * link only what is not paid yet. Tells whether they were told "paid".
 */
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
  let paidElsewhere = false
  let otherTab: Started | undefined

  const reopen = async () => {
    const { mayBePaid } = started.app.session.sale.purchase
    await openPayment(started, proposal, PageClass)
    started.app.session.sale.purchase.mayBePaid = mayBePaid
  }
  const restart = async () => {
    started = await restarted(started, proposal, PageClass)
  }
  const changeTabs = async () => {
    const next = otherTab ?? (await restarted(started, proposal, PageClass))
    otherTab = started
    started = next
  }
  const payByLink = () => {
    paidElsewhere = true
    payElsewhere(started, proposal)
  }
  const signOut = () => started.root.menuButton()
  const sellAnew = async () => {
    const anew = readyToPay(started, wish)
    // A policy that is renewed already has no new price.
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
        changeTabs,
      }
    }
    if (app.nav.topName === 'LoginPage') return { 'sign in': () => resumed(started, proposal, PageClass) }
    if (page instanceof ServicePage && !page.serviceResponsePopup) {
      return { OK: () => page.serviceResponseOkButton() }
    }
    const onward = {
      restart,
      changeTabs,
      signOut,
      // Whoever has paid by a link wants no second policy, nor what the other tab still offers.
      ...(!paidElsewhere && (wish.renews || !otherTab) && { sellAnew }),
      // A new proposal can only be paid here.
      ...(app.session.sale.purchase.mayBePaid &&
        !otherTab &&
        !charges(started).length && { 'pay elsewhere': payByLink }),
    }
    if (page instanceof ResultPage) {
      return page.mayRetry ? { signOut, retry: () => page.retry() } : { reopen, ...onward }
    }
    if (page instanceof FollowUpPage) {
      return {
        'fifteen seconds': () => vi.advanceTimersByTime(15_000),
        back: () => page.onBackClick(),
        ...(page.hideShowPaymentText && page.isUnanswered && { check: () => page.checkAgain() }),
      }
    }
    const online = { gateway: () => payOnline(page as MoneyPage), ...onward }
    if (page instanceof PaymentPage || page instanceof RenewalPaymentPage) {
      const { cheque } = page
      Object.assign(cheque, { chequeNumber: '123456', chequeDate: '23-12-2026', issuerName: 'Asha Rao' })
      cheque.chooseBank({ BankName: 'Banyan Bank', BankCode: 'B102' })
      return {
        ...online,
        link: () => page.sendPaymentLink(),
        cheque: () => page.submitCheque(),
        ...(page instanceof PaymentPage && { float: () => page.AgentFloat() }),
      }
    }
    if (page instanceof ChoicePage) {
      page.modeType = pick(['standing', 'mandate'] as const)
      page.bankType = pick(['ICICI', 'Non'] as const)
    }
    return online
  }

  await reopen()
  for (let count = 0; count < STEPS; count++) {
    started.faults.get = path =>
      requests.some(name => path.endsWith(`/${name}`)) && random() < 0.3
        ? // Only the back end knows of a payment on another phone: it must not answer falsely.
          pick(paidElsewhere ? unanswered : faults)
        : undefined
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
}, 240_000)
