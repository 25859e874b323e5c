import { expect, test } from 'vitest'
import { resume } from '../../src/agent/dashboard/resume'
import type { BeneficiaryRow } from '../../src/core/records'
import { Sale } from '../../src/core/sale'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { HrwBuyPage } from '../../src/products/health-rellow/HrwBuyPage'
import { HrwBuyPageResultPage } from '../../src/products/health-rellow/HrwBuyPageResultPage'
import { HrwPaymentMethodPage } from '../../src/products/health-rellow/HrwPaymentMethodPage'
import { HrwProposerDetailsPage } from '../../src/products/health-rellow/HrwProposerDetailsPage'
import { RellowChoice } from '../../src/products/health-rellow/RellowChoice'
import { atPayment } from '../ready-to-pay'
import { goOn, registered, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, type Started, startApp, until } from '../start-app'

const sale = { entry: 'HrwBuyPage' }

/** What the last enquiry says of everybody. */
const asked = ({ requests }: Started) =>
  requests
    .at(-1)
    ?.record.Risk.BeneficiaryDetails.map(({ SumInsured, OptionalSubLimit }: BeneficiaryRow) => [
      SumInsured,
      OptionalSubLimit,
    ])

test.each([
  ['saved by the proposer page', { BaseSubLimit: 'Standard', OptionalSubLimit: 'Opted' }],
  ['left after the first save', {}],
])('a proposal %s has its plan and its limits back', async (_, row) => {
  const started = await sellUntil(sale, HrwBuyPageResultPage)
  const { app } = started
  Object.assign(app.ofSale(RellowChoice), { selectedPlan: '2X', optSubLimitToggle: true })
  await started.page.loadDisplayMemberData()
  const { memberDetails, selectedCardArray } = await goOn(started, sale, HrwProposerDetailsPage)
  app.session.sale = new Sale()
  await app.nav.push('HrwProposerDetailsPage', {
    buyPageMemberDetailsResult: memberDetails,
    buyPageCardDetailsResult: selectedCardArray,
    buyPageBeneficiaryDetails: [row],
    CoverType: '2X',
    fromDashboardListing: 'true',
  })
  await until(() => app.ofSale(RellowChoice).selectedPlan === '2X')
  expect(app.ofSale(RellowChoice)).toEqual({
    selectedPlan: '2X',
    BaseSubLimit: 'Standard',
    optSubLimitToggle: true,
  })
})

test('another child is offered with the details of one as long as there is room', async () => {
  const { page } = await sellUntil(sale, HrwBuyPage)
  page.selectFamilyInsuredSum('si002')
  const offers = ['Self', 'Spouse', 'Son', 'Son2', 'Son3', 'Son4'].map(title => {
    page.fillData(page.membersShow.find(card => card.title === title) ?? page.membersShow[0])
    const { offersNext } = page
    const memberAge = title.startsWith('Son') ? '01-02-2018' : '12-05-1990'
    Object.assign(page.form, { memberAge, enteredHeight: "5' 7", personWt: '70', marriedStatus: 'Married' })
    page.saveMemberDetails({ another: offersNext })
    return offersNext
  })
  expect(offers).toEqual([false, false, true, true, true, false])
})

test('a family’s proposal that was e-mailed beside the premiums goes on with its limits the next day', async () => {
  const { page, ...earlier } = await sellUntil(sale, HrwBuyPageResultPage)
  await page.controls.find(({ label }) => label === 'Optional sub-limit')?.choose('Y')
  await until(() => page.cardsOnShow.length === 3, 'the premiums with it')
  page.selectSumInsured(page.cardsOnShow[0])
  page.buyPopUpOpen()
  page.buyer.contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' }
  await page.onSaveAndEmail()
  expect(page.thankyouPopup).toBe(false)

  const started = await startApp({ now: '2026-12-23', earlier })
  await signIn(started.app)
  const [{ QuotationID, UID }] = earlier.requests.slice(-1).map(({ record }) => record)
  const resumed = resume(started.app, { QuotationID, UID }, answer => expect(answer).toBeUndefined())
  await until(() => started.phone.browsers.length, 'the KYC check')
  await started.phone.browser.press('Verify', registered)
  await resumed
  await goOn(started, sale, NomineePage)
  const [{ record }] = started.requests.slice(-1)
  expect(record.Risk.BeneficiaryDetails).toMatchObject(Array(3).fill({ OptionalSubLimit: 'Opted' }))
})

test('a woman whom the KYC registry knows does not begin as a man', async () => {
  const { page } = await sellUntil(sale, HrwProposerDetailsPage)
  expect(page.member.Gender).toBe('F')
})

test('a parent is not left alone beside the premiums', async () => {
  const members = ['Self', 'Father', 'Mother'].map((title, i) => ({
    title,
    born: i ? '02-02-1980' : '12-05-1999',
    name: title,
    occupation: 'HSWF',
    answers: i ? {} : { marriedStatus: 'Divorced' },
  }))
  const { page, app, toasts } = await sellUntil({ ...sale, members }, HrwBuyPageResultPage)
  page.change.edit()
  page.change.removeMember(page.change.members[2])
  page.generateQuote()
  expect(toasts.at(-1)).toMatch(/parent's 1 member/)
  expect((await front(app, HrwBuyPageResultPage)).membersInsured).toHaveLength(3)
})

test('a family’s optional sub-limit holds for everybody, however high the sum', async () => {
  const started = await sellUntil({ ...sale, sum: ['si006', 2000000] }, HrwBuyPageResultPage)
  const { page } = started
  await until(() => page.cardsOnShow.length === 3, 'the premiums')
  await page.controls.find(({ label }) => label === 'Optional sub-limit')?.choose('Y')
  await until(() => page.cardsOnShow.length === 3, 'the premiums with it')
  expect(asked(started)).toEqual(Array(3).fill([2000000, 'Opted']))
})

test('beside the premiums somebody alone takes a higher sum, and leaves the optional sub-limit behind', async () => {
  const started = await sellUntil(sale, HrwBuyPage)
  const { app, page: entry } = started
  await entry.changePolicyType('KRI')
  entry.fillData(entry.membersShow[0])
  entry.selectedAmount('si004')
  const answers = { marriedStatus: 'Single', optSubLimitToggle: true }
  Object.assign(entry.form, { memberAge: '12-05-1990', enteredHeight: "5' 7", personWt: '70', ...answers })
  entry.saveMemberDetails()
  await entry.getBuyResultClicked()
  const page = await front(app, HrwBuyPageResultPage)
  await until(() => page.cardsOnShow.length, 'the premiums')
  expect(asked(started)).toEqual([[1000000, 'Opted']])
  page.change.edit()
  page.change.selectedMemberValue(page.change.members[0], 'si005')
  page.generateQuote()
  await until(() => page.cardsOnShow.length, 'the new premiums')
  expect(asked(started)).toEqual([[1500000, 'Not Opted']])
})

test('a payment that the float refuses is told in the popup', async () => {
  const { page, backend, toasts } = await atPayment(HrwPaymentMethodPage)
  backend.state.agents['20011001'].floatBalance = 1
  await page.AgentFloat()
  expect([page.serviceMessage, toasts]).toEqual(['Your float balance is too low for this premium.', []])
})
