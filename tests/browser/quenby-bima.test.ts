import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { describe, type Step, sell } from './selling'

/** The answers that the premium was priced for are shown, and cannot be changed. */
const seeQuoted: Step = async (opened, sale) => {
  for (const [label, value] of [
    ['Date of birth', '12-05-1960'],
    ['Marital status', 'Married'],
  ]) {
    const field = opened.page.getByLabel(label, { exact: true })
    expect([await field.inputValue(), await field.isEditable()]).toEqual([value, false])
  }
  await opened.shot('quoted')
  await describe(opened, sale)
}

test('a couple of seniors is quoted before sign-in and insured after it', async () => {
  const opened = await openApp({ pictures: 'quenby-bima' })
  onTestFinished(opened.close)
  const { page, tap, choose, reach, shot, backend } = opened
  await opened.quickQuote()
  await tap(/Health Insurance/)
  await tap(/Quenby Bima/)
  await choose('Sum insured', 'si002')
  await tap('Self')
  await choose('Age', '66-70 years')
  await choose('Marital status', 'Single')
  await tap('Save')
  await page.getByRole('button', { name: 'Self 66-70 years Single' }).waitFor()
  await tap('Get quote')
  await page.getByRole('button', { name: /2 Years/ }).waitFor()
  await shot('quick-quote')
  await opened.signInAndBuy()
  await reach('Who is to be insured?')
  await sell(opened, {
    members: [
      {
        title: 'Self',
        name: 'Asha Rao',
        born: '12-05-1960',
        occupation: 'Retired',
        choices: { 'Marital status': 'Married' },
      },
      { title: 'Spouse', name: 'Arun Rao', born: '03-08-1962', occupation: 'Housewife' },
    ],
    premium: /₹5.lakh/,
    steps: { 'Proposer details': seeQuoted },
  })
  expect(backend.state.policies).toMatchObject([
    {
      title: 'Quenby Bima',
      covers: [{ title: 'Asha Rao' }, { title: 'Arun Rao' }, { title: 'Plan and covers' }],
    },
  ])
})
