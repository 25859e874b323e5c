import { expect, test } from 'vitest'
import { PaymentMethodPage } from '../../src/products/health-reriro/PaymentMethodPage'
import { PaymentSuccessPage } from '../../src/products/health-reriro/PaymentSuccessPage'
import { readyToPay } from '../ready-to-pay'
import { signIn } from '../sign-in'
import { front, startApp } from '../start-app'

test('gateway', async () => {
  const started = await startApp({ now: '2026-12-22' })
  const { app, phone, backend } = started
  await signIn(app)
  app.nav.push('PaymentMethodPage', await readyToPay(started))
  const page = await front(app, PaymentMethodPage)
  await page.openBrowser()
  await phone.browser.press('Pay')
  const result = await front(app, PaymentSuccessPage)
  expect(result.ending).toBe('paid')
  expect(result.data.PolicyNo).toBe(backend.state.policies[0].PolicyNo)
})
