import { expect } from 'vitest'
import type { openApp } from './open-app'

type Opened = Awaited<ReturnType<typeof openApp>>

/** Somebody insured, as an agent describes them by what stands on the screen. */
export interface Person {
  title: string
  name: string
  born: string
  occupation: string
  /** What is chosen on the member's sheet, by label. */
  choices?: Record<string, string>
  /** What is tapped there. */
  taps?: string[]
}

export interface HandSale {
  /** The proposer comes first, as "Proposer" where only the others are insured. */
  members: Person[]
  /** The premium that is tapped. */
  premium: RegExp
  /** What is done on pages that the usual steps do not fit, by the titles of the pages. */
  steps?: Record<string, Step>
}

/** Fills in a page, takes a picture and leaves it for the next. */
export type Step = (opened: Opened, sale: HandSale) => Promise<unknown>

const insure: Step = async ({ tap, type, choose, shot }, { members }) => {
  for (const { title, born, choices = {}, taps = [] } of members.filter(
    ({ title }) => title !== 'Proposer',
  )) {
    // The card of somebody from a quick quote has further details behind the title.
    await tap(new RegExp(`^${title}( \\d|$)`))
    await type({ 'Date of birth': born, 'Height (ft, in)': '57', 'Weight (kg)': '70' })
    for (const [label, choice] of Object.entries(choices)) await choose(label, choice)
    for (const name of taps) await tap(name)
    await shot(title)
    await tap('Save')
  }
  await shot('members')
  await tap('Get quote')
}

export const choosePremium: Step = async ({ page, tap, type, shot }, { premium, members: [{ name }] }) => {
  const web = page.frameLocator('iframe')
  await tap(premium)
  await shot('premiums')
  await tap('Buy')
  await type({ "Proposer's name": name, 'E-mail': 'asha@example.in', 'Mobile number': '9876543210' })
  await shot('buyer')
  await tap('Proceed')
  await web.getByLabel('Name').fill(name)
  await web.getByLabel('Gender').fill('F')
  await shot('kyc')
  await web.getByRole('button', { name: 'Verify' }).tap()
}

/** Where a product is priced without a date of birth, the proposal asks for it. */
async function enterBirth({ page, type }: Opened, born: string) {
  const field = page.getByLabel('Date of birth', { exact: true }).and(page.locator('input'))
  if ((await field.count()) && !(await field.inputValue())) await type({ 'Date of birth': born })
}

export const describe: Step = async (opened, { members: [proposer, ...others] }) => {
  const { page, tap, type, choose, shot } = opened
  const account = page.getByText('Has a health account')
  const asksAccount = (await account.count()) > 0
  await enterBirth(opened, proposer.born)
  await choose('Occupation', proposer.occupation)
  await type({ 'House and street': '4 Lake Road', Pincode: '400001' })
  if (asksAccount) await account.tap()
  await shot('proposer')
  for (const { title, name, occupation, born } of others) {
    await tap(`Next: ${title}`)
    await type({ 'Full name': name })
    await enterBirth(opened, born)
    await choose('Occupation', occupation)
    if (asksAccount) await account.tap()
    await shot(`proposer-${title}`)
  }
  await tap('Proceed')
  // The last tab's heading has to go first: it is not the title of the next page.
  const last = others.at(-1)
  if (last) await page.getByRole('heading', { name: `${last.title} details` }).waitFor({ state: 'detached' })
}

export const nominate: Step = async ({ tap, type, choose, shot }) => {
  await choose("Nominee's relation with the proposer", 'Brother')
  await type({ "Nominee's name": 'Ravi Rao', "Nominee's date of birth": '02-02-1985' })
  await shot('nominee')
  await tap('Proceed')
}

export const review: Step = async ({ page, tap, tapTwice, shot }) => {
  await shot('policy')
  await tapTwice('Next')
  await page.getByRole('tab', { name: 'Contact', selected: true }).waitFor()
  await shot('contact')
  await tap('Next')
  await shot('insured')
  await tap('Proceed')
}

const declare: Step = async ({ tap, shot }) => {
  await shot('declaration')
  await tap('Proceed')
}

export const confirm: Step = async ({ page, backend, tap, shot }, { members: [{ name }] }) => {
  const consent = page.getByText('The health account (ABHA)')
  if (await consent.count()) await consent.tap()
  await shot('confirmation')
  await tap('Verify')
  await page.getByText(`Please ask ${name}`).waitFor()
  const password = backend.state.outbox.at(-1)?.text.match(/\d{4}/)?.[0] ?? ''
  // Whoever mistypes it can type it again at once.
  const field = page.getByLabel('One-time password').and(page.locator('input:focus'))
  await field.fill(`${9999 - Number(password)}`)
  await tap('Confirm')
  await tap('OK')
  await field.fill(password)
  await shot('password')
  await tap('Confirm')
}

/** Pays at once, or the first instalment, and follows it to the policy document. */
const payBy =
  (openGateway: (opened: Opened) => Promise<unknown>): Step =>
  async opened => {
    const { page, tap, shot } = opened
    const web = page.frameLocator('iframe')
    await shot('payment')
    await openGateway(opened)
    await web.getByRole('button', { name: 'Pay', exact: true }).tap()
    await web.getByText('Your payment was received.').waitFor()
    await shot('paid')
    await tap('Close')
    await page.getByText('You have successfully generated').waitFor()
    await shot('result')

    await opened.readPolicy('Open the policy')
  }

const usualSteps: Record<string, Step> = {
  'Who is to be insured?': insure,
  'Choose a premium': choosePremium,
  'Proposer details': describe,
  'Nominee details': nominate,
  Review: review,
  'Health declaration': declare,
  "Customer's confirmation": confirm,
}

const lastPages: Record<string, Step> = {
  Payment: payBy(({ tap }) => tap(/Pay online now/)),
  'Confirm & Pay': payBy(async ({ page, tap }) => {
    await page.getByText(/^Authorise auto-debit/).tap()
    await tap('Proceed to Payment')
  }),
}

/** Sells from the page in front up to the policy, by hand. Nothing may have gone wrong unseen. */
export async function sell(opened: Opened, sale: HandSale) {
  const heading = opened.page.locator('h1')
  for (let title = ''; !(title in lastPages); ) {
    await expect.poll(() => heading.innerText(), { timeout: 20_000 }).not.toBe(title)
    title = await heading.innerText()
    const step = sale.steps?.[title] ?? usualSteps[title] ?? lastPages[title]
    if (!step) throw new Error(`Nobody knows what to do on "${title}".`)
    await step(opened, sale)
  }
  expect(opened.errors).toEqual([])
}
