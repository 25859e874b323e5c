import { expect, test } from 'vitest'
import { BuyingPage } from '../../src/kits/plans/BuyingPage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { everySale, saleFrom } from '../sales'
import { sellUntil, takeStep } from '../selling'
import { front, until } from '../start-app'

/** What a product takes over from the registry, where it knows a woman by another name and gender. */
interface Taken {
  /** The gender with which the proposer page begins. */
  gender?: string
  /** The name in the first save and in the quote that is sent. */
  buyer?: string
  /** The reference of the KYC check is saved, too, beside the registry's number. */
  reference?: true
  /** The registry's web page does not open again for the same quotation. */
  once?: true
}

const usual: Taken = { gender: 'T', buyer: 'Asha Kumari' }
const entered = { gender: 'F' }
const typed = { buyer: 'Asha Rao' }

const taken: Record<string, Taken> = {
  BuyNerelPage: { ...entered, once: true },
  HorGetQuickQuotePincodePage: typed,
  GetQuickQuotePinCodePage: typed,
  HrwBuyPage: { gender: 'M' },
  QbBuyPage: typed,
  PremiumBuyPage: entered,
  PaPremiunBuyPage: { ...entered, reference: true, once: true },
}

/** Two products have no KYC check. */
const checked = everySale.filter(({ title }) => !['Health Wexor', 'Two-wheeler'].includes(title))

test.each(checked)('$title, from $entry: what is taken over from the KYC registry', async sale => {
  const registry = { name: 'Asha Kumari', gender: 'T' }
  const { app, page, phone, requests } = await sellUntil({ ...sale, registry }, ProposerPage)
  const { reference, once, ...expected } = { ...usual, ...taken[sale.entry] }
  const [proposer] = page.memberDetails
  expect([proposer.proposerName, proposer.Gender]).toEqual(['Asha Kumari', expected.gender])
  const { Client } = requests.find(({ record }) => record.stage === '1')?.record ?? {}
  await until(() => requests.some(({ path }) => /SendQuotationBySMS/.test(path)), 'the quote')
  const names = requests.flatMap(({ record }) => record.pname ?? [])
  expect([Client.FirstName, ...names]).toEqual(Array(3).fill(expected.buyer))
  expect([!!Client.CKYCNo, !!Client.CKYCRefNo]).toEqual([true, !!reference])

  page.onBackClick()
  const quote = await front(app, BuyingPage)
  if (!quote.buyer.open) quote.buyPopUpOpen()
  quote.proceedMemberDetailsPage()
  await until(() => phone.browsers.length > 1 || app.nav.top !== quote, 'the KYC check')
  expect(phone.browsers).toHaveLength(once ? 1 : 2)
})

test.each([
  ['QbBuyPage', 'Asha Rao'],
  ['BuyPage', 'Asha Kumari'],
])('after a refused save, the buy popup from %s names %s', async (entry, name) => {
  const sale = { ...saleFrom(entry), registry: { name: 'Asha Kumari' } }
  const started = await sellUntil(sale, PlanSelectionPage)
  const { page, faults } = started
  faults.set('QuotePurchase.svc/Proceed_Policy', { ReturnCode: '500', ReturnMsg: 'Not today' })
  await takeStep(started, sale)
  await until(() => page.serviceMessage === 'Not today')
  page.buyPopUpOpen()
  const [{ proposerName }] = started.app.session.sale.members
  expect([page.buyer.contact.name, proposerName]).toEqual([name, 'Asha Kumari'])
})
