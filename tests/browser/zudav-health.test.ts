import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { choosePremium, sell } from './selling'

test('a family builds its cover and is insured', async () => {
  const opened = await openApp({ pictures: 'zudav-health' })
  onTestFinished(opened.close)
  const { page, tap, choose, shot } = opened
  await opened.signIn()
  await tap(/Buy new policy/, /Health Insurance/, /Zudav Health/)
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
    premium: /6.lakh/,
    steps: {
      async 'What is covered?'() {
        for (const [label, choice] of [
          ['Before hospital', '60'],
          ['After hospital', '90'],
          ['Wait: earlier illnesses', '2'],
          ['Wait: named illnesses', '2'],
          ['Room', 'N'],
          ["Doctor's visits", '5000'],
          ['Eye surgery', '30000'],
        ]) {
          await choose(label, choice)
        }
        await shot('base')
        for (const label of ['Road ambulance', 'Care at home', 'Consumables']) {
          await page.getByText(label, { exact: true }).tap()
        }
        await choose('Road Ambulance', '2000')
        await shot('covers')
        await tap('Show premiums')
      },
      async 'Choose a premium'(_, sale) {
        await page.getByRole('button', { name: /5.lakh/ }).waitFor()
        await tap('Change')
        await choose('Family sum insured', 'si003')
        await shot('change')
        await tap('Get new quote')
        await choosePremium(opened, sale)
      },
    },
  })
  expect(opened.backend.state.policies).toMatchObject([
    {
      title: 'Zudav Health',
      covers: [{ title: 'Asha Rao' }, { title: 'Arun Rao' }, { title: 'Plan and covers' }],
    },
  ])
})
