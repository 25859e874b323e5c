import { afterEach, expect, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { openApp } from './open-app'

let opened: Awaited<ReturnType<typeof openApp>>
afterEach(() => opened.close())

/** On the home page, by keyboard alone. */
async function signIn() {
  opened = await openApp({ hasTouch: false })
  const { page, address } = opened
  const press = async (...names: (string | RegExp)[]) => {
    for (const name of names) await page.getByRole('button', { name, exact: true }).press('Enter')
  }
  const focused = () =>
    page.evaluate(() => document.activeElement?.textContent || document.activeElement?.ariaLabel)
  await page.goto(address)
  await page.keyboard.press('Tab')
  await page.getByLabel('User id').fill('20011001')
  await page.getByLabel('Password', { exact: true }).fill(DEMO_PASSWORD)
  await page.keyboard.press('Enter')
  const guideline = page.getByRole('alertdialog', { name: 'Anti-money-laundering guideline' })
  return { ...opened, press, focused, guideline, consent: guideline.getByRole('checkbox') }
}

test('a keyboard loses neither its place nor what is open', async () => {
  const { page, press, focused, guideline, consent, reach, errors } = await signIn()
  const said = await guideline.getAttribute('aria-describedby')
  expect(await page.locator(`[id="${said}"]`).innerText()).toMatch(/^Know your customer/)
  await consent.press('Space')
  await press('Submit', 'OK', /Buy new policy/, /Health Insurance/, /Health Lunor/)
  await reach('Who is to be insured?')
  await press('Individual', 'Self')
  const sheet = page.getByRole('dialog', { name: 'Self' })
  const date = sheet.getByLabel('Date of birth')
  await date.pressSequentially('12051990')
  expect(await date.evaluate(field => field === document.activeElement)).toBe(true)

  await press('Calendar')
  await page.getByRole('dialog', { name: 'Calendar' }).waitFor()
  await page.keyboard.press('Escape')
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1)
  await expect.poll(focused).toBe('Calendar')

  const height = sheet.getByRole('combobox', { name: 'Height' })
  await height.pressSequentially('5')
  const suggestions = sheet.getByRole('listbox')
  const closeSuggestions = async () => {
    await suggestions.waitFor()
    await height.press('Escape')
    await suggestions.waitFor({ state: 'hidden' })
  }
  await closeSuggestions()
  await height.fill('57')
  await sheet.getByLabel('Weight').fill('70')
  await sheet.getByLabel('Marital status').selectOption('Single')
  await sheet.getByLabel('Sum insured').selectOption('si002')
  await press('Save')
  await sheet.waitFor({ state: 'detached' })
  await press('Remove Self')
  expect(await focused()).toBe('Self')
  await page.keyboard.press('Enter')
  await height.focus()
  await closeSuggestions()
  await height.press('Escape')
  await sheet.waitFor({ state: 'detached' })
  expect(errors).toEqual([])
})

test('what is ticked can be told in colours of one’s own', async () => {
  const { page, consent } = await signIn()
  await page.emulateMedia({ forcedColors: 'active' })
  await consent.focus()
  const look = () => consent.screenshot({ animations: 'disabled' })
  const empty = await look()
  await consent.press('Space')
  await page.waitForTimeout(500)
  expect(empty.equals(await look())).toBe(false)
})
