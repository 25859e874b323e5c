import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, type HandSale, insure, sell } from './selling'

type Step = NonNullable<HandSale['steps']>[string]

const works = { 'Annual income (₹)': '900000' }

const steps: Record<string, Step> = {
  "Proposer's residence": async ({ page, tap, type, shot }) => {
    await type({ 'Enter Proposer residence pin code': '400001' })
    await page.getByText('Zone').waitFor()
    await shot('pincode')
    await tap('Proceed')
  },
  'Who is to be insured?': async (opened, sale) => {
    const { tap, type, choose, shot } = opened
    await tap('Self')
    await type({
      'Date of birth': '12-05-1990',
      'Height (ft, in)': '57',
      'Weight (kg)': '70',
      Occupation: 'serv',
    })
    await choose('Marital status', 'Single')
    await shot('occupations')
    await tap('Service')
    await type(works)
    await shot('self')
    await tap('Save')
    await tap('Get quote')
  },
  'Put the cover together': async ({ page, tap, shot }) => {
    await page.getByRole('button', { name: /^Get quote/ }).waitFor()
    await shot('health')
    await page.getByRole('switch', { name: 'Zelmar Top-up' }).tap()
    await page.getByText('Deductible').waitFor()
    await shot('top-up')
    await tap(/^Get quote/)
  },
  'Choose a premium': async (opened, sale) => {
    await opened.page.getByText('1 Year').waitFor()
    await choosePremium(opened, sale)
  },
  'Proposer details': async ({ page, tap, type, shot }) => {
    await type({ 'House and street': '4 Lake Road' })
    await shot('proposer')
    await tap('Proceed')
  },
}

test('somebody buys a health product with a top-up by hand', async () => {
  const opened = await openApp({ pictures: 'combined' })
  onTestFinished(opened.close)
  const { tap, reach, shot } = opened
  await opened.signIn()
  await tap(/Buy new policy/)
  await reach('Choose Product Category')
  await tap(/^Health/)
  await reach('Health products')
  await shot('catalogue')
  await tap(/^Combo/)
  await reach("Proposer's residence")
  await sell(opened, {
    members: [{ title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'SVCM' }],
    premium: /1 Year/,
    steps,
  })
  expect(opened.backend.state.policies).toMatchObject([{ title: 'Combo' }])
})
