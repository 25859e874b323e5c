import { afterEach, beforeEach, expect, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { openApp } from './open-app'

let opened: Awaited<ReturnType<typeof openApp>>
let product = ''
let screens = 0
beforeEach(async () => {
  opened = await openApp()
  screens = 0
})
afterEach(() => opened.close())

/** Pictures lie in the order of the sale. */
const shot = (screen: string) => opened.shot(`${product}-${String(++screens).padStart(2, '0')}-${screen}`)

test('a family that was quoted before sign-in is insured after it', async () => {
  const { page, address, tap, type, choose, reach } = opened
  product = 'reriro'
  await page.goto(address)
  await page.locator('#splash').tap()
  await tap('Quick quote without signing in')
  await reach('Choose Product Category')
  await shot('category')
  await tap(/Health Insurance/)
  await reach('Health products')
  await shot('products')
  await tap(/Health Reriro/)
  await choose('Family sum insured', 'si002')
  await shot('quick-members')
  for (const [who, age] of [
    ['Self', '36-40 years'],
    ['Spouse', '31-35 years'],
    ['Son', '0-17 years'],
  ]) {
    await tap(who)
    await choose('Age', age)
    if (who === 'Self') await choose('Marital status', 'Married')
    await shot(`quick-${who}`)
    await tap('Save')
  }
  await tap('Get quote')
  await reach('Quick quote')
  await shot('quick-quote')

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
    await shot(`${who}`)
    await tap('Save')
  }
  await shot('members')
  await tap('Get quote')
  await chooseAndPropose(/5.lakh/)

  await tap('Next: Spouse')
  await type({ 'Full name': 'Arun Rao' })
  await choose('Occupation', 'Housewife')
  await page.getByText('Has a health account').tap()
  await shot('spouse')
  await tap('Next: Son')
  await type({ 'Full name': 'Kiran Rao' })
  await choose('Occupation', 'Student')
  await page.getByText('Has a health account').tap()
  await tap('Proceed')
  await nominateAndPay()
  expect(opened.backend.state.policies).toMatchObject([
    {
      title: 'Health Reriro',
      covers: [{ title: 'Asha Rao' }, { title: 'Arun Rao' }, { title: 'Kiran Rao' }],
    },
  ])
})

test('somebody alone is insured', async () => {
  const { signIn, tap, type, choose } = opened
  product = 'lunor'
  await signIn()
  await tap(/Buy new policy/)
  await tap(/Health Insurance/)
  await tap(/Health Lunor/)
  await tap('Individual')
  await tap('Self')
  await type({ 'Date of birth': '12-05-1990', 'Height (ft, in)': '57', 'Weight (kg)': '70' })
  await choose('Marital status', 'Single')
  await choose('Sum insured', 'si002')
  await shot('self')
  await tap('Save')
  await shot('members')
  await tap('Get quote')
  await chooseAndPropose(/1 Year/)
  await tap('Proceed')
  await nominateAndPay()
  expect(opened.backend.state.policies).toMatchObject([
    { title: 'Health Lunor', covers: [{ title: 'Asha Rao' }] },
  ])
})

/** From the premiums up to the proposer's own details, which are filled in. */
async function chooseAndPropose(premium: RegExp) {
  const { page, tap, type, choose, reach } = opened
  const web = page.frameLocator('iframe')
  await reach('Choose a premium')
  await tap(premium)
  await shot('premiums')
  await tap('Buy')
  await type({ "Proposer's name": 'Asha Rao', 'E-mail': 'asha@example.in', 'Mobile number': '9876543210' })
  await shot('buyer')
  await tap('Proceed')
  await web.getByLabel('Name').fill('Asha Rao')
  await web.getByLabel('Gender').fill('F')
  await shot('kyc')
  await web.getByRole('button', { name: 'Verify' }).tap()

  await reach('Proposer details')
  await choose('Occupation', 'Professional')
  await type({ 'House and street': '4 Lake Road', Pincode: '400001' })
  await page.getByText('Has a health account').tap()
  await shot('proposer')
}

/** From the nominee to the policy document. */
async function nominateAndPay() {
  const { page, backend, errors, tap, tapTwice, type, choose, reach } = opened
  const web = page.frameLocator('iframe')
  await reach('Nominee details')
  await choose("Nominee's relation with the proposer", 'Brother')
  await type({ "Nominee's name": 'Ravi Rao', "Nominee's date of birth": '02-02-1985' })
  await shot('nominee')
  await tap('Proceed')

  await reach('Review')
  await shot('policy')
  await tapTwice('Next')
  await page.getByRole('tab', { name: 'Contact', selected: true }).waitFor()
  await shot('contact')
  await tap('Next')
  await shot('insured')
  await tap('Proceed')
  await reach('Health declaration')
  await shot('declaration')
  await tap('Proceed')

  await reach("Customer's confirmation")
  await page.getByText('The health account (ABHA)').tap()
  await shot('confirmation')
  await tap('Verify')
  await page.getByText('Please ask Asha Rao').waitFor()
  await type({ 'One-time password': backend.state.outbox.at(-1)?.text.match(/\d{4}/)?.[0] ?? '' })
  await shot('password')
  await tap('Confirm')

  await reach('Payment')
  await shot('payment')
  await tap(/Pay online now/)
  await web.getByRole('button', { name: 'Pay', exact: true }).tap()
  await web.getByText('Your payment was received.').waitFor()
  await shot('paid')
  await tap('Close')
  await page.getByText('You have successfully generated').waitFor()
  await shot('result')

  const document = page.waitForRequest(/\.pdf$/)
  await tap('Open the policy')
  const file = await page.request.get((await document).url())
  expect(await file.text()).toMatch(/^%PDF[\s\S]*Asha Rao/)
  expect(errors).toEqual([])
}
