/*
 * Follows instalment payments from the page of terms to the gateway in the phone's browser and
 * back. atPayment puts a proposal right before the payment, the test presses a button in the
 * browser, and the outcome is read from the page in front and from the payments the back end
 * holds. After a first premium paid at another bank, a follow-up page counts down and opens the
 * browser again for the mandate; atFollowUp starts there. Several cases guard one rule: a first
 * premium is not taken twice.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { wording } from '../../src/kits/result/wording'
import { DisclaimerLunorPage } from '../../src/products/health-lunor/DisclaimerLunorPage'
import { NewDisclaimerLunorPage } from '../../src/products/health-lunor/NewDisclaimerLunorPage'
import { NonDirEnachPaymentSuccessLunorPage } from '../../src/products/health-lunor/NonDirEnachPaymentSuccessLunorPage'
import { PaymentSuccessLunorPage } from '../../src/products/health-lunor/PaymentSuccessLunorPage'
import { lunorPlans } from '../../src/products/health-lunor/plans'
import { DisclaimerPage } from '../../src/products/health-reriro/DisclaimerPage'
import { PaymentSuccessPage } from '../../src/products/health-reriro/PaymentSuccessPage'
import { atPayment, restarted } from '../ready-to-pay'
import { type Fault, front, until } from '../start-app'
import type { TestPhone } from '../test-phone'

beforeEach(() => {
  // Just these timers are replaced, so a countdown of 15 seconds passes at once. setImmediate and
  // promises stay real, which the wait on setImmediate further down relies on.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
})
afterEach(() => {
  vi.useRealTimers()
})

const lunor = { plans: lunorPlans, CoverType: 'classic', installment: 'MONTHLY' } as const
const monthly = { installment: 'MONTHLY' } as const

/** The page and the further members of a payment page's address. */
async function opened({ browser }: TestPhone) {
  await until(() => browser.html)
  const { pathname, searchParams } = new URL(browser.address)
  const { request, tokenID, ...more } = Object.fromEntries(searchParams)
  return [pathname.split('/').at(-1), new URLSearchParams(more).toString()]
}

test('a standing instruction has to be authorised', async () => {
  const { page, phone, toasts, backend, app } = await atPayment(DisclaimerPage, monthly)
  await page.goToPaymentPage()
  expect(toasts).toEqual(['Please select any option from above'])
  page.petChange('standingScreen')
  await page.goToPaymentPage()
  expect(await opened(phone)).toEqual(['PGRequest.aspx', 'SI=Y'])
  await phone.browser.press('Pay')
  const result = await front(app, PaymentSuccessPage)
  expect(result.ending).toBe('paid')
  expect(backend.state.payments).toMatchObject([{ outcome: 'paid', mandate: true }])
})

test('so have the terms of a bank mandate', async () => {
  const { page, phone, toasts } = await atPayment(DisclaimerLunorPage, lunor)
  // Four tries, three complaints: nothing accepted, then the terms alone, then the instruction
  // alone. The fourth has both and opens the browser.
  for (const [selectedValue, selectedCheckbox] of [
    ['', false],
    ['', true],
    ['Y', false],
    ['Y', true],
  ]) {
    Object.assign(page, { selectedValue, selectedCheckbox })
    await page.goToPaymentPage()
  }
  expect(toasts).toEqual([
    'Inorder to proceed ahead please accept above two conditions.',
    'Inorder to proceed ahead please accept the Standing Instructions.',
    'Inorder to proceed ahead please accepts Terms & Conditions.',
  ])
  expect(await opened(phone)).toEqual(['PGRequestEnach.aspx', 'SI=Y&isOpt_enach=Y'])
})

const tail = 'isOpt_enach=Y&enforce_paymethod=enach&freeTrail=0'

// The bank matters in the mandate mode alone: the third row names one and still gets
// PGRequest.aspx. A mandate without a chosen bank falls back to the one preset on the page, and
// Non leads to an address of its own. In the standing mode SI is Y once selectedValue is.
test.each([
  [{ modeType: 'standing' }, 'PGRequest.aspx', 'SI=N&isOpt_enach=N'],
  [{ modeType: 'standing', selectedValue: 'Y' }, 'PGRequest.aspx', 'SI=Y&isOpt_enach=N'],
  [{ modeType: 'standing', bankType: 'Non' }, 'PGRequest.aspx', 'SI=N&isOpt_enach=N'],
  [{ modeType: 'mandate' }, 'PGRequestEnach.aspx', `SI=N&BankType=ICICI&${tail}`],
  [{ modeType: 'mandate', bankType: 'HDFC' }, 'PGRequestEnach.aspx', `SI=N&BankType=HDFC&${tail}`],
  [{ modeType: 'mandate', bankType: 'Non' }, 'PGRequestNew.aspx', `SI=N&BankType=Non&${tail}`],
])('%j opens %s', async (choice, name, query) => {
  const { page, phone, toasts } = await atPayment(NewDisclaimerLunorPage, lunor)
  page.selectedCheckbox = false
  await page.goToPaymentPage()
  Object.assign(page, choice)
  await page.goToPaymentPage()
  expect(toasts).toEqual([
    'Please select one of the modes of payment to proceed.',
    'Please accept the Terms & Conditions to proceed further.',
  ])
  page.selectedCheckbox = true
  await page.goToPaymentPage()
  expect(await opened(phone)).toEqual([name, query])
})

/** With the first premium paid at another bank, on the page that sets up its mandate. */
async function atFollowUp() {
  const started = await atPayment(NewDisclaimerLunorPage, lunor)
  Object.assign(started.page, { modeType: 'mandate', bankType: 'Non' })
  const { amount } = started.page
  await started.page.goToPaymentPage()
  await started.phone.browser.press('Pay')
  const followUp = await front(started.app, NonDirEnachPaymentSuccessLunorPage)
  expect(started.backend.state.payments).toMatchObject([{ amount: Number(amount) }])
  expect(followUp.amount).toBe(amount)
  return { ...started, followUp }
}

test('another bank: two months at first, then the mandate, which may be cancelled and taken up again', async () => {
  const { app, phone, followUp, backend, questions } = await atFollowUp()
  // The countdown runs 15 seconds. After 14 it shows 1 and the browser of the first premium is
  // still the only one; the next second opens the one for the mandate.
  vi.advanceTimersByTime(14_000)
  expect(followUp.time).toBe(1)
  expect(phone.browsers).toHaveLength(1)
  vi.advanceTimersByTime(1000)
  expect(await opened(phone)).toEqual(['PGRequestSI.aspx', 'SI=Y&isOpt_enach=Y'])
  await phone.browser.press('Cancel')
  // Cancelling starts the countdown afresh. By 10 seconds the browser has been closed, and after
  // 10 + 5 = 15 a third one opens.
  vi.advanceTimersByTime(10_000)
  expect(phone.browser.closed).toBe(true)
  vi.advanceTimersByTime(5000)
  expect(phone.browsers).toHaveLength(3)
  await phone.browser.press('Error')
  phone.browser.close()
  // This real wait lets the handling of the closed browser finish. If the clock were moved at
  // once, the time could pass before the new countdown had begun.
  await new Promise(setImmediate)
  vi.advanceTimersByTime(15_000)
  expect(phone.browsers).toHaveLength(4)
  await phone.browser.press('Set up')
  const result = await front(app, PaymentSuccessLunorPage)
  expect(result.ending).toBe('paid')
  // One payment and not two: the mandate is added to the record of the first premium.
  expect(backend.state.payments).toMatchObject([{ outcome: 'paid', mandate: true }])
  expect(questions).toEqual([])
})

test('without a network no mandate is set up, and the countdown begins again', async () => {
  const { app, phone, followUp } = await atFollowUp()
  phone.setOnline(false)
  vi.advanceTimersByTime(15_000)
  expect([phone.browsers.length, followUp.serviceMessage]).toEqual([1, app.service.InternetDownMessage])
  phone.setOnline(true)
  followUp.serviceResponseOkButton()
  vi.advanceTimersByTime(15_000)
  expect([phone.browsers.length, app.nav.top]).toEqual([2, followUp])
})

test('a lost answer about the mandate is asked for again where one stands', async () => {
  const { app, phone, followUp, faults } = await atFollowUp()
  expect(followUp.params.firstPremiumPaid).toBe(true)
  vi.advanceTimersByTime(15_000)
  // Set once the browser is open, so that it hits the question asked after Set up and not an
  // earlier one.
  faults.set('Payment.svc/GetPaymentDetails', 'lost')
  await phone.browser.press('Set up')
  await until(() => !followUp.serviceResponsePopup)
  followUp.serviceResponseOkButton()
  // A minute passes without a third browser: the mandate may already stand, so the countdown must
  // not begin again. checkAgain asks the back end instead and goes on from its answer.
  vi.advanceTimersByTime(60_000)
  expect([app.nav.top, phone.browsers.length]).toEqual([followUp, 2])
  faults.clear()
  await followUp.checkAgain()
  expect((await front(app, PaymentSuccessLunorPage)).ending).toBe('paid')
})

test('"Payment Successful" is the word of the back end, not of an address', async () => {
  const { app, page, phone } = await atPayment(NewDisclaimerLunorPage, lunor)
  Object.assign(page, { modeType: 'mandate', bankType: 'Non' })
  await page.goToPaymentPage()
  // Loads the success address without pressing Pay, so nothing has been paid. The app moves on to
  // the follow-up but does not mark the first premium as paid.
  await phone.browser.load('http://insurer.test/PayU/Success.aspx?tokenID')
  const followUp = await front(app, NonDirEnachPaymentSuccessLunorPage)
  expect(followUp.params.firstPremiumPaid).toBe(false)
})

test('a mandate that fails leaves the first premium paid, and nobody is told to pay again', async () => {
  const { app, phone, followUp, backend, questions } = await atFollowUp()
  vi.advanceTimersByTime(15_000)
  await phone.browser.press('Fail')
  const result = await front(app, PaymentSuccessLunorPage)
  expect(wording(result)?.text).toBe('Your first payment is being confirmed. Please do not pay again.')
  expect([result.mayRetry, result.offersNewSale]).toEqual([false, false])
  expect(followUp.hideShowPaymentText).toBe(false)
  expect(backend.state.payments).toHaveLength(1)
  expect(questions).toEqual([])
})

test('a way back from the follow-up stops its countdown, and leads to it again rather than to a second payment', async () => {
  const { app, phone, page, followUp, questions } = await atFollowUp()
  // One second before the end another page is laid over the follow-up. The countdown stops while
  // it is covered and starts from 15 when it is in front again.
  vi.advanceTimersByTime(14_000)
  await app.nav.push('ViewProfilePage')
  vi.advanceTimersByTime(60_000)
  app.nav.pop()
  expect(followUp.time).toBe(15)
  phone.pressBack()
  vi.advanceTimersByTime(60_000)
  expect(phone.browsers).toHaveLength(1)
  expect(app.nav.top).toBe(page)
  // Paying again from the page of terms opens no browser, as the first premium is known to be
  // paid, and leads back to the follow-up.
  await page.goToPaymentPage()
  expect(questions).toEqual([])
  expect(phone.browsers).toHaveLength(1)
  const again = await front(app, NonDirEnachPaymentSuccessLunorPage)
  expect(again.params.firstPremiumPaid).toBe(true)
})

test('a first premium that goes through unseen leads to its mandate', async () => {
  const started = await atPayment(NewDisclaimerLunorPage, lunor)
  const { app, page, phone, backend } = started
  Object.assign(page, { modeType: 'mandate', bankType: 'Non' })
  await page.goToPaymentPage()
  // The browser is closed before Pay is pressed, so the payment reaches the back end without the
  // app seeing the result. The next try has to find it there instead of taking a second one.
  phone.browser.close()
  await phone.browser.press('Pay')
  await page.goToPaymentPage()
  expect((await front(app, NonDirEnachPaymentSuccessLunorPage)).params.firstPremiumPaid).toBe(true)
  expect(backend.state.payments).toHaveLength(1)
})

const refusals = ['400', '500', '806', '807'].map(ReturnCode => ({ ReturnCode, ReturnMsg: 'Refused' }))
const faults: Fault[] = ['unreachable', 'lost', 'rubbish', ...refusals]

test.each(faults)('an answer %j after the first premium: it is not taken twice', async fault => {
  // The mode decides where a paid premium leads: only the last one, at another bank, still has a
  // mandate to be set up.
  const modes = [{ modeType: 'standing' }, { modeType: 'mandate' }, { modeType: 'mandate', bankType: 'Non' }]
  for (const mode of modes) {
    const started = await atPayment(NewDisclaimerLunorPage, lunor)
    const { app, phone, page, proposal, backend } = started
    Object.assign(page, mode)
    await page.goToPaymentPage()
    // Set after the payment page was opened, so the premium is taken and just the answer about it
    // goes wrong.
    started.faults.set('Payment.svc/GetPaymentDetails', fault)
    await phone.browser.press('Pay')
    await until(() => app.nav.top !== page || !page.serviceResponsePopup)
    // No result page in the stack may claim paid or failed on such an answer; pending is the one
    // ending allowed.
    expect(app.nav.pages.some(page => page instanceof ResultPage && page.ending !== 'pending')).toBe(false)

    started.faults.clear()
    // The app starts anew with the same proposal, so the knowledge that the premium is paid has to
    // outlast a restart.
    const next = await restarted(started, proposal, NewDisclaimerLunorPage)
    Object.assign(next.page, mode)
    await next.page.goToPaymentPage()
    expect(next.questions).toEqual([])
    expect(backend.state.payments).toHaveLength(1)
    const follows = next.app.nav.top instanceof NonDirEnachPaymentSuccessLunorPage
    expect(follows).toBe(mode.bankType === 'Non')
    if (!follows) expect((await front(next.app, PaymentSuccessLunorPage)).ending).toBe('paid')
  }
})

test('after a failure that the gateway told of, the next payment begins at once', async () => {
  const { app, page, phone, requests } = await atPayment(DisclaimerPage, monthly)
  page.petChange('standingScreen')
  await page.goToPaymentPage()
  await phone.browser.press('Fail')
  const result = await front(app, PaymentSuccessPage)
  expect([result.ending, result.maySendLink]).toEqual(['failed', false])
  expect(phone.browser.address).toContain(`Failure.aspx?tokenID=${app.session.get('TokenId')}`)
  result.retry()
  await page.goToPaymentPage()
  // Neither the failure nor the second try asked the back end: the failure address with this
  // session's token is enough for the next browser to open.
  expect(requests).toEqual([])
  expect(phone.browsers).toHaveLength(2)
})
