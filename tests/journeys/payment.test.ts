import { expect, test, vi } from 'vitest'
import { PaymentMethodPage } from '../../src/products/health-reriro/PaymentMethodPage'
import { PaymentSuccessPage } from '../../src/products/health-reriro/PaymentSuccessPage'
import { atPayment, openPayment, type ReadyToPay, restarted, type Started } from '../ready-to-pay'
import { type Fault, until } from '../start-app'

const openPage = (started: Started, proposal: ReadyToPay) => openPayment(started, proposal, PaymentMethodPage)

type Method = (page: PaymentMethodPage, started: Started) => Promise<unknown>

/** Each method as agent and customer go through it, as far as the app lets them. */
const methods = {
  async gateway(page, { app, phone, faults }) {
    const { length } = phone.browsers
    await page.openBrowser()
    if (phone.browsers.length === length) return
    await phone.browser.press('Pay')
    const isTold = () => app.nav.top !== page || !page.serviceResponsePopup
    await until(() => isTold() || faults.get(requests.gateway) === 'silent')
  },
  float: page => page.AgentFloat(),
  async cheque(page) {
    Object.assign(page.cheque, { chequeNumber: '123456', chequeDate: '23-12-2026', issuerName: 'Asha Rao' })
    page.cheque.chooseBank({ BankName: 'Banyan Bank', BankCode: 'B102' })
    await page.submitCheque()
  },
  link: page => page.sendPaymentLink(),
  financing: page => page.sendFibePaymentLink(),
} satisfies Record<string, Method>

/** The request by which each method may go wrong. */
const requests: Record<keyof typeof methods, string> = {
  gateway: 'Payment.svc/GetPaymentDetails',
  float: 'Payment.svc/GetPaymentDetails_AF',
  cheque: 'Payment.svc/PaymentRequestByCheque',
  link: 'Payment.svc/PaymentRequestByLink',
  financing: 'FibeService.svc/FibeLoginDetails',
}
const refusals = ['400', '500', '806', '807'].map(ReturnCode => ({ ReturnCode, ReturnMsg: 'Refused' }))
const faults: Fault[] = ['unreachable', 'lost', 'rubbish', 'silent', ...refusals]

/** What the customer's bank would show. */
const charges = ({ backend }: Started) =>
  backend.state.payments.filter(
    ({ way, outcome }) => outcome === 'paid' || (way === 'gateway' && outcome === 'pending'),
  )

/** Whatever happened: one charge and one policy at most, and nobody is told what is not so. */
function expectTruth(started: Started) {
  const { app, backend } = started
  expect(charges(started).length).toBeLessThanOrEqual(1)
  expect(backend.state.policies.length).toBeLessThanOrEqual(1)
  for (const page of app.nav.pages) {
    if (!(page instanceof PaymentSuccessPage)) continue
    if (page.ending === 'paid') expect(backend.state.policies).toHaveLength(1)
    if (page.ending === 'failed') expect(charges(started)).toEqual([])
  }
}

const isPaid = ({ app }: Started) =>
  app.nav.pages.some(page => page instanceof PaymentSuccessPage && page.ending === 'paid')

/** An agent who never pays again while an earlier payment may have gone through. */
async function tryEverything(started: Started, proposal: ReadyToPay) {
  for (const method of Object.values(methods)) {
    if (isPaid(started)) return
    const page = await openPage(started, proposal)
    await method(page, started)
    expectTruth(started)
  }
}

const cases = Object.keys(methods).flatMap(name =>
  faults.map(fault => [name, typeof fault === 'string' ? fault : fault.ReturnCode, fault] as const),
)

test.each(cases)('%s, answer %s: nobody pays twice', async (name, _, fault) => {
  for (const restarts of [false, true]) {
    // Only the end of the app ends the wait for an answer that never comes.
    if (fault === 'silent' && !restarts) continue
    const started = await atPayment(PaymentMethodPage)
    const { page, proposal, requests: sent } = started
    const path = requests[name as keyof typeof methods]
    started.faults.set(path, fault)
    const attempt = methods[name as keyof typeof methods](page, started)
    if (fault === 'silent') await until(() => sent.some(request => request.path === path))
    else await attempt
    expectTruth(started)
    started.faults.clear()
    await tryEverything(restarts ? await restarted(started, proposal, PaymentMethodPage) : started, proposal)
  }
})

/** The outcome on show, or why there is none. */
const told = ({ app }: Started) => {
  const page = app.nav.top as PaymentMethodPage | PaymentSuccessPage
  return page instanceof PaymentSuccessPage ? page.ending : page.serviceMessage
}

type Step = 'Pay' | 'Pay, but pending' | 'Fail' | 'Cancel' | 'Error' | 'close' | 'again'

/** What a customer does on the gateway's page; what is told then, what is asked before a next payment, and what "No" tells. */
const visits: [steps: Step[], told: string, asked: boolean, later?: string][] = [
  [['Pay'], 'paid', false],
  [['Pay', 'again'], 'paid', false],
  [['Pay, but pending'], 'pending', true, 'pending'],
  [['Fail'], 'failed', false],
  [['Fail', 'again'], 'failed', false],
  [['Cancel'], '', false],
  [['Error'], '', true, 'No payment has been received for this proposal.'],
  [['close'], '', true, 'No payment has been received for this proposal.'],
  // The customer pays, but the window closes before the gateway hands back.
  [['close', 'Pay'], '', true, 'paid'],
  [['close', 'Pay, but pending'], '', true, 'pending'],
]

test.each(visits)('gateway: %s', async (steps, outcome, isAsked, later) => {
  const started = await atPayment(PaymentMethodPage)
  const { app, phone, page, proposal, questions, requests: sent } = started
  await page.openBrowser()
  const { browser } = phone
  for (const step of steps) {
    if (step === 'close') browser.close()
    else if (step === 'again') await browser.load(browser.address)
    else await browser.press(step)
  }
  await until(() => told(started) === outcome)
  expect(sent.filter(({ path }) => /GetPaymentDetails|TransactionFailure/.test(path)).length).toBeLessThan(2)
  browser.close()
  await new Promise(setImmediate)
  if (outcome === 'paid') return

  const next = app.nav.top === page ? page : await openPage(started, proposal)
  await next.openBrowser()
  expect(questions.map(({ message }) => message)).toEqual(
    isAsked ? ['An earlier payment may have gone through. Pay again?'] : [],
  )
  expect(phone.browsers).toHaveLength(isAsked ? 1 : 2)
  if (later) expect(told(started)).toBe(later)
  expectTruth(started)
})

test('a customer who pays on a second try in the same window is told so', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { phone, page, backend } = started
  await page.openBrowser()
  const { browser } = phone
  await until(() => browser.html)
  const gateway = browser.address
  await browser.press('Fail')
  await until(() => told(started) === 'failed')
  await browser.load(gateway)
  await browser.press('Pay')
  await until(() => told(started) === 'paid')
  expect(started.app.nav.pages.at(-2)).toBe(page)
  expect(backend.state.policies).toHaveLength(1)
})

test.each(faults.filter(fault => fault !== 'silent'))(
  'a failure that the back end does not confirm (%s) is not told',
  async fault => {
    const started = await atPayment(PaymentMethodPage)
    const { app, phone, page, proposal, questions } = started
    started.faults.set('Payment.svc/TransactionFailure', fault)
    await page.openBrowser()
    await phone.browser.press('Fail')
    await until(() => app.nav.top !== page || !page.serviceResponsePopup)
    expect(told(started)).not.toBe('failed')
    const next = await openPage(started, proposal)
    await next.AgentFloat()
    expect(questions).toHaveLength(1)
    expect(charges(started)).toEqual([])
  },
)

test.each(Object.entries(methods))('two quick taps: %s goes once', async (name, method) => {
  const started = await atPayment(PaymentMethodPage)
  const { page, requests: sent, phone } = started
  if (name === 'gateway') await Promise.all([page.openBrowser(), page.openBrowser()])
  else await Promise.all([method(page, started), method(page, started)])
  const path = requests[name as keyof typeof methods]
  expect(sent.filter(request => request.path === path)).toHaveLength(name === 'gateway' ? 0 : 1)
  expect(phone.browsers).toHaveLength(name === 'gateway' ? 1 : 0)
})

test('no money moves before the phone remembers the attempt', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { app, page, phone, requests: sent } = started
  const write = vi.spyOn(app.store, 'setRecord')
  for (const pay of [() => page.openBrowser(), () => page.AgentFloat()]) {
    write.mockRejectedValueOnce(new Error('The phone is full.'))
    await pay()
    expect(page.serviceResponsePopup).toBe(false)
  }
  let remember = () => {}
  write.mockReturnValueOnce(
    new Promise(resolve => {
      remember = resolve
    }),
  )
  const paying = page.AgentFloat()
  await new Promise(setImmediate)
  expect(phone.browsers).toEqual([])
  expect(sent.filter(({ path }) => path === requests.float)).toEqual([])
  remember()
  await paying
  expect(told(started)).toBe('paid')
})

test('a link or a loan is of no use once the premium is paid', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { backend, proposal } = started
  for (const method of [methods.link, methods.link, methods.financing, methods.float]) {
    await method(await openPage(started, proposal))
  }
  const links = backend.state.outbox
    .flatMap(({ link }) => link ?? [])
    .filter(link => link.includes('Customer'))
  for (const link of links) await backend.app.request(`http://insurer.test/${link}&outcome=paid`)
  expect(links).toHaveLength(6)
  expect(charges(started)).toMatchObject([{ way: 'float' }])
})

test('another term for the same customer is no new payment, and nothing is begun offline', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { page, phone, proposal, questions } = started
  phone.setOnline(false)
  await page.AgentFloat()
  expect(page.serviceCodeStatus).toBe(400)
  phone.setOnline(true)
  await page.openBrowser()
  expect(questions).toEqual([])
  phone.browser.close()
  const planCardDetails = { ...proposal.planCardDetails, UID: 'another' }
  await (await openPage(started, { ...proposal, planCardDetails })).AgentFloat()
  expect(questions).toHaveLength(1)
})
