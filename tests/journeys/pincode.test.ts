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
  const push = vi.spyOn(started.app.nav, 'push').mockResolvedValue(undefined)
  return { ...started, page, type, push }
}

test('a pincode gives the zone, and the address that the journey goes on with', async () => {
  const { app, page, type, push, toasts } = await open()
  await type('40000')
  expect(page.disableProceed).toBe(true)
  await type('400001')
  expect([page.home.zone, page.disableProceed]).toEqual(['1', false])
  expect(app.service.HOR_Add).toMatchObject({ pincode: '400001', city: 'Mumbai', state: 'Maharashtra' })
  await page.proceedButtonClick()
  expect(push).toHaveBeenCalledWith('HorBuyPage')
  await type('0')
  expect([page.home.pincode, page.disableProceed]).toEqual(['', true])
  expect(toasts.at(-1)).toBe("Pincode doesn't start from zero")
})

test('a pincode that is not served stays to be corrected', async () => {
  const { page, type } = await open()
  await type('999999')
  expect(page).toMatchObject({ serviceMessage: 'We do not serve this pincode.', disableProceed: true })
  expect(page.home).toMatchObject({ pincode: '999999', zone: '' })
})

test('a lookup without an answer is tried again with the next tap', async () => {
  const { page, type, push, faults } = await open()
  faults.set('RODazave.svc/GetPinDetails', 'unreachable')
  await type('400001')
  await page.proceedButtonClick()
  expect([page.serviceResponsePopup, push.mock.calls]).toEqual([false, []])
  faults.clear()
  await page.proceedButtonClick()
  expect(push).toHaveBeenCalledWith('HorBuyPage')
})
