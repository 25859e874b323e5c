import { expect, onTestFinished, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { openApp } from './open-app'
import { choosePremium, sell } from './selling'

const self = { title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional' }
const spouse = { title: 'Spouse', name: 'Arun Rao', born: '03-08-1992', occupation: 'Housewife' }

test.each([
  ['a family', 'with', true, /5.lakh/],
  ['a single person', 'without', false, /1 Year/],
] as const)(
  '%s is quoted before sign-in and insured after it, %s consumables',
  async (_, how, isFamily, premium) => {
    const opened = await openApp({ pictures: `health-merrow-${how}` })
    onTestFinished(opened.close)
    const { page, address, tap, type, choose, reach, shot, backend } = opened
    const status = isFamily ? 'Married' : 'Single'
    const cover = async () => {
      if (isFamily) await tap('Covered')
      await page.getByRole('button', { name: premium }).waitFor()
    }
    await page.goto(address)
    await page.locator('#splash').tap()
    await tap('Quick quote without signing in')
    await tap(/Health Insurance/)
    await tap(/Health Merrow/)
    if (isFamily) await choose('Family sum insured', 'si002')
    else await tap('Individual')
    await tap('Self')
    await choose('Age', '36-40 years')
    await choose('Marital status', status)
    if (!isFamily) await choose('Sum insured', 'si002')
    await tap('Save')
    if (isFamily) {
      await tap('Spouse')
      await choose('Age', '31-35 years')
      await tap('Save')
    }
    await tap('Get quote')
    await cover()
    await shot('quick-quote')
    await tap('Sign in and buy')
    await type({ 'User ID': '20011001', Password: DEMO_PASSWORD })
    await tap('Sign in')
    await reach('Who is to be insured?')
    const choices: Record<string, string> = { 'Marital status': status }
    if (!isFamily) choices['Sum insured'] = 'si002'
    await sell(opened, {
      members: [{ ...self, choices }, ...(isFamily ? [spouse] : [])],
      premium,
      steps: {
        async 'Choose a premium'(opened, sale) {
          await cover()
          await choosePremium(opened, sale)
        },
      },
    })
    const [{ title, QuotationID, covers }] = backend.state.policies
    expect([title, covers.length]).toEqual(['Health Merrow', isFamily ? 2 : 1])
    expect(backend.state.proposals[QuotationID].text).toContain(`"Consumable":"${isFamily ? 'Y' : 'N'}"`)
  },
)
