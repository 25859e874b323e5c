import { describe, expect, test } from 'vitest'
import { RenewalPaymentPage } from '../../src/agent/renewals/RenewalPaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { PaPaymentMethodPage } from '../../src/products/accident-orvin/online/PaPaymentMethodPage'
import { NewDisclaimerLunorPage } from '../../src/products/health-lunor/NewDisclaimerLunorPage'
import { PaymentMethodPage } from '../../src/products/health-reriro/PaymentMethodPage'
import { TpaymentmethodPage } from '../../src/products/zelmar-top-up/TpaymentmethodPage'
import {
  atPayment,
  expectTruth,
  openPayment,
  type PayingClass,
  payElsewhere,
  payOnline,
  readyToPay,
  tills,
  wishFor,
} from '../ready-to-pay'
import { type Fault, front, type Started, until } from '../start-app'

/** All requests that ask how a payment went meet this fault. */
function answerWith({ faults }: Started, fault?: Fault) {
  faults.get = path => (/GetPaymentDetails(_renewal)?$|TransactionFailure/.test(path) ? fault : undefined)
}

/** What an insurer may say of an open bill. */
const unproven = ['0', '101', '400', '500', '810'].map(ReturnCode => ({ ReturnCode, ReturnMsg: 'Not paid.' }))

const sellingTills = tills.filter(Till => Till !== RenewalPaymentPage)

describe.each(sellingTills.map(Till => ({ name: Till.name, Till })))('$name', ({ Till }) => {
  test('of a proposal that was begun earlier, only what is proven stops the payment', async () => {
    const started = await atPayment(Till, wishFor(Till))
    const { app, page, phone, questions, proposal } = started
    app.session.sale.purchase.mayBePaid = true
    for (const [index, fault] of unproven.entries()) {
      answerWith(started, fault)
      await payOnline(page)
      expect([fault, phone.browsers.length, app.nav.top]).toEqual([fault, index + 1, page])
      await phone.browser.press('Cancel')
    }
    expect(questions).toEqual([])
    // Without an answer the bill may be paid already, and with "806" it may still be open.
    payElsewhere(started, proposal)
    for (const fault of ['unreachable', { ReturnCode: '806', ReturnMsg: 'Pending.' }] as const) {
      answerWith(started, fault)
      await payOnline(page)
      expect(questions.at(-1)?.message).toContain('It is not certain yet')
    }
    answerWith(started)
    await payOnline(page)
    expect((await front(app, ResultPage)).ending).toBe('paid')
    expect([phone.browsers.length, questions.length]).toEqual([unproven.length, 2])
    expectTruth(started)
  })
})

test.each(sellingTills.map(Till => ({ name: Till.name, Till })))(
  '$name: after a correction another bill is not paid unasked',
  async ({ Till }) => {
    const started = await atPayment(Till, wishFor(Till))
    const { page, phone, questions } = started
    await payOnline(page)
    phone.browser.close()
    const corrected = await readyToPay(started, wishFor(Till))
    Object.assign(corrected.memberDetails[0], { mobile: '9876500000', age: '13-05-1990' })
    await payOnline(await openPayment(started, corrected, Till))
    expect([questions.length, phone.browsers.length]).toEqual([1, 1])
  },
)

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
    // Another page may still open over the popup.
    await new Promise(resolve => setTimeout(resolve, 20))
    const { top, topName } = app.nav
    const place = top === page ? 'popup' : top instanceof ResultPage ? top.ending : topName
    expect([step, ReturnCode, place]).toEqual([step, ReturnCode, places[index]])
    if (place === signIn) expect(toasts).toEqual(['Refused'])
  }
})
