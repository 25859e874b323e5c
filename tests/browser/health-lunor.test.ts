import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, sell } from './selling'

test('somebody alone is insured', async () => {
  const opened = await openApp({ pictures: 'health-lunor' })
  onTestFinished(opened.close)
  await opened.signIn()
  await opened.tap(/Buy new policy/, /Health Insurance/, /Health Lunor/, 'Individual')
  const choices = { 'Marital status': 'Single', 'Sum insured': 'si002' }
  await sell(opened, {
    members: [{ title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional', choices }],
    premium: /1 Year/,
    steps: {
      'Choose a premium': async (opened, sale) => {
        const { page, tap } = opened
        await tap('Show a chart')
        await page.getByRole('tab', { name: 'Monthly' }).tap()
        await page.getByRole('tab', { name: 'Full payment' }).tap()
        // The premiums are there again, to choose from.
        await choosePremium(opened, sale)
      },
    },
  })
  expect(opened.backend.state.policies).toMatchObject([
    { title: 'Health Lunor', covers: [{ title: 'Asha Rao' }, { title: 'Plan and covers' }] },
  ])
})
