import type { CbBaseProductHealthReriroPage } from '../src/products/combined/CbBaseProductHealthReriroPage'
import type { CbSummaryPage } from '../src/products/combined/CbSummaryPage'
import { enterPincode } from './pincode'
import { family, registered, type Sale } from './selling'
import { until } from './start-app'

type Chooser = CbBaseProductHealthReriroPage

async function buy(page: CbSummaryPage, _: unknown, { app, phone }: any) {
  await until(() => page.cards.length, 'the premiums')
  page.selectSumInsured(page.cards[0])
  page.buyPopUpOpen()
  page.contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' }
  const visits = phone.browsers.length
  page.proceedMemberDetailsPage()
  await until(() => phone.browsers.length > visits || app.nav.top !== page, 'the KYC check')
  if (phone.browsers.length > visits) await phone.browser.press('Verify', registered)
}

/** What an agent puts together on the product page. */
export const chooseTopUp = (page: Chooser) => page.addTopUp(true)
export const chooseAccident = (page: Chooser) => page.addAccident(true)

export async function chooseAll(page: Chooser) {
  await page.changeBase({ ProductType: 'healthorvin' })
  await chooseTopUp(page)
  await chooseAccident(page)
}

/** A sale of a bundle, from the pincode on. */
export const combinedSale = (
  choose: (page: Chooser) => unknown,
  members = family,
): Sale & { title: string } => ({
  title: 'Combo',
  entry: 'CbPincodePage',
  members: members.map(person => ({ ...person, answers: { ...person.answers, ...work[person.title] } })),
  steps: {
    CbPincodePage: enterPincode,
    CbBaseProductHealthReriroPage: async (page: Chooser) => {
      await until(() => page.isPriced, 'the health premium')
      await choose(page)
      await page.navBuild()
    },
    CbSummaryPage: buy,
  },
})

const work: Record<string, object> = {
  Self: { occupationCode: 'SVCM', annualIncome: '900000' },
  Spouse: { occupationCode: 'HSWF' },
}
