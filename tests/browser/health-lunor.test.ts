import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { sell } from './selling'

test('somebody alone is insured', async () => {
  const opened = await openApp({ pictures: 'health-lunor' })
  onTestFinished(opened.close)
  await opened.signIn()
  await opened.tap(/Buy new policy/, /Health Insurance/, /Health Lunor/, 'Individual')
  const choices = { 'Marital status': 'Single', 'Sum insured': 'si002' }
  await sell(opened, {
    members: [{ title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional', choices }],
    premium: /1 Year/,
  })
  expect(opened.backend.state.policies).toMatchObject([
    { title: 'Health Lunor', covers: [{ title: 'Asha Rao' }, { title: 'Plan and covers' }] },
  ])
})
