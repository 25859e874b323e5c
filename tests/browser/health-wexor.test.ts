import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { type Step, sell } from './selling'

const sums: Record<string, string> = { Self: '₹25,000', Spouse: '₹25,000', Son: '₹10,000' }

/** Chooses the sums and a term, and buys. */
const chooseSums: Step = async (opened, { members, premium }) => {
  const { tap, type, choose, shot } = opened
  await shot('nobody')
  for (const { title } of members) await choose(title, sums[title])
  await shot('sums')
  await tap(premium)
  await shot('term')
  await opened.page.getByText('How it adds up').scrollIntoViewIfNeeded()
  await opened.page.getByText('To pay').scrollIntoViewIfNeeded()
  await shot('break-up')
  await tap('Buy')
  await type({
    "Proposer's name": members[0].name,
    'E-mail': 'asha@example.in',
    'Mobile number': '9876543210',
  })
  await shot('buyer')
  await tap('Proceed')
}

/** The spouse's name and date of birth are known. */
const nameSpouse: Step = async ({ tap, choose, shot }) => {
  await choose("Nominee's relation with the proposer", 'Spouse')
  await shot('nominee')
  await tap('Proceed')
}

test('a family is insured for fixed sums', async () => {
  const opened = await openApp({ pictures: 'health-wexor' })
  onTestFinished(opened.close)
  const { tap, reach, backend } = opened
  await opened.signIn()
  await tap(/Buy new policy/, /Health Insurance/, /Health Wexor/)
  await reach('Who is to be insured?')
  await sell(opened, {
    members: [
      { title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional' },
      { title: 'Spouse', name: 'Arun Rao', born: '03-08-1992', occupation: 'Housewife' },
      { title: 'Son', name: 'Kiran Rao', born: '01-02-2018', occupation: 'Student' },
    ],
    premium: /3 Years/,
    steps: { 'Who is to be insured?': chooseSums, 'Nominee details': nameSpouse },
  })
  expect(backend.state.policies).toMatchObject([{ title: 'Health Wexor', premium: 3851 }])
})

test('somebody compares terms without signing in', async () => {
  const opened = await openApp({ pictures: 'health-wexor-quick' })
  onTestFinished(opened.close)
  const { page, tap, choose, shot, errors } = opened
  await opened.quickQuote()
  await tap(/Health Insurance/)
  await tap(/Health Wexor/)
  await choose('Self', '₹10,000')
  await tap('Another son')
  await shot('self')
  const prices = await page.getByRole('button', { name: /^\d Year/ }).allInnerTexts()
  expect(prices.map(text => text.match(/₹\S+$/)?.[0])).toEqual(['₹300', '₹569', '₹832'])
  expect(errors).toEqual([])
})
