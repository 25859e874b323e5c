import { afterEach, beforeEach, expect, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { openApp } from './open-app'

let opened: Awaited<ReturnType<typeof openApp>>
beforeEach(async () => {
  opened = await openApp()
})
afterEach(() => opened.close())

test('the back key closes what lies on top, and a calendar gives only a day that was tapped', async () => {
  const { page, signIn, tap, reach, shot, errors } = opened
  const dialogs = page.locator('.q-dialog')
  const goBack = async (left: number) => {
    await page.evaluate(() => history.back())
    await expect.poll(() => dialogs.count()).toBe(left)
    // Browsers skip history entries that were added without a tap: the next press would leave the app.
    expect(await page.evaluate(() => navigation.canGoForward)).toBe(true)
  }
  await signIn()
  await tap('Menu')
  await shot('menu')
  await goBack(0)

  await tap(/Buy new policy/, /Health Insurance/, /Health Lunor/)
  await reach('Who is to be insured?')
  expect(await page.title()).toBe('Who is to be insured?')
  await tap('Individual')
  await tap('Self')
  await tap('Calendar')
  await tap('1985')
  await tap('May')
  await tap('OK')
  await page.getByText('Please choose a day.').waitFor()
  await shot('calendar')
  await page.setViewportSize({ width: 320, height: 568 })
  const [width, room] = await page
    .locator('.date-picker')
    .evaluate(({ scrollWidth, clientWidth }) => [scrollWidth, clientWidth])
  expect(width).toBeLessThanOrEqual(room)
  await shot('calendar-small')
  await page.setViewportSize({ width: 360, height: 740 })
  await page.getByText('17', { exact: true }).tap()
  await tap('OK')
  await expect.poll(() => page.getByLabel('Date of birth').inputValue()).toBe('17-05-1985')
  await expect.poll(() => dialogs.count()).toBe(1)
  await tap('Calendar')
  await page.getByRole('dialog', { name: 'Calendar' }).waitFor()
  await goBack(1)
  await goBack(0)
  expect(errors).toEqual([])
})

test('what is typed over, or left short, counts as it reads', async () => {
  const { page, signIn, tap, type, choose, reach, errors } = opened
  await signIn()
  await tap(/Buy new policy/, /Personal Accident/)
  await reach('Who is to be insured?')
  await tap('Self')
  await type({ Occupation: 'service' })
  await choose('Marital status', 'Single')
  /** Selects this in a field, and presses these keys. */
  const correct = async (label: string, old: string, ...keys: string[]) => {
    const field = page.getByLabel(label)
    await field.evaluate((input: HTMLInputElement, old) => {
      input.focus()
      const start = input.value.indexOf(old)
      input.setSelectionRange(start, start + old.length)
    }, old)
    for (const key of keys) await page.keyboard.press(key)
    await tap('Female')
    return field.inputValue()
  }
  expect([
    await correct('Date of birth', '', ...'18051985'),
    await correct('Date of birth', '18', ...'20'),
    await correct('Date of birth', '05', ...'12'),
    await correct('Date of birth', '20', '5'),
    await correct('Annual income', '', ...'500000.50'),
    await correct('Annual income', '5', 'Backspace', '6'),
  ]).toEqual(['18-05-1985', '20-05-1985', '20-12-1985', '05-12-1985', '5,00,000', '6,00,000'])
  await tap('Save')
  await page.getByText('₹6,00,000 a year').waitFor()
  expect(errors).toEqual([])
})

test('while the app waits, no key reaches it', async () => {
  const { page, address, tap, reach } = opened
  const sent: (string | undefined)[] = []
  await page.route(/Login_C1|VerifyRCDetails/, async route => {
    sent.push(route.request().url().split('/').at(-1))
    await new Promise(resolve => setTimeout(resolve, 500))
    await route.continue()
  })
  const pressEnter = async () => {
    for (let presses = 0; presses < 3; presses++) await page.keyboard.press('Enter')
  }
  await page.goto(address)
  await page.locator('#splash').tap()
  await page.getByLabel('User id').fill('20011001')
  await page.getByLabel('Password', { exact: true }).fill(DEMO_PASSWORD)
  await pressEnter()
  await page.getByText('I have read the guideline').tap()
  await tap('Submit', 'OK', /Buy new policy/, /^Car/)
  await page.getByLabel('Motor Registration Number').fill('MH01AS1234')
  await pressEnter()
  await reach('About the car')
  expect(sent).toEqual(['Login_C1', 'VerifyRCDetailsValidRCNo_FourW'])
})

test('whatever is refused says so itself, until it changes', async () => {
  const { page, signIn, tap, type, choose, shot, errors } = opened
  const said = (text: string | RegExp) => page.getByRole('alert').filter({ hasText: text })
  const marked = page.locator('[aria-invalid=true]')
  await signIn()
  await tap(/Buy new policy/, /Health Insurance/, /Zudav Health/, 'Self')
  await said('Please select sum insured amount.').waitFor()
  await choose('Family sum insured', 'si002')
  expect(await page.getByRole('alert').count()).toBe(0)
  await tap('Spouse')
  await said("Please insure 'self' first").waitFor()
  await shot('refused-person')

  await tap('Self')
  await tap('Save')
  await said("Please select member's age.").waitFor()
  expect(await marked.count()).toBe(4)
  await shot('refused-form')
  await page.getByLabel('Date of birth').pressSequentially('31021990')
  await said('Please enter valid Date of Birth.').waitFor()
  await type({ 'Date of birth': '31-02-1990' })
  await expect.poll(() => page.getByLabel('Date of birth').inputValue()).toBe('')
  // The field is empty now, but the message says that the date was wrong, not that it is missing.
  await tap('Save')
  await said('Please enter valid Date of Birth.').waitFor()
  // So it is with the height, which disappears with the tap on the button.
  await page.locator('[name=enteredHeight]').pressSequentially('9')
  await tap('Save')
  await said('Please enter valid height').waitFor()
  await type({ 'Date of birth': '12-05-1990', 'Height (ft, in)': '57', 'Weight (kg)': '70' })
  await choose('Marital status', 'Single')
  expect(await marked.count()).toBe(0)
  await tap('Save')
  await said("Please insure 'self' first").waitFor({ state: 'detached' })
  await tap('Get quote')
  await said('Minimum two beneficiaries').waitFor()
  await shot('refused-family')
  expect(errors).toEqual([])
})

async function describeSelf({ type, choose }: typeof opened) {
  await type({ 'Date of birth': '12-05-1990', 'Height (ft, in)': '57', 'Weight (kg)': '70' })
  await choose('Marital status', 'Single')
  await choose('Sum insured', 'si002')
}

test('a message covers neither the way back nor the buttons, and the keyboard covers no refusal', async () => {
  const { page, signIn, tap, type, reach, shot, errors } = opened
  await signIn()
  await tap(/Buy new policy/, /Health Insurance/, /Health Lunor/, 'Individual', 'Self')
  await describeSelf(opened)
  await tap('Save')
  await tap('Get quote')
  await reach('Choose a premium')
  await tap('Buy')
  const toast = page.locator('.q-notification')
  await toast.getByText('Please choose a premium.').waitFor()
  await shot('toast')
  const { y = 0, height = 0 } = (await toast.boundingBox()) ?? {}
  expect(y).toBeGreaterThan(370)
  expect(y + height).toBeLessThan((await page.locator('footer').boundingBox())?.y ?? 0)
  await tap(/1 Year/)
  await toast.waitFor({ state: 'detached' })

  await tap('Buy')
  await type({ "Proposer's name": 'Asha Rao', 'E-mail': ' asha@example.in ' })
  expect(await page.getByLabel('E-mail').inputValue()).toBe('asha@example.in')
  await tap('Proceed')
  const refusal = page.getByRole('dialog').getByText('Please enter mobile number')
  await refusal.waitFor()
  await page.setViewportSize({ width: 360, height: 400 })
  await expect.poll(async () => (await refusal.boundingBox())?.y).toBeLessThan(310)
  await shot('refused-over-keyboard')
  const mobile = page.getByLabel('Mobile number')
  await mobile.pressSequentially('+91 98765 43210')
  await refusal.waitFor({ state: 'detached' })
  expect(await mobile.inputValue()).toBe('9876543210')
  await mobile.press('Home')
  await mobile.pressSequentially('1')
  expect(await mobile.inputValue()).toBe('9876543210')
  expect(errors).toEqual([])
})

test('a keyboard that suggests words writes none of them twice', async () => {
  const { page, signIn, tap } = opened
  await signIn()
  await tap(/Buy new policy/, /^Car/)
  const field = page.getByLabel('Motor Registration Number')
  await field.tap()
  const keyboard = await page.context().newCDPSession(page)
  const compose = async (word: string) => {
    for (let typed = 1; typed <= word.length; typed++) {
      const composed = { text: word.slice(0, typed), selectionStart: typed, selectionEnd: typed }
      await keyboard.send('Input.imeSetComposition', composed)
    }
    await keyboard.send('Input.insertText', { text: `${word} ` })
    return field.inputValue()
  }
  expect(await compose('mh01as1234')).toBe('MH01AS1234')
  // The field is full.
  await field.evaluate((input: HTMLInputElement) => input.setSelectionRange(4, 4))
  expect(await compose('x')).toBe('MH01AS1234')
})

test('what is entered loses its blanks and codes before it is cut off', async () => {
  const { page, quickQuote, tap } = opened
  await quickQuote()
  await tap(/Health Insurance/, /Health Orvin/)
  const field = page.getByLabel(/pin code/)
  await field.pressSequentially('400 001')
  expect(await field.inputValue()).toBe('400001')
  await field.fill('400 012')
  expect(await field.inputValue()).toBe('400012')
})

/**
 * Doubles the phone's text size, and gives the texts that did not follow. A page's title stops at
 * 1.8 times, so that its longest word still fits beside the signs.
 */
const enlarge = () => {
  const texts = [...document.querySelectorAll<HTMLElement>('#app *, .q-dialog *')].filter(
    element =>
      element.matches('input:not(.hidden), select') ||
      [...element.childNodes].some(node => node.nodeName === '#text' && node.textContent?.trim()),
  )
  const sizeOf = (element: Element) => Number.parseFloat(getComputedStyle(element).fontSize)
  const sizes = texts.map(sizeOf)
  document.documentElement.style.fontSize = '200%'
  return texts.filter((text, i) => sizeOf(text) < 1.75 * sizes[i]).map(text => text.outerHTML)
}

test('with text of twice the size everything grows, and nothing is cut off', async () => {
  const { page, address, signIn, tap, reach, shot, errors } = opened
  const look = async (name: string) => {
    expect(await page.evaluate(enlarge), name).toEqual([])
    await shot(`large-${name}`)
    await page.evaluate(() => document.documentElement.removeAttribute('style'))
  }
  await page.goto(address)
  await page.locator('#splash').tap()
  await page.getByText('Forgot password?').waitFor()
  await look('sign-in')
  await signIn()
  await look('home')
  await tap(/Buy new policy/, /Health Insurance/)
  await reach('Health products')
  await look('products')
  await tap(/Health Lunor/)
  await tap('Individual')
  await tap('Self')
  await describeSelf(opened)
  await look('person')
  await tap('Save')
  await look('persons')
  await tap('Get quote')
  await tap(/1 Year/)
  await look('premiums')
  expect(errors).toEqual([])
})
