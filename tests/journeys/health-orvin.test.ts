import { expect, test } from 'vitest'
import { listOf } from '../../src/core/answer'
import type { BeneficiaryRow, PlanCard } from '../../src/core/records'
import type { SumInsuredOption } from '../../src/core/sums'
import { HorBuyPage } from '../../src/products/health-orvin/HorBuyPage'
import { HorBuyPageResultPage } from '../../src/products/health-orvin/HorBuyPageResultPage'
import { HorBuyProposerDetailsPage } from '../../src/products/health-orvin/HorBuyProposerDetailsPage'
import { HorGetQuickQuotePincodePage } from '../../src/products/health-orvin/HorGetQuickQuotePincodePage'
import { HorNomineeDetailsPage } from '../../src/products/health-orvin/HorNomineeDetailsPage'
import { HorNonDirEnachPaymentSuccessPage } from '../../src/products/health-orvin/HorNonDirEnachPaymentSuccessPage'
import { HorOfflineBuyPage } from '../../src/products/health-orvin/HorOfflineBuyPage'
import { HorPaymentMethodPage } from '../../src/products/health-orvin/HorPaymentMethodPage'
import { NewhorDisclaimerPage } from '../../src/products/health-orvin/NewhorDisclaimerPage'
import { orvinPlans } from '../../src/products/health-orvin/plans'
import { enterPincode } from '../pincode'
import { atPayment } from '../ready-to-pay'
import { describeFamily, family, goOn, sellUntil } from '../selling'
import { front, goBackTo, startApp, until } from '../start-app'

const sale = {
  entry: 'HorGetQuickQuotePincodePage',
  steps: { HorGetQuickQuotePincodePage: enterPincode },
}
const premium = ({ CalculatedServiceResp }: PlanCard) => Number(CalculatedServiceResp.PremWithServTax)
const enquiries = ['QuoteEnquiry.svc/ENQ_Policy']

async function moveTo(page: HorBuyProposerDetailsPage, pincode: string) {
  page.memberDetails[0].pincode = pincode
  page.changePinCode()
  await until(() => page.lookup.status === 'known', 'the city')
}

test('who moves to another zone pays its premium, before the proposal is saved or e-mailed', async () => {
  const started = await sellUntil(sale, HorBuyProposerDetailsPage)
  const { app, page, questions, answers, requests } = started
  await describeFamily(page)
  const before = page.selectedCardArray
  await moveTo(page, '560001')
  requests.length = 0
  await page.onSaveAndEmail()
  await page.proceedNomineeDetailsPage()
  expect(questions.map(({ title }) => title)).toEqual(['The premium has changed', 'The premium has changed'])
  expect(requests.map(({ path }) => path)).toEqual([...enquiries, ...enquiries])
  expect(requests[0].record.Client.Address1).toMatchObject({ Pincode: '560001', City: 'Bengaluru' })

  answers.push(true)
  await page.proceedNomineeDetailsPage()
  const { selectedCardArray: card } = await front(app, HorNomineeDetailsPage)
  expect(premium(card)).toBeLessThan(premium(before))
  expect(card.showPrice).not.toBe(before.showPrice)
  expect(requests.at(-1)?.record).toMatchObject({
    stage: '2',
    Client: { Address1: { Pincode: '560001', City: 'Bengaluru' } },
  })
})

test('who was taken out after a quote does not stand there as quoted', async () => {
  const { app } = await sellUntil(sale, HorBuyPageResultPage)
  const page = goBackTo(app, HorBuyPage)
  page.clearMemberDetails(page.membersInsured[2])
  expect(page.membersShow.filter(card => page.isWaiting(card))).toEqual([])
})

test.each(['the proposer page', 'the premiums'])(
  'a customer who rather stays pays the premium on show, from %s on',
  async place => {
    const started = await sellUntil(sale, HorBuyProposerDetailsPage)
    const { page, questions, backend } = started
    await describeFamily(page)
    await moveTo(page, '560001')
    await page.proceedNomineeDetailsPage()
    expect(questions).toHaveLength(1)
    await moveTo(page, '400001')
    page.activeMemberIndex = 0
    if (place === 'the premiums') page.onBackClick()
    const { amount, QuotationID } = await goOn(started, sale, HorPaymentMethodPage)
    expect(backend.state.proposals[QuotationID].offer.premium).toBe(Number(amount))
    expect(questions).toHaveLength(1)
  },
)

test('where nobody can tell the premium of the new home, the proposal is e-mailed with the chosen one', async () => {
  const { page, faults, requests } = await sellUntil(sale, HorBuyProposerDetailsPage)
  await describeFamily(page)
  await moveTo(page, '560001')
  faults.set(enquiries[0], 'unreachable')
  const { UID } = page.selectedCardArray
  await page.onSaveAndEmail()
  expect([page.serviceMessage, page.thankyouPopup]).toEqual(['', false])
  expect(requests.at(-1)?.record.UID).toBe(UID)
  // The sale itself cannot go on without the new premium.
  await page.proceedNomineeDetailsPage()
  expect(page.serviceMessage).toBe('Something went wrong! Please try again.')
})

test('back among the premiums, all are those of the new place', async () => {
  const started = await sellUntil(sale, HorBuyProposerDetailsPage)
  const { app, page } = started
  await moveTo(page, '560001')
  page.onBackClick()
  const premiums = await front(app, HorBuyPageResultPage)
  await until(() => premiums.cardsOnShow.length === 3, 'the premiums')
  expect(premium(premiums.cardsOnShow[1])).toBeLessThan(premium(page.selectedCardArray))
  const next = await goOn(started, sale, HorBuyProposerDetailsPage)
  expect(next.memberDetails[0]).toMatchObject({ pincode: '560001', city: 'Bengaluru', state: 'Karnataka' })
})

test('where the back end cannot tell the zone, the pincode is asked for again', async () => {
  const { app, page, faults } = await sellUntil(sale, HorBuyPageResultPage)
  faults.set(enquiries[0], { ReturnCode: '810', ReturnMsg: 'Unknown pincode' })
  await page.loadDisplayMemberData()
  expect(page.serviceMessage).toBe('Unknown pincode')
  page.serviceResponseOkButton()
  await front(app, HorGetQuickQuotePincodePage)
})

test('a plan is for everybody, and only plans with all their sums are on offer', async () => {
  const { page, app } = await sellUntil(sale, HorBuyPage)
  await page.changePolicyType('KOI')
  for (const { title, born, answers } of family) {
    const card = page.membersShow.find(other => other.title === title) ?? page.membersShow[0]
    page.fillData(card)
    // The son has three lakhs, which only one plan offers.
    page.selectedAmount(title === 'Son' ? 'si001' : 'si002')
    Object.assign(page.form, { memberAge: born, enteredHeight: "5' 7", personWt: '70', ...answers })
    page.saveMemberDetails()
  }
  await page.getBuyResultClicked()
  const result = await front(app, HorBuyPageResultPage)
  expect(result.controls[0].choices).toEqual([{ code: 'GOLD', title: 'Gold' }])
  app.nav.pop()
  page.clearMemberDetails(page.membersInsured[2])
  await page.getBuyResultClicked()
  const couple = await front(app, HorBuyPageResultPage)
  expect(couple.controls[0]).toMatchObject({
    code: 'GOLD',
    choices: [{ code: 'GOLD' }, { code: 'PLATINUM' }],
  })
  await couple.controls[0].choose('PLATINUM')
  expect(couple.cardsOnShow[0].Request.BeneficiaryDetails.Member).toMatchObject([
    { CoverType: 'PLATINUM', SumInsured: '500000' },
    { CoverType: 'PLATINUM', SumInsured: '500000' },
  ])
  // The member page knows each sum by one plan only.
  expect(page.membersInsured.map(({ insuredCode }) => insuredCode)).toEqual(['si002', 'si002'])

  // Persons who are entered again, or join, have the plan that was chosen last.
  goBackTo(app, HorBuyPage)
  const [, spouse] = page.membersInsured
  page.editMemberDetails(spouse)
  page.saveMemberDetails()
  const son = page.membersShow.find(({ title }) => title === 'Son')
  page.fillData(son ?? spouse)
  page.selectedAmount('si002')
  Object.assign(page.form, { memberAge: family[2].born, enteredHeight: "4' 2", personWt: '30' })
  page.saveMemberDetails()
  await page.getBuyResultClicked()
  const three = await front(app, HorBuyPageResultPage)
  await until(() => three.cardsOnShow.length, 'the premiums')
  const rows = listOf<BeneficiaryRow>(three.cardsOnShow[0].Request.BeneficiaryDetails.Member)
  expect(rows.map(({ CoverType }) => CoverType)).toEqual(['PLATINUM', 'PLATINUM', 'PLATINUM'])
})

test.each([
  ['an agent', '20011001', [3, 5, 10, 15, 25, 50], [1, 3, 5]],
  ['a point-of-sale agent', '20011004', [3, 5], [1, 3]],
])('%s insures an adult for no child’s sum, also beside the premiums', async (_, user, adults, children) => {
  const { page, app } = await sellUntil({ ...sale, user }, HorBuyPage)
  const lakhs = (options: SumInsuredOption[]) => options.map(({ suminsured }) => suminsured / 1e5)
  await page.changePolicyType('KOI')
  expect(lakhs(page.choices('SELF'))).toEqual(adults)
  page.fillData(page.membersShow[0])
  page.selectedAmount('si002')
  const details = { memberAge: '12-05-1986', enteredHeight: "5' 7", personWt: '70' }
  Object.assign(page.form, { ...details, marriedStatus: 'Single' })
  page.saveMemberDetails()
  expect([lakhs(page.choices('FATH')), lakhs(page.choices('SON'))]).toEqual([[3, 5], children])
  await page.getBuyResultClicked()
  const premiums = await front(app, HorBuyPageResultPage)
  const { membersInsured: insured } = premiums
  expect(lakhs(premiums.offeredTo(insured[0], insured))).toEqual(adults)
})

test.each(['KOF', 'KOI'])(
  'where each plan has codes of its own, the members’ page knows the plan that was chosen later: %s',
  async type => {
    const started = await sellUntil(sale, HorBuyPage)
    const { app, page, answers } = started
    for (const { plancode, suminsured } of app.data?.PlanType_HOR ?? [])
      for (const row of suminsured) row.sicode = plancode + row.sicode
    await page.changePolicyType(type)
    const couple = { ...sale, members: family.slice(0, 2) }
    const gold = await goOn(started, { ...couple, sum: ['P001si002', 5e5] }, HorBuyPageResultPage)
    await until(() => gold.cardsOnShow.length, 'the premiums')
    await gold.controls[0].choose('PLATINUM')
    goBackTo(app, HorBuyPage)
    const sums = () => page.choices('SELF').map(({ sicode }) => sicode)
    expect(sums().slice(0, 3)).toEqual(['P001si001', 'P002si002', 'P002si003'])
    await page.getBuyResultClicked()
    const platinum = await front(app, HorBuyPageResultPage)
    expect(platinum.controls[0].code).toBe('PLATINUM')

    // The plan outlives those who were insured by it.
    goBackTo(app, HorBuyPage)
    page.clearMemberDetails(page.membersInsured[0])
    expect(sums()).toContain('P002si002')
    answers.push(true)
    const again = await goOn(started, { ...couple, sum: ['P002si002', 5e5] }, HorBuyPageResultPage)
    expect(again.controls[0].code).toBe('PLATINUM')
  },
)

test('a proposer begins as married, and whoever is single has to take the spouse out', async () => {
  const { app, page, toasts } = await sellUntil(sale, HorBuyPage)
  page.selectFamilyInsuredSum('si002')
  page.fillData(page.membersShow[0])
  expect(page.form.marriedStatus).toBe('Married')
  const details = { memberAge: '12-05-1986', enteredHeight: "5' 7", personWt: '70' }
  for (const card of page.membersShow.slice(0, 3)) {
    page.fillData(card)
    Object.assign(page.form, details, card.title === 'Son' && { memberAge: '01-02-2018' })
    page.saveMemberDetails()
  }
  page.editMemberDetails(page.membersShow[0])
  page.form.marriedStatus = 'Single'
  page.saveMemberDetails()
  await page.getBuyResultClicked()
  expect(toasts.at(-1)).toBe('As your marital status is single, you cannot fill spouse details.')
  expect(page.membersInsured).toHaveLength(3)
  page.clearMemberDetails(page.membersInsured[1])
  await page.getBuyResultClicked()
  expect((await front(app, HorBuyPageResultPage)).membersInsured).toHaveLength(2)
})

test('no quick quote is for the third plan either', async () => {
  const { app, toasts } = await startApp()
  await until(() => app.nav.topName === 'LoginPage')
  const suminsured = [{ sicode: 'si099', suminsured: 2e7 }]
  app.data?.PlanType_HOR.push({ plancode: 'P003', title: 'SIGNATURE', isquote: true, suminsured })
  app.nav.push('HorOfflineBuyPage')
  const page = await front(app, HorOfflineBuyPage)
  page.selectFamilyInsuredSum('si099')
  expect(page.familySlide).toBe('')
  expect(toasts.at(-1)).toMatch(/requires medical underwriting/)
})

test.each([
  ['95', true, 25],
  ['53', false, 0],
  ['52', false, undefined],
])(
  'who is 40 and weighs %s kg, smoking %s, goes out with a loading of %s',
  async (personWt, memberSmokes, loading) => {
    const { page, app, requests, toasts } = await sellUntil(sale, HorBuyPage)
    await page.changePolicyType('KOI')
    page.fillData(page.membersShow[0])
    page.selectedAmount('si002')
    Object.assign(page.form, {
      memberAge: '12-05-1986',
      enteredHeight: "5' 7",
      personWt,
      memberSmokes,
      marriedStatus: 'Single',
    })
    page.saveMemberDetails()
    if (loading === undefined) return expect(toasts.at(-1)).toMatch(/obese or underweight/)
    await page.getBuyResultClicked()
    await front(app, HorBuyPageResultPage)
    const enquiry = requests.findLast(({ path }) => path === enquiries[0])
    expect(enquiry?.record.Risk.BeneficiaryDetails).toMatchObject([{ MedicalLoading: loading }])
  },
)

test('with another bank the first premium is paid before the mandate', async () => {
  const monthly = { plans: orvinPlans, CoverType: 'GOLD', installment: 'MONTHLY' } as const
  const { app, page, phone, backend } = await atPayment(NewhorDisclaimerPage, monthly)
  Object.assign(page, { modeType: 'mandate', bankType: 'Non' })
  await page.goToPaymentPage()
  await phone.browser.press('Pay')
  expect((await front(app, HorNonDirEnachPaymentSuccessPage)).amount).toBe(page.amount)
  expect(backend.state.payments).toMatchObject([{ amount: Number(page.amount) }])
})

test('the earlier member page insures people up to 59, by whole centimetres, and so they are priced', async () => {
  const [self, spouse] = family
  const members = [
    { ...self, born: '12-05-1968' },
    { ...spouse, answers: { enteredHeight: "6' 0", personWt: '60' } },
  ]
  const entry = 'GetQuickQuotePinCodePage'
  const { page } = await sellUntil(
    { entry, members, steps: { [entry]: enterPincode } },
    HorBuyProposerDetailsPage,
  )
  expect(page.selectedCardArray.sumInsured).toBe('500000')
})
