import type { PersonForm } from '../src/products/accident-orvin/AccidentForm'
import type { AccidentMembers } from '../src/products/accident-orvin/AccidentMembers'
import type { AccidentNominees } from '../src/products/accident-orvin/AccidentNominees'
import type { AccidentPremiums } from '../src/products/accident-orvin/AccidentPremiums'
import type { CoverChoice } from '../src/products/accident-orvin/CoverChoice'
import type { PaPremiumResultViewPage } from '../src/products/accident-orvin/templates/PaPremiumResultViewPage'
import { buy, family, relative, type Sale } from './selling'
import { type Started, until } from './start-app'

/** The usual family, with two sons. */
const insured = [
  { ...family[0], title: 'Self' },
  { ...family[1], title: 'Spouse', occupation: 'RETR' },
  { ...family[2], title: 'Child1' },
  { ...family[2], title: 'Child2', name: 'Dev Rao', born: '01-02-2020' },
]

const answers: Record<string, Partial<PersonForm>> = {
  Self: { gender: 'F', maritalStatus: 'Married', occupationCode: 'SVCM', annualIncome: '300000' },
  Spouse: { gender: 'M', occupationCode: 'RETR' },
}

/** Enters these persons, each as the sale describes them. */
export function enter(page: AccidentMembers, titles: string[]) {
  for (const { title, born } of insured.filter(({ title }) => titles.includes(title))) {
    const card = page.membersShow.find(card => card.title === title)
    if (!card) throw new Error(`${title} cannot be insured.`)
    page.fillData(card)
    const age = page.bands?.(card).at(-1)?.code ?? born
    Object.assign(page.form, { age, ...answers[title] })
    page.saveMemberDetails()
  }
  return page.proceed()
}

/** Passes every tab, with the covers as they are proposed. */
export async function passTabs(page: CoverChoice) {
  while (page.next) page.nextPageClick()
  await page.nextPageClick()
}

const nominate = (page: AccidentNominees, sale: Required<Sale>) => {
  for (const [place, form] of page.forms.entries()) {
    page.place = place
    form.nomineeRelation = place ? 'Self' : 'Mother'
    page.setNomineeRelation()
    if (!place) Object.assign(form, { nomineeName: relative('Leela', sale), nomineeDate: '02-02-1965' })
  }
  return page.proceedNext()
}

const buyTerm =
  (tab: string, place: number) =>
  async (
    page: AccidentPremiums<any> & { showTab(tab: string): void },
    sale: Required<Sale>,
    started: Started,
  ) => {
    await until(() => page.cards.length, 'the premiums')
    page.showTab(tab)
    page.selectSumInsured(page.cards[place])
    await buy(page, sale, started)
  }

const disabilities = ['Accidental death', 'Permanent partial disability', 'Permanent total disability']
const sums = [...disabilities.map(name => `${name} ₹30,00,000`), 'Temporary total disability ₹6,00,000']

/** What the policy of that family says. */
export const insuredCovers = [
  { title: 'Asha Rao', facts: ['Self, born 12-05-1990, nominee Leela Rao', ...sums] },
  { title: 'Arun Rao', facts: ['Spouse, born 03-08-1992, nominee Asha Rao', ...sums] },
  { title: 'Kiran Rao', facts: ['Son, born 01-02-2018, nominee Asha Rao', ...sums.slice(0, 3)] },
  { title: 'Dev Rao', facts: ['Son, born 01-02-2020, nominee Asha Rao', ...sums.slice(0, 3)] },
]

/** Sells to these persons. `tab` is the way to pay, `place` the term's place among the premiums. */
export const accidentSale = ({
  titles = insured.map(({ title }) => title),
  tab = 'FULL',
  place = 1,
} = {}): Sale & { title: string } => ({
  title: 'Accident Orvin',
  entry: 'PremiumBuyPage',
  members: insured.filter(({ title }) => titles.includes(title)),
  steps: {
    PremiumBuyPage: (page: AccidentMembers) => enter(page, titles),
    BuypremiumcalciPage: passTabs,
    BuyPremiumlistviewPage: buyTerm(tab, place),
    PaNomineeDetailsPage: nominate,
    PaCrNomineeDetailsPage: nominate,
  },
})

export const templateSale: Sale & { title: string } = {
  title: 'Accident Orvin',
  entry: 'PaPremiunBuyPage',
  user: '20011003',
  members: insured.slice(0, 1),
  steps: {
    PaPremiunBuyPage: (page: AccidentMembers) => enter(page, ['Self']),
    async PaPremiumResultViewPage(page: PaPremiumResultViewPage, sale: Required<Sale>, started: Started) {
      const [template] = page.templates.filter(({ TemplateId }) => TemplateId === 'T2')
      page.showCardDetailsPop(template)
      await until(() => page.insuranceDetailsToSend, 'the covers')
      await buy(page, sale, started)
    },
    PaCrNomineeDetailsPage: nominate,
  },
}

export const templateCovers = [
  {
    title: 'Asha Rao',
    facts: [
      'Self, born 12-05-1990, nominee Leela Rao',
      ...disabilities.map(name => `${name} ₹10,00,000`),
      'Temporary total disability ₹1,00,000',
      'Hospital cash allowance ₹1,000',
    ],
  },
]
