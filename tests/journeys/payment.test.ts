import { describe, expect, test, vi } from 'vitest'
import { RenewalPaymentPage } from '../../src/agent/renewals/RenewalPaymentPage'
import { Sale } from '../../src/core/sale'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { PaymentMethodLunorPage } from '../../src/products/health-lunor/PaymentMethodLunorPage'
import { lunorPlans } from '../../src/products/health-lunor/plans'
import { PaymentMethodPage } from '../../src/products/health-reriro/PaymentMethodPage'
import { PaymentSuccessPage } from '../../src/products/health-reriro/PaymentSuccessPage'
import {
  atPayment,
  charges,
  expectTruth,
  openPayment,
  type PayingClass,
  type ReadyToPay,
  readyToPay,
  restarted,
} from '../ready-to-pay'
import { type Fault, front, goBack, type Started, until } from '../start-app'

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
  const page = app.nav.top as PaymentMethodPage | ResultPage
  return page instanceof ResultPage ? page.ending : page.serviceMessage
}

const DOUBT =
  'The customer could pay twice. The insurer says: “No payment has been received for this proposal.” Go on all the same?'

const isAsked = ({ path }: { path: string }) => /GetPaymentDetails(_renewal)?$|TransactionFailure/.test(path)

type Step = 'Pay' | 'Pay, but pending' | 'Fail' | 'Cancel' | 'Error' | 'close' | 'again' | 'back'

/** What a customer does on the gateway's page, what is told then, and what the next payment meets. */
const visits: [steps: Step[], told: string, next?: 'nothing' | 'a question' | 'paid' | 'pending'][] = [
  [['Pay'], 'paid'],
  [['Pay', 'again'], 'paid'],
  [['Pay, but pending'], 'pending', 'pending'],
  [['Fail'], 'failed', 'nothing'],
  [['Fail', 'again'], 'failed', 'nothing'],
  [['Cancel'], '', 'nothing'],
  [['Error'], '', 'a question'],
  [['close'], '', 'a question'],
  // The customer pays, but the window closes before the gateway hands back.
  [['close', 'Pay'], '', 'paid'],
  [['close', 'Pay, but pending'], '', 'pending'],
  // Going back to the gateway closes it: another payment begins in the app, which checks first.
  [['Fail', 'back'], 'failed', 'nothing'],
  [['Cancel', 'back'], '', 'nothing'],
]

const tills: PayingClass<PaymentMethodPage | RenewalPaymentPage>[] = [PaymentMethodPage, RenewalPaymentPage]

describe.each(tills.map(Till => ({ name: Till.name, Till })))('$name', ({ Till }) => {
  test.each(visits)('gateway: %s', async (steps, outcome, next) => {
    const started = await atPayment(Till, { renews: Till === RenewalPaymentPage })
    const { app, phone, page, proposal, questions, toasts, requests: sent } = started
    await page.openBrowser()
    const { browser } = phone
    await until(() => browser.html)
    // A new bill cannot be paid yet: the app does not ask about it.
    expect(sent.filter(isAsked)).toEqual([])
    const gateway = browser.address
    for (const step of steps) {
      if (step === 'close') browser.close()
      else if (step === 'again') await browser.load(browser.address)
      else if (step === 'back') {
        await browser.load(gateway)
        expect(browser.closed).toBe(true)
      } else await browser.press(step)
      await new Promise(resolve => setTimeout(resolve, 5))
    }
    await until(() => told(started) === outcome)
    // The app does not ask about a cancelled payment, nor about what followed after the window was closed.
    const seen = steps.includes('close') ? steps.slice(0, steps.indexOf('close')) : steps
    expect(sent.filter(isAsked)).toHaveLength(seen.filter(step => /Pay|Fail/.test(step)).length)
    browser.close()
    await new Promise(setImmediate)
    expect(toasts.includes('The payment was cancelled.')).toBe(steps.includes('Cancel'))
    expectTruth(started)
    if (!next) return

    const again = app.nav.top === page ? page : await openPayment(started, proposal, Till)
    sent.length = 0
    await again.openBrowser()
    const question = `An online payment was begun at 12:00. ${DOUBT}`
    expect(questions.map(({ message }) => message)).toEqual(next === 'a question' ? [question] : [])
    expect(sent.filter(isAsked)).toHaveLength(next === 'nothing' ? 0 : 1)
    expect(phone.browsers).toHaveLength(next === 'nothing' ? 2 : 1)
    if (next === 'nothing') await phone.browser.press('Pay')
    if (next !== 'a question') await until(() => told(started) === (next === 'pending' ? next : 'paid'))
    expectTruth(started)
  })
})

test('a payment whose outcome is lost is told as one that may have been received', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { phone, page, faults } = started
  faults.set(requests.gateway, 'lost')
  await page.openBrowser()
  await phone.browser.press('Pay')
  await until(() => !page.serviceResponsePopup)
  expect(page.serviceMessage).toContain('The payment may have been received')
  phone.browser.close()
  page.serviceResponseOkButton()
  faults.clear()
  await page.openBrowser()
  await until(() => told(started) === 'paid')
  expect(phone.browsers).toHaveLength(1)
})

test('a payment from the float whose answer is lost is told as one that may have been received', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { page, faults, toasts } = started
  faults.set(requests.float, 'lost')
  await page.AgentFloat()
  expect([told(started), toasts]).toEqual([expect.stringContaining('may have been received'), []])
  page.serviceResponseOkButton()
  faults.clear()
  await page.AgentFloat()
  expect([told(started), charges(started).length]).toEqual(['paid', 1])
})

test.each([false, true])(
  'a renewal whose link was sent is priced anew; the link is paid: %s',
  async isPaid => {
    const started = await atPayment(RenewalPaymentPage, { renews: true })
    const { page, proposal, backend, phone, questions, texts, secrets } = started
    const outside = new Map(texts)
    page.renewal.DOB = '12-05-1990'
    await page.sendPaymentLink()
    const link = backend.state.outbox.at(-1)?.link
    if (isPaid) await backend.app.request(`http://insurer.test/${link}&outcome=paid`)
    // The insurer gives the next enquiry another number, and would take the money for that one.
    const { enqID, policyNumber } = page.renewal
    const { renewals } = backend.state
    renewals[enqID] = renewals[policyNumber]
    renewals[policyNumber] = { ...renewals[enqID], enqID: 'E0000999' }
    const renewal = { ...page.renewal, enqID: 'E0000999' }
    await (await openPayment(started, { ...proposal, renewal }, RenewalPaymentPage)).openBrowser()
    await new Promise(setImmediate)
    expect([told(started), phone.browsers.length]).toEqual([isPaid ? 'paid' : '', 0])
    const question = `A payment link was sent at 12:00. ${DOUBT}`
    expect(questions.map(({ message }) => message)).toEqual(isPaid ? [] : [question])
    // Who the customer is stays in the secure store, and only as long as there is something to ask.
    expect(texts).toEqual(outside)
    expect([...secrets.values()].join().includes('12-05-1990')).toBe(!isPaid)
  },
)

test.each<[string, (typeof tills)[number], string, string]>([
  ['as the sale knows it', PaymentMethodPage, '', 'asha@example.com'],
  ['as the answer tells it', RenewalPaymentPage, '_Renewal', 'office@example.in'],
])('where a payment link went is said %s', async (_, Till, ending, email) => {
  const { app, page, faults } = await atPayment(Till, { renews: Till === RenewalPaymentPage })
  const Data = { Email: 'office@example.in' }
  faults.set(`Payment.svc/PaymentRequestByLink${ending}`, { ReturnCode: '0', Data })
  await page.sendPaymentLink()
  expect((await front(app, ResultPage)).email).toBe(email)
})

test('two tabs know of each other what was paid, and forget nothing of each other', async () => {
  const first = await atPayment(PaymentMethodPage)
  const second = await restarted(first, first.proposal, PaymentMethodPage)
  second.app.session.sale = new Sale()
  const another = await readyToPay(second)
  Object.assign(another.memberDetails[0], { proposerName: 'Meera Iyer', mobile: '9876500000' })
  const next = await openPage(second, another)
  await Promise.all([first.page.openBrowser(), next.openBrowser()])
  for (const { phone } of [first, second]) phone.browser.close()
  const third = await restarted(second, first.proposal, PaymentMethodPage)
  await third.page.openBrowser()
  await (await openPage(third, another)).openBrowser()
  const question = `An online payment was begun at 12:00. ${DOUBT}`
  expect(third.questions.map(({ message }) => message)).toEqual([question, question])
  third.answers.push(true)
  await (await openPage(third, first.proposal)).AgentFloat()
  await first.page.AgentFloat()
  expect([told(first), charges(first).length]).toEqual(['paid', 1])
})

test.each(faults.filter(fault => fault !== 'silent'))(
  'a failure that the back end does not confirm (%s) is not told',
  async fault => {
    const started = await atPayment(PaymentMethodPage)
    const { app, phone, page, questions } = started
    started.faults.set('Payment.svc/TransactionFailure', fault)
    await page.openBrowser()
    const { browser } = phone
    await browser.press('Fail')
    await until(() => app.nav.top !== page || !page.serviceResponsePopup)
    expect(told(started)).not.toBe('failed')
    browser.close()
    const next = await openPage(started, await readyToPay(started))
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
  const isGateway = name === 'gateway'
  const path = requests[name as keyof typeof methods]
  expect(sent.filter(request => request.path === path)).toHaveLength(isGateway ? 0 : 1)
  expect(phone.browsers).toHaveLength(isGateway ? 1 : 0)
})

test('no money moves before the phone remembers the attempt', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { page, phone, secrets, questions, requests: sent } = started
  for (const pay of [() => page.openBrowser(), () => page.AgentFloat()]) {
    vi.spyOn(secrets, 'set').mockImplementationOnce(() => {
      throw new Error('The phone is full.')
    })
    await pay()
    expect([page.serviceResponsePopup, page.serviceMessage]).toEqual([
      false,
      expect.stringContaining('no room'),
    ])
  }
  expect(questions).toEqual([])
  let remember = () => {}
  vi.spyOn(phone.secureStore, 'update').mockReturnValueOnce(
    new Promise<void>(resolve => {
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
  const { backend, proposal, answers } = started
  answers.push(true, true, true)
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

test.each<[keyof typeof methods, Fault | undefined, string]>([
  ['link', undefined, 'A payment link was sent at 12:00.'],
  ['link', 'lost', 'A payment link may have been sent at 12:00.'],
  ['cheque', undefined, 'A cheque was recorded at 12:00.'],
  ['financing', undefined, 'A loan application was sent at 12:00.'],
  ['float', { ReturnCode: '806' }, 'A payment from your float was begun at 12:00.'],
  ['float', { ReturnCode: '0' }, 'A payment from your float was begun at 12:00.'],
])(
  'after a %s, answered with %j, the agent is told of it before the next payment',
  async (name, fault, what) => {
    const started = await atPayment(PaymentMethodPage)
    const { app, proposal, questions, answers, phone } = started
    if (fault) started.faults.set(requests[name], fault)
    await methods[name](started.page, started)
    expect(isPaid(started)).toBe(false)
    started.faults.clear()
    const page = await openPage(started, proposal)
    await page.openBrowser()
    expect([questions.at(-1)?.message, phone.browsers.length]).toEqual([`${what} ${DOUBT}`, 0])
    answers.push(true)
    await page.openBrowser()
    await phone.browser.press('Pay')
    expect((await front(app, PaymentSuccessPage)).ending).toBe('paid')
  },
)

test('a link that was being sent when the app ended may be on its way', async () => {
  const first = await atPayment(PaymentMethodPage)
  first.faults.set(requests.link, 'silent')
  first.page.sendPaymentLink()
  await until(() => first.requests.some(({ path }) => path === requests.link))
  const { page, questions } = await restarted(first, first.proposal, PaymentMethodPage)
  await page.openBrowser()
  expect(questions).toMatchObject([{ message: `A payment link may have been sent at 12:00. ${DOUBT}` }])
})

test('a link of which the phone cannot note that it was sent is not forgotten', async () => {
  const { page, secrets, questions } = await atPayment(PaymentMethodPage)
  const keep = secrets.set.bind(secrets)
  vi.spyOn(secrets, 'set').mockImplementation((name, text) => {
    if (text.includes('was sent')) throw new Error('The phone is full.')
    return keep(name, text)
  })
  await page.sendPaymentLink()
  await page.openBrowser()
  expect(questions).toMatchObject([{ message: `A payment link may have been sent at 12:00. ${DOUBT}` }])
})

test('what the customer has paid for something else is named, and stops nothing', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { page, phone, proposal, questions, answers, app } = started
  await page.openBrowser()
  phone.browser.close()
  await phone.browser.press('Pay')
  const next = await openPage(started, await readyToPay(started))
  answers.push(true)
  await next.openBrowser()
  const bill = `Health Reriro, quote ${proposal.planCardDetails.ReferenceNo}`
  expect(questions.map(({ message }) => message)).toEqual([
    `An online payment was begun at 12:00 for ${bill}, and went through. Go on all the same?`,
  ])
  expect([app.nav.top, phone.browsers.length]).toEqual([next, 2])
})

const proposer = { proposerName: 'Asha Rao', mobile: '9876543210', age: '12-05-1990' }

test.each<[string, Partial<typeof proposer>, boolean]>([
  ['the same customer', {}, true],
  ['one whose name is spelt otherwise', { proposerName: 'Aasha Rao' }, true],
  ['one whose number was mended', { mobile: '9876543211' }, true],
  ['one whose date of birth was mended', { age: '13-05-1990' }, true],
  ['her son, who has her number', { proposerName: 'Kiran Rao', age: '01-02-2008' }, false],
  ['a namesake', { mobile: '9000000001', age: '01-02-1980' }, false],
  ['somebody born on the same day', { proposerName: 'Meera Iyer', mobile: '9000000001' }, false],
])(
  'after a lost answer, before %s pays for a new proposal, the agent is asked: %s',
  async (_, other, isAsked) => {
    const first = await atPayment(PaymentMethodPage)
    Object.assign(first.proposal.memberDetails[0], proposer)
    first.faults.set(requests.float, 'lost')
    await first.page.AgentFloat()
    const started = await restarted(first, first.proposal, PaymentMethodPage)
    started.faults.clear()
    started.app.session.sale = new Sale()
    const anew = await readyToPay(started)
    Object.assign(anew.memberDetails[0], other)
    await (await openPage(started, anew)).AgentFloat()
    expect([started.questions.length, charges(started).length]).toEqual(isAsked ? [1, 1] : [0, 2])
  },
)

test.each([
  ['link', 0],
  ['gateway', 1],
] as const)(
  'of a %s for one product the agent is told %i times before the customer buys another',
  async (way, times) => {
    const started = await atPayment(PaymentMethodPage)
    const { app, page, phone, questions } = started
    if (way === 'link') await page.sendPaymentLink()
    else await page.openBrowser()
    phone.browsers.at(-1)?.close()
    app.session.sale = new Sale()
    const plans = { plans: lunorPlans, CoverType: 'classic' }
    await (await openPayment(started, await readyToPay(started, plans), PaymentMethodLunorPage)).openBrowser()
    expect(questions).toHaveLength(times)
  },
)

test('what went through unseen is told in every sale to that customer until the agent pays in spite of it', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { app, page, phone, questions, answers } = started
  await page.openBrowser()
  phone.browser.close()
  await phone.browser.press('Pay')
  for (const answer of [false, false, true]) {
    app.session.sale = new Sale()
    const next = await openPage(started, await readyToPay(started))
    answers.push(answer)
    await next.AgentFloat()
    expect(questions.splice(0)).toMatchObject([{ message: expect.stringContaining('and went through.') }])
  }
  app.session.sale = new Sale()
  await (await openPage(started, await readyToPay(started))).AgentFloat()
  expect([questions, charges(started).length]).toEqual([[], 3])
})

test('who has paid in spite of an open payment is asked only where that one is taken up again', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { faults, page, proposal, answers, questions } = started
  faults.set(requests.float, 'unreachable')
  await page.AgentFloat()
  faults.clear()
  answers.push(true)
  for (const _ of [1, 2]) {
    started.app.session.sale = new Sale()
    await (await openPage(started, await readyToPay(started))).AgentFloat()
  }
  expect([questions.length, charges(started).length]).toEqual([1, 2])
  await (await openPage(started, proposal)).AgentFloat()
  expect(questions).toHaveLength(2)
})

test('a page that comes back after another sale takes the money of its own proposal', async () => {
  const started = await atPayment(PaymentMethodPage)
  const { app, page, proposal } = started
  await app.nav.push('ProductLandingPage')
  app.session.sale = new Sale()
  await openPage(started, await readyToPay(started))
  app.session.set('ckyc_number', 'another')
  app.session.sale.purchase.additionalnformationDeclairation = 'another'
  goBack(app, top => top === page)
  // Going back from here saves the proposal once more.
  expect([
    app.session.get('ckyc_number'),
    app.session.sale.purchase.additionalnformationDeclairation,
  ]).toEqual(['', ''])
  await page.AgentFloat()
  expect(charges(started)).toMatchObject([{ QuotationID: proposal.planCardDetails.QuotationID }])
  expect((await front(app, PaymentSuccessPage)).ReferenceNo).toBe(proposal.planCardDetails.ReferenceNo)
})
