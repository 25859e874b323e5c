import { expect, test } from 'vitest'
import { testClient } from '../test-client'

test('the front page leads to every policy and message, whoever the customer is', async () => {
  const { confirmed, ask, state, fetch } = testClient()
  await ask('Payment.svc/GetPaymentDetails_AF', await confirmed())
  await confirmed()
  state.policies[0].holder.name = '<script>alert(1)</script>'
  const page = await (await fetch('http://insurer.test/')).text()
  const [{ PolicyNo, document }] = state.policies
  expect(page).toContain(`<a href="/documents/${document}">${PolicyNo}</a>`)
  expect(page).toContain('e-mail to asha@example.com and SMS to 9876543210')
  expect(page).toContain('Open proposals (1)')
  expect(page).not.toContain('<script>')
})
