import { describe, expect, test } from 'vitest'
import { RenewalPaymentPage } from '../../src/agent/renewals/RenewalPaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { PaPaymentMethodPage } from '../../src/products/accident-orvin/online/PaPaymentMethodPage'
import { NewDisclaimerLunorPage } from '../../src/products/health-lunor/NewDisclaimerLunorPage'
import { PaymentMethodPage } from '../../src/products/health-reriro/PaymentMethodPage'
import { TpaymentmethodPage } from '../../src/products/zelmar-top-up/TpaymentmethodPage'
import {
  atPayment,
  charges,
  expectTruth,
  type PayingClass,
  payElsewhere,
  payOnline,
  tills,
  wishFor,
} from '../ready-to-pay'
import { type Fault, front, type Started, until } from '../start-app'

/** Every question after a payment meets this. */
function answerWith({ faults }: Started, fault?: Fault) {
  faults.get = path => (/GetPaymentDetails(_renewal)?$|TransactionFailure/.test(path) ? fault : undefined)
}

describe.each(tills.map(Till => ({ name: Till.name, Till })))('$name', ({ Till }) => {
  test('a premium that was paid by other means is not taken again', async () => {
    const started = await atPayment(Till, wishFor(Till))
    payElsewhere(started, started.proposal)
    await payOnline(started.page)
    expect((await front(started.app, ResultPage)).ending).toBe('paid')
    expect(started.phone.browsers).toEqual([])
    expectTruth(started)
  })

  test('where nobody can say whether it is paid, the agent decides', async () => {
    const started = await atPayment(Till, wishFor(Till))
    const { app, page, phone, questions, answers } = started
    answerWith(started, 'unreachable')
    await payOnline(page)
    expect(questions).toMatchObject([{ message: expect.stringContaining('cannot say'), cautious: true }])
    expect([app.nav.top, phone.browsers.length, page.serviceResponsePopup]).toEqual([page, 0, false])
    page.serviceResponseOkButton()
    answers.push(true)
    await payOnline(page)
    answerWith(started)
    await phone.browser.press('Pay')
    expect((await front(app, ResultPage)).ending).toBe('paid')
    expect(charges(started)).toHaveLength(1)
  })
})

const unrecorded = [
  ['Pay', '807'],
  ['Pay', '500'],
  ['Fail', '807'],
  ['Fail', '500'],
] as const
const signIn = 'LoginPage'

/** Where each page leads when the back end refuses to say how a payment went, or to record a failure. */
test.each<[PayingClass, ...string[]]>([
  [PaymentMethodPage, 'popup', 'popup', signIn, signIn],
  [TpaymentmethodPage, signIn, signIn, signIn, signIn],
  [PaPaymentMethodPage, 'popup', 'pending', 'popup', 'popup'],
  [NewDisclaimerLunorPage, signIn, 'pending', signIn, signIn],
  [RenewalPaymentPage, 'popup', 'popup', 'popup', 'popup'],
])('%o after a refusal', async (Till, ...places) => {
  for (const [index, [step, ReturnCode]] of unrecorded.entries()) {
    const started = await atPayment(Till, wishFor(Till))
    const { app, page, phone, toasts } = started
    await payOnline(page)
    answerWith(started, { ReturnCode, ReturnMsg: 'Refused' })
    await phone.browser.press(step)
    await until(() => app.nav.top !== page || !page.serviceResponsePopup)
    // Whatever opens over the popup is on its way by now.
    await new Promise(resolve => setTimeout(resolve, 20))
    const { top, topName } = app.nav
    const place = top === page ? 'popup' : top instanceof ResultPage ? top.ending : topName
    expect([step, ReturnCode, place]).toEqual([step, ReturnCode, places[index]])
    if (place === signIn) expect(toasts).toEqual(['Refused'])
  }
})
