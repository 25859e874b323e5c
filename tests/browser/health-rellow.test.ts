import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, sell } from './selling'

test('a couple pays by the month', async () => {
  const opened = await openApp({ pictures: 'health-rellow' })
  onTestFinished(opened.close)
  const { page, tap, choose, shot, backend } = opened
  await opened.signIn()
  await tap(/Buy new policy/)
  await tap(/Health Insurance/)
  await tap(/Health Rellow/)
  await choose('Family sum insured', 'si002')
  await sell(opened, {
    members: [
      {
        title: 'Self',
        name: 'Asha Rao',
        born: '12-05-1990',
        occupation: 'Professional',
        choices: { 'Marital status': 'Married' },
      },
      { title: 'Spouse', name: 'Arun Rao', born: '03-08-1992', occupation: 'Housewife' },
    ],
    premium: /5.lakh/,
    steps: {
      async 'Choose a premium'(_, sale) {
        await choose('Payment', 'MONTHLY')
        await tap('2X')
        await tap('With, for less')
        await page
          .getByRole('button', { name: /every month/ })
          .first()
          .waitFor()
        await shot('monthly')
        await choosePremium(opened, sale)
      },
    },
  })
  expect(backend.state.policies).toMatchObject([
    { title: 'Health Rellow', covers: [{ title: 'Asha Rao' }, { title: 'Arun Rao' }] },
  ])
  expect(backend.state.payments).toMatchObject([{ outcome: 'paid', mandate: true }])
})
