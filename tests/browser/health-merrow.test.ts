import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, sell } from './selling'

test('a couple is quoted before sign-in and insured after it, with consumables', async () => {
  const opened = await openApp({ pictures: 'health-merrow' })
  onTestFinished(opened.close)
  const { page, tap, type, choose, reach, shot, backend } = opened
  await opened.quickQuote()
  await tap(/Health Insurance/)
  await tap(/Health Merrow/)
  await choose('Family sum insured', 'si002')
  await tap('Self')
  await choose('Age', '36-40 years')
  await choose('Marital status', 'Married')
  await tap('Save')
  await tap('Spouse')
  await choose('Age', '31-35 years')
  await page.getByText('Takes tobacco').tap()
  await tap('Save')
  await page.getByRole('button', { name: 'Spouse 31-35 years Tobacco consumer' }).waitFor()
  await tap('Get quote')
  await tap('Covered')
  await page.getByRole('button', { name: /5.lakh/ }).waitFor()
  await shot('quick-quote')
  await opened.signInAndBuy()
  await reach('Who is to be insured?')
  const choices = { 'Marital status': 'Married' }
  await sell(opened, {
    members: [
      { title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional', choices },
      { title: 'Spouse', name: 'Arun Rao', born: '03-08-1992', occupation: 'Housewife' },
    ],
    premium: /5.lakh/,
    steps: {
      async 'Choose a premium'(_, sale) {
        await tap('Covered')
        await choosePremium(opened, sale)
      },
      async 'Nominee details'() {
        await choose("Nominee's relation with the proposer", 'Brother')
        const born = `02-02-${new Date().getFullYear() - 14}`
        await type({ "Nominee's name": 'Kiran Rao', "Nominee's date of birth": born })
        await type({ "Appointee's name": 'Ravi Rao', "Appointee's date of birth": '06-06-1970' })
        await choose('Relation with the nominee', 'Uncle')
        await shot('nominee')
        await tap('Proceed')
      },
    },
  })
  const [{ title, QuotationID, covers }] = backend.state.policies
  expect([title, covers.length]).toEqual(['Health Merrow', 3])
  expect(backend.state.proposals[QuotationID].text).toContain('"Consumable":"Y"')
})
