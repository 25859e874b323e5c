import { expect, onTestFinished, test } from 'vitest'
import { openApp } from './open-app'
import { sell } from './selling'

test('a family that was quoted before sign-in is insured after it', async () => {
  const opened = await openApp({ pictures: 'health-reriro' })
  onTestFinished(opened.close)
  const { tap, choose, reach, shot, backend } = opened
  await opened.quickQuote()
  await reach('Choose Product Category')
  await shot('category')
  await tap(/Health Insurance/)
  await reach('Health products')
  await shot('products')
  await tap(/Health Reriro/)
  await choose('Family sum insured', 'si002')
  await shot('quick-members')
  for (const [who, age] of [
    ['Self', '36-40 years'],
    ['Spouse', '31-35 years'],
    ['Son', '0-17 years'],
  ]) {
    await tap(who)
    await choose('Age', age)
    if (who === 'Self') await choose('Marital status', 'Married')
    await shot(`quick-${who}`)
    await tap('Save')
  }
  await tap('Get quote')
  await reach('Quick quote')
  await shot('quick-quote')

  await opened.signInAndBuy()
  await reach('Who is to be insured?')
  await sell(opened, {
    members: [
      { title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional' },
      { title: 'Spouse', name: 'Arun Rao', born: '03-08-1992', occupation: 'Housewife' },
      { title: 'Son', name: 'Kiran Rao', born: '01-02-2018', occupation: 'Student' },
    ],
    premium: /5.lakh/,
  })
  expect(backend.state.policies).toMatchObject([
    {
      title: 'Health Reriro',
      covers: [{ title: 'Asha Rao' }, { title: 'Arun Rao' }, { title: 'Kiran Rao' }],
    },
  ])
})

test('a new quote shows its premiums in place of a chart', async () => {
  const opened = await openApp({ pictures: 'changed' })
  onTestFinished(opened.close)
  const { page, tap, choose, shot } = opened
  await opened.quickQuote()
  await tap(/Health Insurance/, /Health Reriro/, 'Individual', 'Self')
  await choose('Age', '36-40 years')
  await choose('Marital status', 'Single')
  await choose('Sum insured', 'si002')
  await tap('Save', 'Get quote', 'Show a chart', 'Change')
  await choose('Self: sum insured', 'si003')
  await shot('sum')
  await tap('Show premiums')
  await page.getByRole('button', { name: /^1 Year/ }).waitFor()
})
