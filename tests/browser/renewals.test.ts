import { expect, onTestFinished, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { addBusiness } from '../../backend/data/business'
import { hands } from './hands'
import { openApp } from './open-app'

async function openRenewals(pictures: string) {
  const opened = await openApp({ pictures })
  onTestFinished(opened.close)
  addBusiness(opened.backend.state, new Date())
  await opened.signIn()
  const { page, tap, shot } = opened
  const web = page.frameLocator('iframe')
  return {
    ...opened,
    policyOf: (name: string) => {
      const { PolicyNo = '', end = '' } =
        opened.backend.state.policies.find(({ holder }) => holder.name === name) ?? {}
      return { PolicyNo, end: end.split('-').reverse().join('-') }
    },
    async pay() {
      await page.getByText('Premium to pay').waitFor()
      await shot('premium')
      await tap('Proceed to pay')
      await tap(/^Pay online now/)
      await web.getByRole('button', { name: 'Pay', exact: true }).tap()
      await web.getByText('Your payment was received.').waitFor()
      await tap('Close')
      await page.getByText('You have successfully renewed your policy.').waitFor()
      await shot('result')
    },
  }
}

test('a policy is found by its number, its customer checked, and renewed', async () => {
  const opened = await openRenewals('renewal')
  const { page, tap, tapTwice, type, choose, reach, shot, pay, policyOf, errors } = opened
  await tap(/^Renewals/)
  await reach('Renewals')
  await shot('landing')
  await tap(/^Renew Now/)
  await reach('Renew Now')
  await choose('Product', 'Health')
  await shot('search')
  const { PolicyNo, end } = policyOf('Sunita Joshi')
  await type({ 'Policy number': PolicyNo.toLowerCase(), 'Last day of the policy': '01-01-2020' })
  await tap('Find the policy')
  await page.getByText('No policy of this product').waitFor()
  await shot('not-found')
  await type({ 'Last day of the policy': end })
  await tapTwice('Find the policy')
  await reach('Customer details')
  await type({ 'E-mail': 'sunita@new.example' })
  await shot('customer')
  await tapTwice('Proceed')
  await page.getByText('Date of birth differs').waitFor()
  await shot('birth')
  await tap('Continue')
  await pay()
  expect(opened.backend.state.policies.at(-1)).toMatchObject({ renews: PolicyNo })
  expect(errors).toEqual([])
})

test("a health policy's name is corrected by nobody, and typed where the insurer has none", async () => {
  const { page, tap, type, choose, reach, policyOf, backend, shot } = await openRenewals('renewal-name')
  const { PolicyNo, end } = policyOf('Sunita Joshi')
  await tap(/^Renewals/, /^Renew Now/)
  await choose('Product', 'Health')
  await type({ 'Policy number': PolicyNo, 'Last day of the policy': end })
  await tap('Find the policy')
  await reach('Customer details')
  const name = page.getByLabel("Customer's name")
  expect(await name.isEditable()).toBe(false)
  for (const { holder } of backend.state.policies) holder.name = ' '
  await type({ 'Last day of the policy': '01-01-2020' })
  await page.getByText('No policy of this product').waitFor()
  await type({ 'Last day of the policy': end })
  await expect.poll(() => name.inputValue()).toBe('')
  await type({ "Customer's name": 'Sunita Joshi' })
  await shot('typed')
  await tap('Proceed')
  await page.getByText('Date of birth differs').waitFor()
})

test('a web page that loses the network says so until it is back', async () => {
  const { page, tap, type, choose, reach, policyOf } = await openRenewals('renewal-offline')
  const { PolicyNo, end } = policyOf('Rohit Shah')
  await tap(/^Renewals/)
  await tap(/^Renew Now/)
  await choose('Product', 'Health')
  await type({ 'Policy number': PolicyNo, 'Last day of the policy': end })
  await tap('Find the policy')
  await reach('Customer details')
  await tap('Proceed')
  const verify = page.frameLocator('iframe').getByRole('button', { name: 'Verify' })
  await verify.waitFor()
  await page.context().setOffline(true)
  await verify.tap()
  await page.getByText('There is no network.').waitFor()
  await page.context().setOffline(false)
  await page.getByText('Please close this, and try again.').waitFor()
})

test('a car from the list of due policies, and a renewal that was left open, are paid', async () => {
  const { page, tap, type, choose, reach, shot, pay, errors } = await openRenewals('renewal-lists')
  const row = (name: string) => page.getByRole('article').filter({ hasText: name })
  await shot('home')
  await tap(/^Renewals/)
  await tap(/^Policies due/)
  await reach('Policies due')
  await row('Anil Kapoor').waitFor()
  await shot('due')
  await choose('Product', 'Car')
  await row('Anil Kapoor').waitFor({ state: 'detached' })
  await shot('car')
  // All these buttons have the same name: screen readers need the customer's name with it.
  await page.getByRole('group', { name: 'Imran Sheikh' }).getByRole('button', { name: 'Renew' }).tap()
  await pay()
  await tap('Home')
  await tap(/^Dashboard/)
  await reach('Dashboard')
  await tap(/^Renewals/)
  await row('Imran Sheikh').waitFor()
  await shot('renewed')
  await page.getByRole('tab', { name: 'Not finished' }).tap()
  await row('Dev Malhotra').waitFor()
  await shot('unfinished')
  await row('Dev Malhotra').getByRole('button', { name: 'Pay' }).tap()
  await page.getByText('Premium to pay').waitFor()
  await tap('Proceed to pay')
  await page.getByText('How would the customer like to pay?').waitFor()
  await shot('payment')
  await tap(/^Cheque/)
  await type({ 'Cheque number': '123456', Bank: 'Ban', 'Name of the issuer': 'Dev Malhotra' })
  await shot('cheque')
  await tap('Close')
  await tap(/^Payment link/)
  await shot('link')
  await tap('Send the link')
  await page.getByText('You have successfully generated your renewal payment link.').waitFor()
  await shot('sent')
  expect(errors).toEqual([])
})

test('what was begun in one tab is known in the other', async () => {
  const { page, address, shot, errors } = await openRenewals('renewal-tabs')
  const other = await page.context().newPage()
  await other.goto(address)
  await other.locator('#splash').tap()
  await hands(other).type({ 'User ID': '20011001', Password: DEMO_PASSWORD })
  await hands(other).tap('Sign in')
  for (const tab of [page, other]) {
    await tab.bringToFront()
    await hands(tab).tap(/^Renewals/, /^Policies due/)
    const due = tab.getByRole('article').filter({ hasText: 'Anil Kapoor' })
    await due.getByRole('button', { name: 'Renew' }).tap()
    await tab.getByText('Premium to pay').waitFor()
    await hands(tab).tap('Proceed to pay')
  }
  await hands(other).tap(/^Payment link/, 'Send the link')
  await other.getByText('You have successfully generated your renewal payment link.').waitFor()
  await page.bringToFront()
  await hands(page).tap(/^Pay online now/)
  await page.getByText(/^A payment link was sent at .* The customer could pay twice/).waitFor()
  await shot('question')
  expect(errors).toEqual([])
})
