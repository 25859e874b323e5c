import { expect, onTestFinished, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { appData } from '../../backend/data/app-data'
import { openApp } from './open-app'
import { choosePremium, type HandSale, nominate, sell } from './selling'

type Step = NonNullable<HandSale['steps']>[string]

const family = [
  { title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'SVCM' },
  { title: 'Son', name: 'Kiran Rao', born: '01-02-2018', occupation: 'STDN' },
]

const insure: Step = async ({ tap, type, choose, pick, shot }, { members }) => {
  for (const { title, born } of members) {
    await tap(title)
    await type({ 'Date of birth': born, 'Height (ft, in)': '57', 'Weight (kg)': '70' })
    if (title === 'Self') {
      await choose('Marital status', 'Divorced')
      await type({ Occupation: 'serv' })
      await pick('Service')
      await type({ 'Annual income': '9,00,000' })
    }
    await shot(title)
    await tap('Save')
  }
  await tap('Get quote')
}

const steps: Record<string, Step> = {
  "Proposer's residence": async ({ page, tap, type, shot }) => {
    await type({ 'Enter Proposer residence pin code': '400001' })
    await page.getByText('Zone').waitFor()
    await shot('pincode')
    await tap('Proceed')
  },
  'Who is to be insured?': insure,
  'Proposer details': async ({ page, tap, type, choose, shot }, { members: [, ...others] }) => {
    await type({ 'House and street': '4 Lake Road' })
    await shot('proposer')
    for (const { title, name, occupation } of others) {
      await tap(`Next: ${title}`)
      await type({ 'Full name': name })
      await choose('Occupation', occupation)
      await shot(`proposer-${title}`)
    }
    await tap('Proceed')
    await page.getByRole('heading', { name: 'Nominee details' }).waitFor()
  },
}

async function open(pictures: string) {
  const opened = await openApp({ pictures })
  onTestFinished(opened.close)
  await opened.signIn()
  await opened.tap(/Buy new policy/, /^Health/, /^Combo/)
  await opened.reach("Proposer's residence")
  return opened
}

test('a family buys health and accident cover by hand', async () => {
  const opened = await open('combined')
  await sell(opened, {
    members: family,
    premium: /1 Year/,
    steps: {
      ...steps,
      'What is covered?': async ({ page, tap, shot }) => {
        await page.getByRole('button', { name: /^Get quote/ }).waitFor()
        await page.getByRole('switch', { name: 'Accident Orvin' }).tap()
        await page.getByText('Accidental death').waitFor()
        await shot('accident')
        await tap('Further covers')
        await page.getByRole('switch', { name: 'Broken bones' }).tap()
        await shot('optional')
        await tap('Done')
        await shot('recalculate')
        await tap('Recalculate')
        await tap(/^Get quote/)
      },
      'Choose a premium': async (opened, sale) => {
        await opened.page.getByText('1 Year').tap()
        await opened.tap('How it adds up')
        await opened.reach('How it adds up')
        await opened.shot('break-up')
        await opened.tap('Back')
        await choosePremium(opened, sale)
      },
      'Nominee details': async (opened, sale) => {
        const warning = opened.page.getByText('Selected nominee is a minor.')
        await opened.choose("Nominee's relation with the proposer", 'Son')
        await warning.waitFor()
        // The warning goes as soon as another relation is chosen.
        await opened.choose("Nominee's relation with the proposer", 'Brother')
        await warning.waitFor({ state: 'detached', timeout: 2_000 })
        await nominate(opened, sale)
      },
    },
  })
  expect(opened.backend.state.policies).toMatchObject([{ title: 'Combo' }])
})

/** The one way to pay that is on sale. */
function sellOnly(way: string) {
  const { Masters } = appData
  const all = Masters.Installments
  Masters.Installments = all.filter(({ CMCode }) => CMCode === way)
  onTestFinished(() => {
    Masters.Installments = all
  })
}

test('a proposal with a top-up is left open, continued from the dashboard and paid monthly', async () => {
  sellOnly('MONTHLY')
  const opened = await open('combined-monthly')
  const { backend, page, tap, type, reach, shot } = opened
  const sale = { members: family.slice(0, 1), premium: /1 Year/ }
  const left = sell(opened, {
    ...sale,
    steps: {
      ...steps,
      'What is covered?': async () => {
        await page.getByRole('button', { name: /^Get quote/ }).waitFor()
        await tap('Health Orvin')
        await page.getByRole('switch', { name: 'Zelmar Top-up' }).tap()
        await page.getByText('Deductible').waitFor()
        await shot('top-up')
        await tap(/^Get quote/)
      },
      'Nominee details': () => Promise.reject(new Error('Left here.')),
    },
  })
  await expect(left).rejects.toThrow('Left here.')

  await page.goto(opened.address)
  await page.locator('#splash').tap()
  await type({ 'User ID': '20011001', Password: DEMO_PASSWORD })
  await tap('Sign in')
  await tap(/^Dashboard/)
  await tap(/^Incomplete/)
  await tap('Continue')
  await reach('Proposer details')
  await sell(opened, {
    ...sale,
    steps: {
      // Everything stands there already.
      'Proposer details': async () => {
        await shot('continued')
        const income = page.getByLabel('Annual income')
        await income.evaluate((field: HTMLInputElement) => {
          field.focus()
          field.setSelectionRange(1, 1)
        })
        for (const key of ['Backspace', '8']) await page.keyboard.press(key)
        expect(await income.inputValue()).toBe('8,00,000')
        await tap('Proceed')
        await reach('Nominee details')
      },
      'Confirm & Pay': async () => {
        await tap('Bank mandate')
        await shot('instalments')
        await tap('Proceed to Payment')
        await page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true }).tap()
        await tap('Close')
        await page.getByText('You have successfully generated').waitFor()
        await shot('result')
      },
    },
  })
  expect(backend.state.policies).toMatchObject([{ title: 'Combo', Installment: 'MONTHLY' }])
})
