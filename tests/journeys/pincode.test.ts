/*
 * These tests type pincodes into a started app's pincode page and check the zone, address and
 * toasts that follow. `open` signs in, brings the page to the front and only then puts a spy on
 * `nav.push`. From there on, the recorded pushes, requests and toasts show what a tap led to,
 * while the page itself stays in front.
 */
import { expect, test, vi } from 'vitest'
import { HorGetQuickQuotePincodePage } from '../../src/products/health-orvin/HorGetQuickQuotePincodePage'
import { signIn } from '../sign-in'
import { front, startApp } from '../start-app'

async function open() {
  const started = await startApp()
  await signIn(started.app)
  started.app.nav.push('HorGetQuickQuotePincodePage')
  const page = await front(started.app, HorGetQuickQuotePincodePage)
  const type = (pincode: string) => {
    page.home.pincode = pincode
    return page.validatePinCode()
  }
  // Set any earlier, this spy would swallow the push above and the page would not open.
  const push = vi.spyOn(started.app.nav, 'push').mockResolvedValue(undefined)
  return { ...started, page, type, push }
}

test('a pincode gives the zone, and the address that the journey goes on with', async () => {
  const { page, type, push, toasts } = await open()
  await type('400001')
  expect([page.zone, page.isPinValid]).toEqual(['1', true])
  expect(page.home).toMatchObject({ pincode: '400001', city: 'Mumbai', state: 'Maharashtra' })
  await page.proceedButtonClick()
  expect(push).toHaveBeenCalledWith('HorBuyPage')
  await type('0')
  expect([page.home.pincode, page.isPinValid]).toEqual(['', false])
  expect(toasts.at(-1)).toBe("Pincode doesn't start from zero")
})

test.each([
  ['', 'Please enter your pincode to proceed'],
  ['40000', 'Please enter 6 digit pincode'],
])('the way on says what is missing: "%s"', async (pincode, told) => {
  const { page, type, push, toasts, requests } = await open()
  // Emptied in place, so that nothing recorded while the page was opened counts against the check
  // for no requests.
  requests.length = 0
  await type(pincode)
  await page.proceedButtonClick()
  expect(toasts.at(-1)).toBe(told)
  expect([push.mock.calls, requests]).toEqual([[], []])
})

test('a pincode that is not served stays to be corrected', async () => {
  const { page, type, push } = await open()
  await type('999999')
  expect([page.home.pincode, page.zone]).toEqual(['999999', ''])
  // OK closes the popup; the tap after it must show the message again, and `serviceResponsePopup`
  // is false while the popup shows.
  page.serviceResponseOkButton()
  await page.proceedButtonClick()
  expect(page).toMatchObject({
    serviceMessage: 'We do not serve this pincode.',
    serviceResponsePopup: false,
  })
  expect(push).not.toHaveBeenCalled()
})

test('a lookup without an answer is tried again with the next tap', async () => {
  const { page, type, push, faults } = await open()
  faults.set('RODazave.svc/GetPinDetails', 'unreachable')
  await type('400001')
  await page.proceedButtonClick()
  expect([page.serviceResponsePopup, push.mock.calls]).toEqual([false, []])
  faults.clear()
  // No pincode is typed again here, so the tap itself has to repeat the lookup.
  await page.proceedButtonClick()
  expect(push).toHaveBeenCalledWith('HorBuyPage')
})
