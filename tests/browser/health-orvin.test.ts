import { expect, onTestFinished, test } from 'vitest'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import type { HorBuyPageResultPage } from '../../src/products/health-orvin/HorBuyPageResultPage'
import { enterPincode as givePincode } from '../pincode'
import { registered, sellUntil } from '../selling'
import { type Started, until } from '../start-app'
import { openApp } from './open-app'
import { type HandSale, sell } from './selling'

const pincode = 'Enter Proposer residence pin code'

const enterPincode: NonNullable<HandSale['steps']>[string] = async ({ page, tap, type, shot }) => {
  await type({ [pincode]: '400001' })
  await page.getByText('Zone 1').waitFor()
  await shot('pincode')
  await tap('Proceed')
}

test('somebody who was quoted for the place before sign-in is insured after it', async () => {
  const opened = await openApp({ pictures: 'health-orvin' })
  onTestFinished(opened.close)
  const { page, tap, type, choose, reach, shot, backend } = opened
  await opened.quickQuote()
  await tap(/Health Insurance/)
  await tap(/Health Orvin/)
  await type({ [pincode]: '999999' })
  await page.getByText('No details found').waitFor()
  await shot('unknown-pincode')
  await tap('OK')
  await enterPincode(opened, { members: [], premium: /./ })
  await reach('Who is to be insured?')
  await tap('Individual')
  await tap('Self')
  await choose('Age', '36-40 years')
  await choose('Marital status', 'Single')
  await choose('Sum insured', 'si002')
  await shot('quick-self')
  await tap('Save')
  await tap('Get quote')
  await reach('Quick quote')
  await shot('gold')
  await tap('Platinum')
  await shot('platinum')

  await opened.signInAndBuy()
  await reach('Get a quick quote')
  const choices = { 'Marital status': 'Single', 'Sum insured': 'si002' }
  await sell(opened, {
    members: [{ title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional', choices }],
    premium: /1 Year/,
    steps: {
      async 'Get a quick quote'(_, sale) {
        await enterPincode(opened, sale)
        await reach('Who is to be insured?')
        await tap('Individual')
      },
    },
  })
  expect(backend.state.policies).toMatchObject([
    { title: 'Health Orvin', covers: [{ title: 'Asha Rao' }, { title: 'Plan and covers' }] },
  ])
})

/** The app shows what a month costs, but leaves the sale by instalments to others. */
async function buyByTheMonth(page: HorBuyPageResultPage, _: unknown, { phone }: Started) {
  await page.onSelectChange('MONTHLY')
  page.selectSumInsured(page.cardsOnShow[0])
  page.buyPopUpOpen()
  expect([page.SIPopup, page.buyer.open]).toEqual([false, false])
  Object.assign(page.buyer, {
    open: true,
    contact: { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' },
  })
  page.proceedMemberDetailsPage()
  await until(() => phone.browsers.length, 'the KYC check')
  await phone.browser.press('Verify', registered)
}

test('a monthly policy that was begun elsewhere is continued, and its later months are authorised', async () => {
  const entry = 'HorGetQuickQuotePincodePage'
  const begun = await sellUntil(
    { entry, steps: { [entry]: givePincode, HorBuyPageResultPage: buyByTheMonth } },
    NomineePage,
  )
  const opened = await openApp({ pictures: 'health-orvin-monthly' })
  onTestFinished(opened.close)
  const { backend, tap, reach, shot } = opened
  await opened.signIn()
  const { quotes, kycResults, proposals, numbers } = begun.backend.state
  Object.assign(backend.state, structuredClone({ quotes, kycResults, proposals, numbers }))
  await tap(/^Dashboard/)
  await tap(/^Incomplete/)
  await tap('Continue')
  await reach('Proposer details')
  await sell(opened, {
    members: [{ title: 'Self', name: 'Asha Rao', born: '12-05-1990', occupation: 'Professional' }],
    premium: /./,
    steps: {
      async 'Proposer details'() {
        await shot('continued')
        await tap('Next: Spouse')
        await tap('Next: Son')
        await tap('Proceed')
        await reach('Nominee details')
      },
    },
  })
  expect(backend.state.policies).toMatchObject([{ title: 'Health Orvin' }])
  expect(backend.state.payments).toMatchObject([{ outcome: 'paid', mandate: true }])
})
