import { expect, test } from 'vitest'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { HorOfflineBuyPageResultPage } from '../../src/products/health-orvin/HorOfflineBuyPageResultPage'
import { QbGetQuickQuotePage } from '../../src/products/quenby-bima/QbGetQuickQuotePage'
import { QbPaymentMethodPage } from '../../src/products/quenby-bima/QbPaymentMethodPage'
import { QuenbyChoice } from '../../src/products/quenby-bima/QuenbyChoice'
import { atPayment } from '../ready-to-pay'
import { describeFamily, elders, family, goOn, sellUntil } from '../selling'
import { front, startApp, until } from '../start-app'

const alone = [{ ...elders[0], answers: { marriedStatus: 'Single' } }]
const sale = { entry: 'QbBuyPage', members: alone }

test('a premium that has changed is only charged once the customer agrees', async () => {
  const started = await sellUntil(sale, ProposerPage)
  const { app, page, questions, answers, requests } = started
  await describeFamily(page, alone)
  const before = page.selectedCardArray
  // The back end prices for the waiver that the proposal holds.
  app.ofSale(QuenbyChoice).coPaymentVal = 'N'
  requests.length = 0
  await page.proceedNomineeDetailsPage()
  expect(questions.at(-1)?.message).toMatch(/^It is ₹[\d,]+ now, no longer ₹[\d,]+\./)
  expect(page.selectedCardArray).toEqual(before)
  expect(requests.map(({ path }) => path)).toEqual(['QuotePurchase.svc/ENQ_Policy'])

  answers.push(true)
  await page.proceedNomineeDetailsPage()
  const { selectedCardArray: card } = await goOn(started, sale, NomineePage)
  expect(Number(card.CalculatedServiceResp.PremWithServTax)).toBeLessThan(
    Number(before.CalculatedServiceResp.PremWithServTax),
  )
  expect(card.discountAmount).not.toBe(before.discountAmount)
})

/** The sheet of the proposer, with everything but what a test is about. */
async function atSheet() {
  const started = await sellUntil(sale, MemberEntryPage)
  const { page, toasts } = started
  toasts.length = 0
  page.selectFamilyInsuredSum('si002')
  page.fillData(page.membersShow[0])
  Object.assign(page.form, {
    memberAge: '12-05-1960',
    enteredHeight: "6' 4",
    personWt: '80',
    marriedStatus: 'Single',
  })
  return started
}

test.each([
  ['124.5', undefined],
  ['130', /BMI is either obese or underweight/],
  ['00', 'Please enter valid Weight'],
  ['70..5', 'Please enter valid Weight'],
])('whether somebody of %s kg is insured depends on the height alone', async (personWt, refusal) => {
  const { page, toasts } = await atSheet()
  page.form.personWt = personWt
  page.saveMemberDetails()
  expect(toasts).toEqual(refusal ? [expect.stringMatching(refusal)] : [])
  expect(page.membersInsured.map(({ Weight }) => Weight)).toEqual(refusal ? [] : ['125'])
})

test('the calendar tells at once who is too young, a typed date once it is saved', async () => {
  const { page, toasts, phone } = await atSheet()
  phone.pickedDate = new Date(1966, 11, 23)
  await page.DatePick()
  expect([page.form.memberAge, toasts.pop()]).toEqual(['', expect.stringMatching(/age is below 60 years/)])
  page.form.memberAge = '23-12-1966'
  page.onOtherDateChange()
  expect(toasts).toEqual([])
  page.saveMemberDetails()
  expect(toasts).toEqual([expect.stringMatching(/^A Health Insurance plan designed purely for senior/)])
  expect(page.membersInsured).toEqual([])
})

test('who buys needs a number that somebody has, who only gets the quote does not', async () => {
  const { page, toasts, app } = await sellUntil(sale, PlanSelectionPage)
  await until(() => page.cards.length, 'the premiums')
  page.selectSumInsured(page.cards[0])
  toasts.length = 0
  const contact = { name: 'Asha Rao', email: 'asha@example.in' }
  for (const mobile of ['5876543210', '9000000000']) {
    page.buyPopUpOpen()
    page.buyer.contact = { ...contact, mobile }
    await page.proceedMemberDetailsPage()
    expect(toasts.pop()).toBe('Please enter valid mobile number')
    page.buyPopUpOpen({ sharing: true })
    page.buyer.contact = { ...contact, mobile }
    await page.shareQuote()
  }
  expect(toasts).toEqual(['Please enter valid mobile no'])
  expect([page.buyer.sentTo?.mobile, app.nav.top]).toEqual(['9000000000', page])
})

test.each([
  ['0000000000', 'Please enter valid mobile number'],
  ['9000000000', 'Please enter valid mobile number'],
  ['5876543210', 'Enter valid mobile no'],
  ['000000000', 'Enter 10 digit mobile number'],
])('a payment link to %s: %s', async (mobile, refusal) => {
  const { page, toasts } = await atPayment(QbPaymentMethodPage)
  page.mobile = mobile
  await page.sendPaymentLink()
  expect(toasts).toEqual([refusal])
})

test('a spouse leaves with the marriage, and the policy is for one', async () => {
  const { page, app } = await sellUntil({ entry: 'QbBuyPage', members: elders }, PlanSelectionPage)
  expect(page.floater).toBe(true)
  await until(() => page.cards.length, 'the premiums')
  // In the words of the master data.
  expect([page.cards[0].sumInsuredTitle, page.membersInsured[0].insuredAmtText]).toEqual([
    '5 Lakhs',
    '5 Lakhs',
  ])
  app.nav.pop()
  const entry = app.nav.top as MemberEntryPage
  expect(entry).toBeInstanceOf(MemberEntryPage)
  entry.editMemberDetails(entry.membersShow[0])
  entry.form.marriedStatus = 'Divorced'
  entry.saveMemberDetails()
  expect(entry.membersInsured).toHaveLength(1)
  expect(entry.membersShow[1]).toMatchObject({ detailsSaved: false, age: '' })
  expect(entry.PolicyTypeSelected).toBe('QBI')
  await entry.getBuyResultClicked()
  const alone = await front(app, PlanSelectionPage)
  await until(() => alone.cardsOnShow.length, 'the premiums of one person')
  expect(alone.cardsOnShow[0].Request.PolicyType).toBe('QBI')
})

test('a whole family is still quoted by dates of birth, once its zone is known', async () => {
  const { app, toasts } = await startApp({ now: '2026-12-22' })
  await until(() => app.store.get('hor_premium_zone_1'), 'the zones')
  app.session.sale.members[0].pincode = '400001'
  await app.nav.push('QbGetQuickQuotePage')
  const page = await front(app, QbGetQuickQuotePage)
  page.selectFamilyInsuredSum('si002')
  for (const { title, born, answers } of family) {
    page.fillData(page.membersShow.find(card => card.title === title) ?? page.membersShow[0])
    Object.assign(page.form, { memberAge: born, enteredHeight: "5' 7", personWt: '70', ...answers })
    page.saveMemberDetails()
  }
  const [self] = page.membersShow
  const { age } = self
  self.age = '12-05-1969'
  page.selectFamilyInsuredSum('si003')
  await page.getBuyResultClicked()
  expect(toasts.at(-1)).toMatch(/offered \(on app\) for the insured Self age is 5 Lacs\./)
  self.age = age
  page.selectFamilyInsuredSum('si002')
  await page.getBuyResultClicked()
  const result = await front(app, HorOfflineBuyPageResultPage)
  expect(result.cards.map(({ option }) => option?.suminsured)).toEqual([500000, 1000000, 300000])
})
