import { expect, test } from 'vitest'
import { DashboardLists } from '../../src/agent/dashboard/DashboardLists'
import type { DashboardRow } from '../../src/agent/dashboard/lists'
import type { BeneficiaryRow } from '../../src/core/records'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { BuyingPage } from '../../src/kits/plans/BuyingPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { AccidentNominees } from '../../src/products/accident-orvin/AccidentNominees'
import { PaPremiumResultViewPage } from '../../src/products/accident-orvin/templates/PaPremiumResultViewPage'
import { accidentSale, templateSale } from '../accident'
import { chooseAll, combinedSale } from '../combined'
import { chooseCovers } from '../covers'
import { continued, saleFrom } from '../sales'
import { describeFamily, family, goOn, registered, type Sale, sellUntil, takeStep } from '../selling'
import { signIn } from '../sign-in'
import { front, goBackTo, type PageClass, type Started, startApp, until } from '../start-app'
import { pickDeductible } from '../top-up'
import { wexorSale } from '../wexor'

/** Sales with an insured proposer: others are asked for no nominee, and are listed in `boughtForOthers`. */
const products = continued.filter(({ members }) => members?.[0].title !== 'Proposer')

/** Where the agent stopped: each page but the first follows a save. */
const pages: [string, PageClass][] = [
  ['proposer', ProposerPage],
  ['nominee', NomineePage],
  ['review', ProposalReview],
  ['confirmation', ConfirmationPage],
  ['payment', PaymentPage],
]

/** A proposer who is not insured is asked for no nominee, and has no card yet at the first save of Health Wexor. */
const members = [{ ...family[0], title: 'Proposer' }, ...family.slice(1)]
const boughtForOthers = [
  {
    title: 'Zelmar Top-up',
    entry: 'TplandingPage',
    steps: { TplandingPage: pickDeductible },
    members,
    left: 'first review',
    page: ProposalReview,
  },
  { ...wexorSale, members, left: 'first proposer', page: ProposerPage },
]

/** The lists from which they are taken up. */
const incomplete: Place = ['DashboardListingPage', { Type: 2 }]
const quotes: Place = ['DashboardListingPage', { Type: 4 }]
const quotesByPage: Place = ['DashboardListingNewPage', { policy_type: 'quotes_generated' }]
type Place = [page: string, params: object]

const cases: (Sale & { title: string; left: string; page: PageClass; place?: Place })[] = [
  ...products.flatMap(sale =>
    pages.map(([left, page]) => {
      const isAccident = page === NomineePage && sale.title === 'Accident Orvin'
      return { ...sale, left, page: isAccident ? AccidentNominees : page }
    }),
  ),
  ...boughtForOthers,
  { ...combinedSale(chooseAll), left: 'nominee', page: NomineePage, place: quotes },
]

/**
 * Leaves a sale on this page, and opens a list of the dashboard on the next day. With `wavers`, the agent goes back
 * from that page once, and on again. Proposals left at the review are answered in the forms of other insurers.
 */
async function openList(sale: Sale, place: Place, page: PageClass = NomineePage, { wavers = false } = {}) {
  const earlier = await sellUntil(sale, page, page === ProposalReview)
  if (wavers) {
    earlier.page.onBackClick()
    await goOn(earlier, sale, page)
  }
  return nextDay(earlier, sale, place)
}

async function nextDay(earlier: Started, sale: Sale, [name, params]: Place = incomplete) {
  const started = await startApp({ now: '2026-12-23', earlier, otherForms: earlier.otherForms })
  await signIn(started.app, sale.user)
  started.app.nav.push(name, params)
  const list = await front(started.app, DashboardLists)
  await until(() => list.list?.PageNumber, 'the list')
  return { ...started, list, rows: list.list?.found ?? [] }
}

test.each(cases)(
  '$title, left on the $left page, is sold the next day',
  async ({ page, place = incomplete, ...sale }) => {
    const started = await openList(sale, place, page)
    const { app, backend, list, rows } = started
    // What the last customer left behind must not go along.
    app.session.set('ckyc_number', 'another')
    app.session.set('ReferenceNo', 'another')
    expect(rows).toMatchObject([{ FirstName: 'Asha Rao', Title: sale.title }])
    expect(list.canContinue(rows[0])).toBe(true)

    await list.callHalfFilledDetails(rows[0])
    await front(app, ProposerPage)
    const result = await goOn(started, sale, ResultPage)
    expect(result.ending).toBe('paid')
    expect(backend.state.policies).toMatchObject([{ title: sale.title, holder: { name: 'Asha Rao' } }])
  },
)

test.each(continued)(
  '$title, from $entry: what was typed since "Continue" outlives a way back to the list',
  async sale => {
    const started = await openList(sale, incomplete, ConfirmationPage)
    const { app, list, rows } = started
    await list.callHalfFilledDetails(rows[0])
    // The same after the proposal has been saved again.
    for (const address of ['9 Hill Street', '4 Lake Road']) {
      const page = await front(app, ProposerPage)
      page.member.address = address
      page.onBackClick()
      await until(() => list.list?.found.length, 'the list')
      await list.callHalfFilledDetails(list.list?.found[0] ?? rows[0])
      expect((await front(app, ProposerPage)).member.address).toBe(address)
      await goOn(started, sale, ConfirmationPage)
      goBackTo(app, ProposerPage)
    }
  },
)

/** Sales whose proposer page sends the nominees, too, when it saves a continued proposal. */
const resent: (Sale & { title: string; wavers?: true })[] = [
  ...continued.filter(({ title }) => /Orvin|Rellow|Combo/.test(title)),
  { ...accidentSale(), wavers: true },
]

test.each<Sale & { title: string; wavers?: true }>(resent)(
  '$title from $entry, left without a nominee, goes out as it was saved',
  async ({ wavers, ...sale }) => {
    const page = sale.title === 'Accident Orvin' ? AccidentNominees : NomineePage
    const { list, ...started } = await openList(sale, incomplete, page, { wavers })
    const [{ text }] = Object.values(started.backend.state.proposals)
    await list.callHalfFilledDetails(list.list?.found[0] as never)
    await front(started.app, ProposerPage)
    await takeStep(started, sale)
    const rows = started.requests.findLast(({ record }) => record?.stage === '2')?.record.Risk
      .BeneficiaryDetails
    expect(rows).toEqual(JSON.parse(text).Risk.BeneficiaryDetails)
  },
)

test.each<[string, Sale, Place, string]>([
  [
    'a quote of Health Lunor',
    { entry: 'BuyLunorPage' },
    quotesByPage,
    'Please continue this under Incomplete Policies.',
  ],
  [
    'a proposal of Zadido Dazar',
    { entry: 'BuyNerelPage', steps: { BuyNerelCoverPage: chooseCovers } },
    incomplete,
    'Proposals of this product cannot be continued. If nothing has been paid, please make a new quote.',
  ],
])('%s is not continued, and the journey in progress stays', async (_, sale, place, toast) => {
  const { app, list, rows, toasts, faults } = await openList(sale, place)
  expect([list.canContinue(rows[0]), list.obstacleTo(rows[0])]).toEqual([false, toast])
  app.session.set('QuotationID', 'in progress')
  await list.callHalfFilledDetails(rows[0])
  expect(toasts.at(-1)).toBe(toast)
  faults.set('Dashboard.svc/GetHalfFilledDetails', 'lost')
  await list.callHalfFilledDetails(rows[0])
  expect([list.serviceResponsePopup, app.nav.top, app.session.get('QuotationID')]).toEqual([
    false,
    list,
    'in progress',
  ])
})

test('a top-up is continued whose row tells only its quotation, and whose insured persons lack the deductible', async () => {
  const [sale] = boughtForOthers
  const { app, backend, list, rows } = await openList(sale, quotesByPage, ProposalReview)
  const { QuotationID, UID } = rows[0]
  const row = { QuotationID, UID } as DashboardRow
  const [proposal] = Object.values(backend.state.proposals)
  const saved = JSON.parse(proposal.text)
  const { Deductible } = saved.Risk.BeneficiaryDetails[0]
  for (const person of saved.Risk.BeneficiaryDetails) delete person.Deductible
  for (const person of saved.Risk.CardDetails.Request.BeneficiaryDetails.Member)
    person.Deductible = '3,00,000.00'
  proposal.text = JSON.stringify(saved)

  expect(list.canContinue(row)).toBe(true)
  await list.callHalfFilledDetails(row)
  await front(app, ProposerPage)
  expect(app.session.get('selectDeduction')).toBe(String(Deductible))
})

test('whoever buys a top-up for others is no insured person, though an earlier version saved those alone', async () => {
  const [sale] = boughtForOthers
  const started = await openList(sale, incomplete, ProposerPage)
  const [proposal] = Object.values(started.backend.state.proposals)
  const saved = JSON.parse(proposal.text)
  const [buyer, ...insured] = saved.Risk.MemberDetails
  saved.Risk.MemberDetails = insured
  proposal.text = JSON.stringify(saved)

  await started.list.callHalfFilledDetails(started.rows[0])
  const page = await front(started.app, ProposerPage)
  const { title, isSelected, SumInsured, PolicyType, proposerName, mobile, proposerEmail } = buyer
  expect(page.memberDetails).toMatchObject([
    { title, isSelected, SumInsured, PolicyType, proposerName, mobile, proposerEmail },
    { title: 'Spouse' },
    { title: 'Son' },
  ])
  await goOn(started, sale, ResultPage)
  expect(started.backend.state.policies).toMatchObject([{ holder: { name: 'Asha Rao' } }])
})

test('whoever corrects a continued proposal and goes back finds it on the list as it was saved last', async () => {
  const started = await openList(wexorSale, incomplete, ProposerPage)
  const { app, list, rows, answers } = started
  await list.callHalfFilledDetails(rows[0])
  // After a mere look the list stays where it was.
  const first = await front(app, ProposerPage)
  first.onBackClick()
  expect(list.list?.found).toEqual(rows)
  // Another premium of that quotation would be another proposal: there is none.
  await list.callHalfFilledDetails({ ...rows[0], UID: 'another' })
  expect(app.nav.top).toBe(list)
  await list.callHalfFilledDetails(rows[0])
  const page = await front(app, ProposerPage)
  await describeFamily(page)
  // That state takes a cess, to which the customer agrees.
  answers.push(true)
  page.memberDetails[0].pincode = '682001'
  await page.changePinCode()
  await page.proceedNomineeDetailsPage()
  goBackTo(app, ProposerPage).onBackClick()
  expect(app.nav.top).toBe(list)
  await until(() => list.list?.PageNumber, 'the list')
  const [row] = list.list?.found ?? []
  expect(Number(row.Premium)).toBeGreaterThan(Number(rows[0].Premium))

  await list.callHalfFilledDetails(row)
  const again = await front(app, ProposerPage)
  expect(again.memberDetails[0].pincode).toBe('682001')
  expect(again.selectedCardArray.CalculatedServiceResp.PremWithServTax).toBe(row.Premium)
})

test.each<Sale & { title: string }>([
  ...products.filter(({ title }) => ['Health Orvin', 'Zudav Health', 'Car'].includes(title)),
  accidentSale(),
  wexorSale,
])('$title goes on, however the insurer keeps a proposal', async sale => {
  const started = await openList(sale, incomplete, ProposerPage)
  const { app, backend, list, rows, faults, requests } = started
  const [{ text }] = Object.values(backend.state.proposals)
  const kept = JSON.parse(text, (_, value) =>
    value === '' ? null : /^[1-9]\d{0,9}$/.test(value) ? Number(value) : value,
  )
  const found = { QuotationID: null, UID: '', referenceNo: null, stage: 1, data: JSON.stringify(kept) }
  const Data = { ProductType: rows[0].ProductType, ...found }
  faults.set('Dashboard.svc/GetHalfFilledDetails', { ReturnCode: '0', Data })

  await list.callHalfFilledDetails(rows[0])
  await front(app, ProposerPage)
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  const priced = requests.findLast(({ path }) => path.endsWith('ENQ_Policy'))?.record.Risk.BeneficiaryDetails
  expect(priced?.map(({ InsuredName }: BeneficiaryRow) => InsuredName) ?? []).not.toContain(undefined)
})

test.each(['CbPincodePage', 'TwRegistrationNumberPage', 'FourWheelersNumberPage'])(
  'sold from %s, what was corrected on the review is still so on the next day',
  async entry => {
    const sale = saleFrom(entry)
    const earlier = await sellUntil(sale, ProposalReview)
    const { page } = earlier
    const corrected = { proposerEmail: 'new@example.in', mobile: '9000000001', address: '9 Hill Road' }
    page.onEditContactDetails()
    Object.assign(page.proposer, corrected)
    page.saveContactData()
    await page.proceedVerifyPage()

    const { app, list, rows } = await nextDay(earlier, sale)
    await list.callHalfFilledDetails(rows[0])
    expect((await front(app, ProposerPage)).member).toMatchObject(corrected)
  },
)

test('a template that was e-mailed goes out under the reference of its quotation, as at once', async () => {
  const earlier = await sellUntil(templateSale, PaPremiumResultViewPage)
  const { page } = earlier
  await page.showCardDetailsPop(page.templates[0])
  page.buyPopUpOpen()
  page.buyer.contact = { name: 'Asha', email: 'asha@example.in', mobile: '9876543210' }
  await page.onSaveAndEmail()

  const started = await nextDay(earlier, templateSale)
  started.list.callHalfFilledDetails(started.rows[0])
  await until(() => started.phone.browsers.length, 'the KYC check')
  await started.phone.browser.press('Verify', registered)
  await front(started.app, ProposerPage)
  await goOn(started, templateSale, ResultPage)
  const { Client } = started.requests.findLast(({ record }) => record.stage === '6')?.record ?? {}
  const [{ RefrenceNo }] = Object.values(started.backend.state.quotes)
  expect([!!Client.CKYCNo, Client.CKYCRefNo]).toEqual([true, RefrenceNo])
})

/** These leave the page of their premiums before anybody has asked for the customer. */
test.each([
  ['BuyPage', 'onSaveAndEmail'],
  ['BuyLunorPage', 'onSaveAndEmail'],
  ['BuyYrvPage', 'onSaveAndEmail'],
  ['HorGetQuickQuotePincodePage', 'onSaveAndEmail'],
  ['HrwBuyPage', 'onSaveAndEmail'],
  ['HorGetQuickQuotePincodePage', 'shareQuote'],
  ['QbBuyPage', 'shareQuote'],
  ['TplandingPage', 'shareQuote'],
  ['CbPincodePage', 'shareQuote'],
] as const)(
  'a quote from %s that was sent (%s) is sold to whom the KYC registry knows',
  async (entry, send) => {
    const sale = saleFrom(entry)
    const earlier = await sellUntil(sale, BuyingPage)
    const { page: premiums } = earlier
    await until(() => premiums.cards.length, 'the premiums')
    premiums.selectSumInsured(premiums.cards[0])
    premiums.buyPopUpOpen({ sharing: send === 'shareQuote' })
    premiums.buyer.contact = { name: 'Asha', email: 'asha@example.in', mobile: '9876543210' }
    await premiums[send]()

    const started = await nextDay(earlier, sale)
    const { app, list, rows, phone, toasts } = started
    const first = list.callHalfFilledDetails(rows[0])
    await until(() => phone.browsers.length, 'the KYC check')
    phone.browser.close()
    await first
    expect([app.nav.top, toasts.at(-1)]).toEqual([list, 'Verification Not Successful.'])

    list.callHalfFilledDetails(rows[0])
    await until(() => phone.browsers.length > 1, 'the KYC check')
    expect(app.nav.top).toBe(list)
    await phone.browser.press('Verify', registered)
    expect((await front(app, ProposerPage)).member).toMatchObject({ proposerName: 'Asha Rao', Gender: 'F' })
    expect((await goOn(started, sale, ResultPage)).ending).toBe('paid')
    const [{ text }] = Object.values(started.backend.state.proposals)
    const { Client, Risk } = JSON.parse(text)
    expect([Client.FirstName, Client.Gender, !!Client.CKYCNo]).toEqual(['Asha Rao', 'F', true])
    const genders = Risk.BeneficiaryDetails.map((row: BeneficiaryRow) => row.InsuredGender)
    expect(genders.slice(0, 2)).toEqual(['F', 'M'])
  },
)

test.each([
  ['BuyPage', 'termsConditionFive'],
  ['QbBuyPage', 'termsConditionFive'],
  ['WexquickquotePage', 'termsConditionSix'],
  ['PremiumBuyPage', 'termsConditionFive'],
  ['CbPincodePage', 'termsConditionFive'],
  ['CbPincodePage', 'termsConditionSix'],
] as const)(
  'sold from %s, what was refused (%s) stays so, however often the proposal is taken up again',
  async (entry, box) => {
    const sale = saleFrom(entry)
    const earlier = await sellUntil(sale, ConfirmationPage)
    earlier.page[box] = false
    await goOn(earlier, sale, PaymentPage)
    const second = await nextDay(earlier, sale)
    await second.list.callHalfFilledDetails(second.rows[0])
    await goOn(second, sale, ProposalReview)
    const third = await nextDay(second, sale)
    await third.list.callHalfFilledDetails(third.rows[0])
    const { termsConditionFive, termsConditionSix } = await goOn(third, sale, ConfirmationPage)
    expect({ termsConditionFive, termsConditionSix }).toEqual({
      termsConditionFive: true,
      termsConditionSix: true,
      [box]: false,
    })
  },
)
