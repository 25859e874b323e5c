import dayjs from 'dayjs'
import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { type HandSale, sell } from './selling'

type Step = NonNullable<HandSale['steps']>[string]

const inTenDays = dayjs().add(10, 'day').format('DD-MM-YYYY')
const members = [{ title: 'Self', name: 'Asha Rao', born: '', occupation: '' }]

const chooseCovers: Step = async ({ page, tap, shot }) => {
  const cover = page.getByRole('switch', { name: /TP/ })
  if (!(await cover.isChecked())) await cover.tap()
  const owner = page.getByRole('switch', { name: /CPA/ })
  if (!(await owner.isChecked())) await owner.tap()
  await tap('1 Year')
  await page.getByRole('switch', { name: /[Zz]ero depreciation/ }).tap()
  await shot('covers')
  await page.getByRole('switch', { name: 'Accidents of passengers' }).tap()
  await page.getByRole('combobox', { name: 'Sum insured for each passenger' }).selectOption('100000')
  await page.getByRole('switch', { name: 'Electrical accessories' }).tap()
  await page.getByLabel('Value of electrical accessories').pressSequentially('20,000')
  await shot('covers-further')
  await tap('Get quote')
}

const buy: Step = async ({ page, tap, type, shot }) => {
  await page.getByText('How it adds up').waitFor()
  await page.getByText('Electrical accessories').waitFor()
  await shot('premium')
  const before = await page.locator('.total strong').innerText()
  await page.getByRole('slider').press('ArrowRight')
  await expect.poll(() => page.locator('.total strong').innerText()).not.toBe(before)
  await shot('higher-value')
  const discount = page.getByLabel(/^Discount/)
  await discount.fill('0')
  await discount.blur()
  // Where a 0 would stand, this puts the digits before it.
  await discount.tap({ position: { x: 2, y: 10 } })
  await page.keyboard.type('99999')
  expect(await discount.inputValue()).toBe('99,999')
  await tap('Buy')
  // The tap has also left the field for the discount: the message about it must still be there.
  await page.waitForTimeout(300)
  expect(await page.getByText(/^Your max discount is/).count()).toBe(1)
  await type({ "Proposer's name": 'Asha Rao', 'E-mail': 'asha@example.in', 'Mobile number': '9876543210' })
  await shot('buyer')
  await tap('Proceed')
}

/** Only the owners of cars are known to the registry. */
const buyAndVerify: Step = async (opened, sale) => {
  await buy(opened, sale)
  const web = opened.page.frameLocator('iframe')
  await web.getByLabel('Name').fill('Asha Rao')
  await web.getByLabel('Gender').fill('F')
  await web.getByRole('button', { name: 'Verify' }).tap()
}

const steps: Record<string, Step> = {
  'Previous policy': async ({ page, tap, type, shot }) => {
    await type({ 'Expires on': inTenDays })
    await page.getByRole('slider').press('ArrowRight')
    await shot('previous-policy')
    await tap('Proceed')
  },
  'What is covered?': chooseCovers,
  Premium: buy,
  'Proposer details': async ({ tap, type, shot }) => {
    await type({ 'House and street': '4 Lake Road' })
    await shot('proposer')
    await tap('Proceed')
  },
  'Nominee details': async ({ tap, type, choose, shot }) => {
    await choose("Nominee's relation with the proposer", 'Spouse')
    await type({ "Nominee's name": 'Arun Rao', "Nominee's date of birth": '03-08-1992' })
    await shot('nominee')
    await tap('Proceed')
  },
}

async function open(pictures: string, tile: RegExp, title: string) {
  const opened = await openApp({ pictures })
  onTestFinished(opened.close)
  await opened.signIn()
  await opened.tap(/Buy new policy/)
  await opened.reach('Choose Product Category')
  await opened.shot('category')
  await opened.tap(tile)
  await opened.reach(title)
  return opened
}

test('a used bike is insured by hand', async () => {
  const opened = await open('bike', /^Two-wheeler/, 'Buy bike insurance policy')
  await sell(opened, {
    members,
    premium: /./,
    steps: {
      ...steps,
      'Buy bike insurance policy': async ({ tap, type, shot }) => {
        await type({ 'Bike Registration Number': 'dl3cab1234' })
        await shot('number')
        await tap('Proceed')
      },
      'About the bike': async ({ page, tap, type, pick, choose, shot }) => {
        await type({ 'City and RTO': 'delhi' })
        await shot('offices')
        await pick(/DL3C/)
        await type({ Pincode: '400001', 'Make and model': 'hon' })
        await page.getByText('Nothing found').waitFor()
        await shot('no-such-model')
        await type({ 'Make and model': 'storm' })
        await pick(/STORM/)
        await tap('Bike')
        await choose('Year of manufacture', '2021')
        await type({ 'Registration date': '10-03-2021' })
        await shot('details')
        await tap('Proceed')
      },
      'Two-wheeler details': async ({ page, tap, type, pick, shot }) => {
        // With the blank that keyboards put behind a suggested word.
        const number = page.getByLabel('Policy number')
        await number.pressSequentially('AG ')
        // This event comes when the user looks at another app.
        await number.dispatchEvent('focusout')
        await number.pressSequentially('77 ')
        await type({ 'Engine number': 'eng12345', 'Chassis number': 'cha12345', Insurer: 'arden ' })
        await pick('Arden General')
        // The insurer's list has this name with a blank behind it. Its removal must not move what is tapped next.
        await tap('Calendar', 'Cancel')
        expect(await number.inputValue()).toBe('AG 77')
        await shot('extras')
        await tap('Proceed')
      },
    },
  })
  expect(opened.backend.state.policies).toMatchObject([
    { title: 'Two-wheeler', registrationNo: 'DL3CAB1234' },
  ])
})

test('a car that the registry knows is insured by hand', async () => {
  const opened = await open('car', /^Car/, 'Buy Motor insurance policy')
  await sell(opened, {
    members,
    premium: /./,
    steps: {
      ...steps,
      Premium: buyAndVerify,
      'Buy Motor insurance policy': async ({ page, tap, type, shot }) => {
        await type({ 'Motor Registration Number': 'MH01AS0101' })
        await tap('Proceed')
        await page.getByText('No record found').waitFor()
        await shot('unknown')
        await tap('OK')
        await type({ 'Motor Registration Number': 'MH01AS1234' })
        await tap('Proceed')
      },
      'About the car': async ({ page, tap, shot }) => {
        await page.getByText('Mumbai, Maharashtra').waitFor()
        await shot('details')
        await tap('Proceed')
      },
      'Car details': async ({ tap, shot }) => {
        await shot('extras')
        await tap('Proceed')
      },
    },
  })
  expect(opened.backend.state.policies).toMatchObject([{ title: 'Car', registrationNo: 'MH01AS1234' }])
})

test('whoever is not signed in sees examples, which say so', async () => {
  const opened = await openApp({ pictures: 'bike-quick' })
  onTestFinished(opened.close)
  const { page, tap, reach, shot, errors } = opened
  await opened.quickQuote()
  await tap(/^Two-wheeler/)
  await page.getByRole('heading', { name: 'Enter Bike Details' }).waitFor()
  await shot('details')
  await tap('Proceed')
  await page.getByRole('heading', { name: 'Insured Declared Value' }).waitFor()
  await page.getByRole('switch', { name: 'Current policy expired?' }).tap()
  await tap('Got it')
  await tap('Less than 90 days')
  await shot('previous-policy')
  await page.evaluate(() => document.documentElement.style.setProperty('font-size', '200%'))
  await shot('previous-policy-large')
  await page.evaluate(() => document.documentElement.removeAttribute('style'))
  await tap('Proceed')
  await reach('What is covered?')
  await shot('covers')
  await tap('Get quote')
  await reach('Buy bike insurance policy')
  await page.getByText('Examples. Sign in for a quote.').waitFor()
  await shot('examples')
  await tap('OK GOT IT')
  await reach('Choose Product Category')
  expect(errors).toEqual([])
})
