import { beforeAll, expect, onTestFinished, test } from 'vitest'
import type { State } from '../../backend/records'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { goOn, sellUntil } from '../selling'
import { openApp } from './open-app'
import { sell } from './selling'

/** What an agent did on earlier days: a policy was sold, a proposal left open, and forms were sent. */
let earlier: Partial<State>

beforeAll(async () => {
  const sale = { entry: 'BuyPage' }
  const started = await sellUntil(sale, ResultPage)
  await started.app.nav.push(sale.entry)
  await goOn(started, sale, NomineePage)
  const { quotes, kycResults, proposals, payments, policies, numbers } = started.backend.state
  const uploads = Array.from({ length: 25 }, (_, i) => ({
    Id: `form${i}`,
    username: '20011001',
    PolicyNo: `HKL-26-12-${String(i + 1).padStart(7, '0')}-00-000`,
    ProductType: 'Health Reriro',
    FileName: 'form.pdf',
    at: `2026-12-${10 + Math.floor(i / 5)}T10:00:00`,
    base64: '',
  }))
  earlier = { quotes, kycResults, proposals, payments, policies, numbers, uploads }
})

async function openDashboard(pictures: string) {
  const opened = await openApp({ pictures })
  onTestFinished(opened.close)
  await opened.signIn()
  Object.assign(opened.backend.state, structuredClone(earlier))
  await opened.tap(/^Dashboard/)
  await opened.reach('Dashboard')
  return opened
}

test('a proposal that was left open is found on the dashboard and sold', async () => {
  const opened = await openDashboard('dashboard')
  const { page, tap, type, reach, shot, backend } = opened
  await page.getByText('Renew in time').waitFor()
  await shot('figures')
  await page.getByText('All dates').tap()
  await type({ From: '01-12-2026', To: '22-12-2026' })
  await shot('dates')
  await tap('Apply')
  await page.getByText('01-12-2026 to 22-12-2026').tap()
  await shot('range')
  await tap(/^Policies issued/)
  await page.getByText(backend.state.policies[0].PolicyNo).waitFor()
  await shot('issued')
  await page.getByRole('tab', { name: 'Quotes Generated' }).tap()
  await page.getByText('1 yr').first().waitFor()
  await shot('quotes')
  await tap('Back')
  await page.getByRole('tab', { name: 'Today' }).tap()
  await tap(/^Incomplete/)
  await page.getByText('No results found').waitFor()
  await shot('today')
  await tap('All dates')
  await tap('Continue')
  await tap('Back')
  await page.getByRole('tab', { name: 'Incomplete Policies' }).tap()
  await tap('Continue')
  await reach('Proposer details')
  await sell(opened, {
    members: [{ title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional' }],
    premium: /5.lakh/,
    steps: {
      // Everything stands there already.
      async 'Proposer details'() {
        await shot('continued')
        await tap('Next: Spouse')
        await tap('Next: Son')
        await tap('Proceed')
        await reach('Nominee details')
      },
    },
  })
  expect(backend.state.policies).toHaveLength(2)
})

test('a policy is read in the viewer of the phone, also where the answer came late', async () => {
  const { page, tap, readPolicy, shot, errors } = await openDashboard('policy')
  await tap(/^Policies issued/)
  await readPolicy('Document')

  // The answer comes too late for the browser to open a window for the tap. Looking at the page would count as a tap.
  await page.route(/GetPDFDashboard/, async route => {
    await new Promise(resolve => setTimeout(resolve, 5500))
    await route.continue()
  })
  await tap('Document')
  await page.waitForTimeout(6500)
  await shot('late')
  await readPolicy('Open')
  expect(errors).toEqual([])
})

test('documents are scrolled to their end, questions read, and a hospital looked up on the map', async () => {
  const { page, tap, type, choose, reach, shot, errors } = await openDashboard('information')
  await tap(/^ACR documents/)
  await reach('ACR Form')
  const forms = new Set<string>()
  await expect
    .poll(
      async () => {
        for (const form of await page.getByRole('article').allTextContents()) forms.add(form)
        await page.locator('main').evaluate(main => main.scrollTo(0, main.scrollHeight))
        return forms.size
      },
      { timeout: 20_000 },
    )
    .toBe(25)
  await page.locator('main').getByText('Please wait...').waitFor({ state: 'detached' })
  await shot('documents')
  await tap('UpLoad ACR')
  await choose('Select Product Category *', 'Health Lunor')
  // The longest number, of a combined cover.
  const number = 'V630KHR-26-12-0000001-00-0000000'
  await type({ 'Policy Number *': number })
  expect(await page.getByLabel('Policy Number *').inputValue()).toBe(number)
  const chooser = page.waitForEvent('filechooser')
  await tap('Upload ACR PDF')
  const chosen = await chooser
  // Safari's engine forgets a file field that is not part of the page, and the file with it.
  expect(await chosen.element().evaluate(field => field.isConnected)).toBe(true)
  await chosen.setFiles({ name: 'signed.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') })
  await page.getByText('signed.pdf').waitFor()
  await shot('upload')
  await tap('Back')
  await tap('Back')
  await tap(/^Find a policy/)
  await reach('Find a policy')
  await shot('search')
  await tap('Back')
  await tap('Back')

  await tap('e-Training')
  await tap(/^How to present it/)
  await page.frameLocator('iframe').getByText('Health Reriro').waitFor()
  await shot('film')
  await tap('Close')
  await tap(/^Marketing collaterals/)
  await reach('Marketing collaterals')
  await shot('collaterals')
  await tap('Back')
  await tap('Back')

  await tap('FAQs')
  await page.getByText('Who can be insured?').tap()
  await page.getByText('The customer, the spouse').waitFor()
  await shot('questions')
  await tap('Back')

  await tap('Hospital List')
  await choose('State', 'Maharashtra')
  await choose('City', 'Mumbai')
  await shot('locator')
  await tap('Search')
  await tap(/^Mumbai Care Hospital/)
  await reach('Map')
  await tap('Mumbai Care Hospital')
  await page.getByRole('heading', { name: '12 Station Road, Mumbai' }).waitFor()
  await shot('map')
  await tap('Back')
  await reach('HOSPITAL LOCATOR')
  expect(errors).toEqual([])
})
