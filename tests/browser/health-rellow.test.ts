import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, confirm, sell } from './selling'

test('a couple is quoted before sign-in, and pays by the month', async () => {
  const opened = await openApp({ pictures: 'health-rellow' })
  onTestFinished(opened.close)
  const { page, tap, choose, reach, shot, backend } = opened
  await opened.quickQuote()
  await tap(/Health Insurance/)
  await tap(/Health Rellow/)
  await choose('Family sum insured', 'si002')
  for (const who of ['Self', 'Spouse']) {
    await tap(who)
    await choose('Age', '31-35 years')
    if (who === 'Self') await choose('Marital status', 'Married')
    await tap('Save')
  }
  await tap('Get quote')
  await reach('Quick quote')
  await tap('2X', 'With, for less')
  await shot('quick-quote')
  await choose('Installment', 'M')
  await shot('quick-quote-monthly')
  await opened.signInAndBuy()
  await reach('Who is to be insured?')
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
        await choose('Installment', 'MONTHLY')
        await page
          .getByRole('button', { name: /every month/ })
          .first()
          .waitFor()
        for (const name of ['2X', 'With, for less'])
          expect(await page.getByRole('button', { name, pressed: true }).count()).toBe(1)
        await shot('monthly')
        await choosePremium(opened, sale)
      },
      async "Customer's confirmation"(_, sale) {
        const terms = page.getByText('I have read and accept the terms')
        await terms.tap()
        await tap('Verify')
        await page.getByText('Please accept Terms & Condition').waitFor()
        await shot('unticked')
        await terms.tap()
        await confirm(opened, sale)
      },
    },
  })
  expect(backend.state.policies).toMatchObject([
    {
      title: 'Health Rellow',
      covers: [{ title: 'Asha Rao' }, { title: 'Arun Rao' }, { title: 'Plan and covers' }],
    },
  ])
  expect(backend.state.payments).toMatchObject([{ outcome: 'paid', mandate: true }])
})
