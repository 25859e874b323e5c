import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, type HandSale, sell } from './selling'

const pickDeductible: NonNullable<HandSale['steps']>[string] = async ({ tap, page, shot }) => {
  await shot('deductible')
  await page.getByRole('group', { name: 'Select Deductible' }).getByRole('button', { name: '₹5L' }).tap()
  await page.getByRole('group', { name: 'Sum Insured' }).getByRole('button', { name: '₹10L' }).tap()
  await shot('sum')
  await tap('PROCEED')
}

test('a top-up is bought by somebody for others', async () => {
  const opened = await openApp({ pictures: 'zelmar-top-up' })
  onTestFinished(opened.close)
  const { page, tap, reach, backend } = opened
  await opened.signIn()
  await tap(/Buy new policy/, /Health Insurance/, /Zelmar Top-up/)
  await reach('Buy Top-up Policy')
  await sell(opened, {
    members: [
      { title: 'Proposer', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional' },
      { title: 'Spouse', name: 'Arun Rao', born: '03-08-1992', occupation: 'Housewife' },
      { title: 'Son', name: 'Kiran Rao', born: '01-02-2018', occupation: 'Student' },
    ],
    premium: /10.lakh/,
    steps: {
      async 'Buy Top-up Policy'(_, sale) {
        await pickDeductible(opened, sale)
        await reach('Who is to be insured?')
        await tap('Individual')
      },
      async 'Choose a premium'(_, sale) {
        await page.getByText('Individual cover for').waitFor()
        await choosePremium(opened, sale)
      },
    },
  })
  expect(backend.state.policies).toMatchObject([
    {
      title: 'Zelmar Top-up',
      holder: { name: 'Asha Rao' },
      covers: [{ title: 'Arun Rao' }, { title: 'Kiran Rao' }, { title: 'Plan and covers' }],
    },
  ])
})

test('a family compares top-ups without signing in, and buys the chosen one', async () => {
  const opened = await openApp({ pictures: 'zelmar-top-up-quick' })
  onTestFinished(opened.close)
  const { page, tap, choose, reach, shot, errors } = opened
  await opened.quickQuote()
  await tap(/Health Insurance/)
  await tap(/Zelmar Top-up/)
  await pickDeductible(opened, { members: [], premium: /./ })
  await tap('Self')
  await choose('Age', '36-40 years')
  await choose('Marital status', 'Married')
  await shot('self')
  await tap('Save')
  await tap('Son')
  await choose('Age', '0-17 years')
  await tap('Save')
  await shot('members')
  await tap('Get quote')
  await reach('Quick quote')
  await shot('premiums')
  const price = page.getByRole('button', { name: /10.lakh above/ })
  const before = await price.innerText()
  await tap('Vezav')
  await choose('Installment', 'Monthly')
  await shot('instalments')
  expect(await price.innerText()).not.toBe(before)
  await opened.signInAndBuy()
  await reach('Buy Top-up Policy')
  await tap('PROCEED')
  await reach('Who is to be insured?')
  await shot('missing-details')
  expect(errors).toEqual([])
})
