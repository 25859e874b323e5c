import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { sell } from './selling'

test('a woman alone is insured with optional covers', async () => {
  const opened = await openApp({ pictures: 'zadido-dazar' })
  onTestFinished(opened.close)
  const { page, tap, choose, shot } = opened
  await opened.signIn()
  await tap(/Buy new policy/, /Health Insurance/, /Zadido Dazar/, 'Individual')
  await sell(opened, {
    members: [
      {
        title: 'Self',
        name: 'Asha Rao',
        born: '12-05-1990',
        occupation: 'Professional',
        choices: { 'Marital status': 'Single', 'Sum insured': 'si002' },
        taps: ['Female'],
      },
    ],
    premium: /1 Year/,
    steps: {
      async 'Buy Zadido Dazar policy'() {
        await choose('Critical illness', '300000')
        await choose('Accidental Care', '500000')
        await shot('covers')
        await tap('proceed')
        await tap('20%')
        await page.getByRole('button', { name: /1 Year/ }).waitFor()
      },
    },
  })
  expect(opened.backend.state.policies).toMatchObject([
    { title: 'Zadido Dazar', covers: [{ title: 'Asha Rao' }, { title: 'Plan and covers' }] },
  ])
})
