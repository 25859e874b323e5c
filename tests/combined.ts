import type { CbBaseProductHealthReriroPage } from '../src/products/combined/CbBaseProductHealthReriroPage'
import type { CbSummaryPage } from '../src/products/combined/CbSummaryPage'
import { enterPincode } from './pincode'
import { buy, family, type Sale } from './selling'
import { type Started, until } from './start-app'

type Chooser = CbBaseProductHealthReriroPage

async function buyFirst(page: CbSummaryPage, sale: Required<Sale>, started: Started) {
  await until(() => page.cards.length, 'the premiums')
  page.selectSumInsured(page.cards[0])
  await buy(page, sale, started)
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
  members: members.map(person => ({
    ...person,
    answers: { ...person.answers, ...work[person.title], ...alone(members) },
  })),
  steps: {
    CbPincodePage: enterPincode,
    CbBaseProductHealthReriroPage: async (page: Chooser) => {
      await until(() => page.isPriced, 'the health premium')
      await choose(page)
      await page.navBuild()
    },
    CbSummaryPage: buyFirst,
  },
})

const work: Record<string, object> = {
  Self: { occupationCode: 'SVCM', annualIncome: '900000' },
  Spouse: { occupationCode: 'HSWF' },
}

/** Somebody who is insured alone is single: a married proposer has to insure the spouse, too. */
const alone = ({ length }: unknown[]) => length === 1 && { marriedStatus: 'Single' }

const topUp = {
  title: 'Zelmar Top-up',
  facts: ['Zovorez', 'Sum insured ₹5,00,000', 'Above a deductible of ₹3,00,000'],
}
const sum = 'Sum insured ₹3,00,000'
const everybody = ['Accidental death', 'Permanent partial disability', 'Permanent total disability'].map(
  cover => `${cover} ₹30,00,000`,
)
const adults = [...everybody, 'Temporary total disability ₹18,00,000']

/** What the policy lists of all products together. */
export const combinedCovers = [
  { title: 'Accident Orvin', facts: [] },
  topUp,
  { title: 'Health Orvin', facts: ['GOLD', sum] },
  { title: 'Asha Rao', facts: ['Self, born 12-05-1990, nominee Arun Rao', ...adults] },
  { title: 'Arun Rao', facts: ['Spouse, born 03-08-1992, nominee Asha Rao', ...adults] },
  { title: 'Kiran Rao', facts: ['Son, born 01-02-2018, nominee Asha Rao', ...everybody] },
]
export const topUpCovers = [
  topUp,
  { title: 'Health Reriro', facts: ['MERROW', sum] },
  { title: 'Asha Rao', facts: ['Self, born 12-05-1990, nominee Ravi Rao'] },
]
