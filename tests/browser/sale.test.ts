import { afterEach, beforeEach, expect, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { hands } from './hands'
import { openApp } from './open-app'

let opened: Awaited<ReturnType<typeof openApp>>
beforeEach(async () => {
  opened = await openApp()
})
afterEach(() => opened.close())

test('a family that was quoted before sign-in is insured after it', async () => {
  const { page, address, shot } = opened
  const { tap, type, choose, reach } = hands(page)
  await page.goto(address)
  await page.locator('#splash').tap()
  await tap('Quick quote without signing in')
  await reach('Choose Product Category')
  await shot('sale-01-category')
  await tap(/Health Insurance/)
  await reach('Health products')
  await shot('sale-02-products')
  await tap(/Health Reriro/)
  await choose('Family sum insured', 'si002')
  await shot('sale-03-quick-members')
  for (const [who, age] of [
    ['Self', '36-40 years'],
    ['Spouse', '31-35 years'],
    ['Son', '0-17 years'],
  ]) {
    await tap(who)
    await choose('Age', age)
    if (who === 'Self') await choose('Marital status', 'Married')
    await shot(`sale-04-quick-${who}`)
    await tap('Save')
  }
  await tap('Get quote')
  await reach('Quick quote')
  await shot('sale-05-quick-quote')

  await tap('Sign in and buy')
  await type({ 'User ID': '20011001', Password: DEMO_PASSWORD })
  await tap('Sign in')
  await reach('Who is to be insured?')
  for (const [who, born] of [
    ['Self', '12-05-1990'],
    ['Spouse', '03-08-1992'],
    ['Son', '01-02-2018'],
  ]) {
    await tap(who)
    await type({ 'Date of birth': born, 'Height (ft, in)': '57', 'Weight (kg)': '70' })
    await shot(`sale-06-${who}`)
    await tap('Save')
  }
  await shot('sale-07-members')
  await tap('Get quote')
  await chooseAndPropose(/5.lakh/)

  await tap('Next: Spouse')
  await type({ 'Full name': 'Arun Rao' })
  await choose('Occupation', 'Housewife')
  await page.getByText('Has a health account').tap()
  await shot('sale-12-spouse')
  await tap('Next: Son')
  await type({ 'Full name': 'Kiran Rao' })
  await choose('Occupation', 'Student')
  await page.getByText('Has a health account').tap()
  await tap('Proceed')
  await nominateAndPay()
  expect(opened.backend.state.policies).toMatchObject([
    { title: 'Health Reriro', insured: [{ name: 'Asha Rao' }, { name: 'Arun Rao' }, { name: 'Kiran Rao' }] },
  ])
})

test('somebody alone is insured', async () => {
  const { page, signIn, shot } = opened
  const { tap, type, choose } = hands(page)
  await signIn()
  await tap(/Buy new policy/)
  await tap(/Health Insurance/)
  await tap(/Health Lunor/)
  await tap('Individual')
  await tap('Self')
  await type({ 'Date of birth': '12-05-1990', 'Height (ft, in)': '57', 'Weight (kg)': '70' })
  await choose('Marital status', 'Single')
  await choose('Sum insured', 'si002')
  await shot('lunor-01')
  await tap('Save')
  await shot('lunor-02')
  await tap('Get quote')
  await shot('lunor-03')
  await chooseAndPropose(/1 Year/)
  await tap('Proceed')
  await nominateAndPay()
  expect(opened.backend.state.policies).toMatchObject([
    { title: 'Health Lunor', insured: [{ name: 'Asha Rao' }] },
  ])
})

/** From the premiums up to the proposer's own details, which are filled in. */
async function chooseAndPropose(premium: RegExp) {
  const { page, shot } = opened
  const { tap, type, choose, reach } = hands(page)
  const web = page.frameLocator('iframe')
  await reach('Choose a premium')
  await tap(premium)
  await shot('sale-08-premiums')
  await tap('Buy')
  await type({ "Proposer's name": 'Asha Rao', 'E-mail': 'asha@example.in', 'Mobile number': '9876543210' })
  await shot('sale-09-buyer')
  await tap('Proceed')
  await web.getByLabel('Name').fill('Asha Rao')
  await web.getByLabel('Gender').fill('F')
  await shot('sale-10-kyc')
  await web.getByRole('button', { name: 'Verify' }).tap()

  await reach('Proposer details')
  await choose('Occupation', 'Professional')
  await type({ 'House and street': '4 Lake Road', Pincode: '400001' })
  await page.getByText('Has a health account').tap()
  await shot('sale-11-proposer')
}

/** From the nominee to the policy document. */
async function nominateAndPay() {
  const { page, shot, backend, errors } = opened
  const { tap, tapTwice, type, choose, reach } = hands(page)
  const web = page.frameLocator('iframe')
  await reach('Nominee details')
  await choose("Nominee's relation with the proposer", 'Brother')
  await type({ "Nominee's name": 'Ravi Rao', "Nominee's date of birth": '02-02-1985' })
  await shot('sale-13-nominee')
  await tap('Proceed')

  await reach('Review')
  await shot('sale-14-policy')
  await tapTwice('Next')
  await page.getByRole('tab', { name: 'Contact', selected: true }).waitFor()
  await shot('sale-15-contact')
  await tap('Next')
  await shot('sale-16-insured')
  await tap('Proceed')
  await reach('Health declaration')
  await shot('sale-17-declaration')
  await tap('Proceed')

  await reach("Customer's confirmation")
  await page.getByText('The health account (ABHA)').tap()
  await shot('sale-18-confirmation')
  await tap('Verify')
  await page.getByText('Please ask Asha Rao').waitFor()
  await type({ 'One-time password': backend.state.outbox.at(-1)?.text.match(/\d{4}/)?.[0] ?? '' })
  await shot('sale-19-password')
  await tap('Confirm')

  await reach('Payment')
  await shot('sale-20-payment')
  await tap(/Pay online now/)
  await web.getByRole('button', { name: 'Pay', exact: true }).tap()
  await web.getByText('Your payment was received.').waitFor()
  await shot('sale-21-paid')
  await tap('Close')
  await page.getByText('You have successfully generated').waitFor()
  await shot('sale-22-result')

  const document = page.waitForRequest(/\.pdf$/)
  await tap('Open the policy')
  const file = await page.request.get((await document).url())
  expect(await file.text()).toMatch(/^%PDF[\s\S]*Asha Rao/)
  expect(errors).toEqual([])
}
