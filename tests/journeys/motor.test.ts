import { expect, test } from 'vitest'
import { resume } from '../../src/agent/dashboard/resume'
import { NO_ANSWER } from '../../src/core/answer'
import type { PlanCard } from '../../src/core/records'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { VehicleCovers } from '../../src/products/motor/VehicleCovers'
import { VehicleDetails } from '../../src/products/motor/VehicleDetails'
import type { VehicleExtras } from '../../src/products/motor/VehicleExtras'
import { VehicleNumber } from '../../src/products/motor/VehicleNumber'
import { VehicleQuote } from '../../src/products/motor/VehicleQuote'
import { goOn, sellUntil } from '../selling'
import { front, goBackTo, type Started, until } from '../start-app'
import { bike, bikeSale, carSale } from '../vehicles'

const newOne = { regDate: '01-11-2026' }
const nominee = 'Owner-driver, nominee Arun Rao'
const ownDamage = { odCheck: true, tpCheck: false, paOwnerCheck: false, cpaYear: '' }
const thirdParty = { odCheck: false, tpCheck: true, zeroDpCheck: false, retInvoice: false }
const lapsed = { expired: '15-10-2026' }
/** The other insurer's policy runs until the 10th; after a lapse, cover begins in 48 hours. */
const begins = { running: '2027-01-11', lapsed: '2026-12-24', none: '2026-12-22' }

test.each([
  [
    'a used bike',
    begins.running,
    bikeSale(),
    ['Own damage and third party', 'Insured value ₹55,957', nominee],
  ],
  [
    'a new bike',
    begins.none,
    bikeSale(newOne),
    ['Own damage and third party', 'Insured value ₹94,763', nominee],
  ],
  [
    'a bike with own damage alone',
    begins.running,
    bikeSale({ covers: ownDamage }),
    ['Own damage', 'Insured value ₹55,957'],
  ],
  [
    'a bike with third party cover alone',
    begins.running,
    bikeSale({ covers: { ...thirdParty, cpaYear: '1' } }),
    ['Third party', nominee],
  ],
  [
    'a bike whose policy has expired',
    begins.lapsed,
    bikeSale(lapsed),
    ['Own damage and third party', 'Insured value ₹55,957', nominee],
  ],
  [
    'a used car',
    begins.running,
    carSale(),
    ['Own damage and third party', 'Insured value ₹3,06,287', nominee],
  ],
  [
    'a new car',
    begins.none,
    carSale({ ...newOne, isPlatedLater: true }),
    ['Own damage and third party', 'Insured value ₹5,18,700', nominee],
  ],
  [
    'a new car that the registry knows to be insured',
    begins.running,
    carSale(newOne),
    ['Own damage and third party', 'Insured value ₹5,18,700', nominee],
  ],
  [
    'a car whose policy has expired',
    begins.lapsed,
    carSale(lapsed),
    ['Own damage and third party', 'Insured value ₹3,06,287', nominee],
  ],
  [
    'a car with own damage alone',
    begins.running,
    carSale({ covers: ownDamage }),
    ['Own damage', 'Insured value ₹3,06,287'],
  ],
])('%s is insured as it was quoted', async (_, start, sale, facts) => {
  const started = await sellUntil(sale, PaymentPage)
  const { CalculatedServiceResp } = started.page.planCardDetails
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  const [policy] = started.backend.state.policies
  expect(policy).toMatchObject({
    title: sale.title,
    start,
    premium: Number(CalculatedServiceResp.PremWithServTax),
    registrationNo: 'MH01AS1234',
    holder: { name: 'Asha Rao', address: '4 Lake Road, Mumbai, Maharashtra, 400001' },
  })
  expect(policy.covers[0].facts).toEqual(facts)
})

const savesOf = ({ requests }: Started, stage: string) =>
  requests.filter(({ path, record }) => path.endsWith('/Proceed_Policy') && record.stage === stage)

test.each([
  ['a used car with riders', carSale()],
  ['a bike with own damage alone', bikeSale({ covers: ownDamage })],
  ['a new bike', bikeSale(newOne)],
])('%s that is resumed is saved again as it was', async (_, sale) => {
  const started = await sellUntil(sale, ConfirmationPage)
  const { app, backend } = started
  await started.page.mobileVerify()
  const [proposal] = Object.values(backend.state.proposals)
  const { QuotationID, UID, pID } = proposal
  proposal.text = proposal.text.replaceAll(QuotationID, 'Q-before').replaceAll(UID, 'U-before')
  await resume(app, { QuotationID, UID, PID: pID }, () => expect.unreachable())
  await front(app, ProposerPage)
  const asFound = (page: VehicleExtras) => page.onSubmit()
  const steps = { ...sale.steps, TwExtraDetailsPage: asFound, FourWheelerBuyExtraDetailsPage: asFound }
  const page = await goOn(started, { ...sale, steps }, ConfirmationPage)
  await page.mobileVerify()
  const [before, after] = savesOf(started, '6')
  expect(after.record).toEqual(before.record)
  // The second time, the nominee was known at this stage already.
  const [first, second] = savesOf(started, '3')
  expect(second.record.Risk.Vehicle).toEqual(first.record.Risk.Vehicle)
})

test.each([
  ['bike', bikeSale(), '01/10/1980', '01/10/1980'],
  ['car', carSale(), '', 'unknown@insurer.example'],
])('the first enquiry for a %s names nobody', async (_, sale, DOB, EmailAddr) => {
  const { page, requests } = await sellUntil(sale, VehicleQuote)
  await until(() => page.insuranceDetailsToSend, 'the premium')
  const [{ record }] = requests.filter(({ path }) => /ENQ_Policy/.test(path))
  const Address1 = { Pincode: '400001', MobileNo: '9999999999', EmailAddr }
  expect(record.Client).toMatchObject({ FirstName: '', DOB, Address1 })
})

test('a car is priced again with the date of birth that the registry told', async () => {
  const sale = { ...carSale(), registry: { dob: '12-05-1990' } }
  const { app, requests } = await sellUntil(sale, ProposerPage)
  const page = goBackTo(app, VehicleQuote)
  page.position = 4
  await page.sliderUpdate()
  const enquiry = requests.findLast(({ path }) => /ENQ_Policy/.test(path))
  expect(enquiry?.record.Client).toMatchObject({ FirstName: '', DOB: '12-05-1990' })
})

test('a refused new price leaves the old one standing whole', async () => {
  const sale = carSale({ position: 2 })
  const started = await sellUntil(sale, VehicleQuote)
  const { page, faults } = started
  await until(() => page.insuranceDetailsToSend, 'the premium')
  const premium = page.insuranceDetailsToSend
  const value = page.rangeArray[2]
  const path = 'FourWQuoteEnquiry.svc/ENQ_Policy_TCS'
  faults.set(path, { ReturnCode: '500', ReturnMsg: 'Not now.' })
  page.position = 4
  await page.sliderUpdate()
  page.discountAmount = '100'
  await page.discountPremium()
  expect([page.serviceMessage, page.position, page.discountAmount]).toEqual(['Not now.', 2, '0'])
  expect(page.insuranceDetailsToSend).toBe(premium)
  faults.delete(path)
  await goOn(started, sale, ProposerPage)
  const [{ record }] = savesOf(started, '1')
  expect(record.Risk.Vehicle.IDV).toBe(value)
  expect(record.Risk.AdditionalBenefit.Discount).toBe('0')
  expect(record.Client.Address1).toMatchObject({ MobileNo: '9876543210', EmailAddr: 'asha@example.in' })
})

test('where a new price got lost on its way, the one on show is sold', async () => {
  const { app, page, faults } = await sellUntil(bikeSale(), VehicleQuote)
  await until(() => page.insuranceDetailsToSend, 'the premium')
  const { saleLine } = page
  page.position = 4
  for (const fault of ['lost', { ReturnCode: '500', ReturnMsg: 'Not now.' }] as const) {
    faults.set('MotorQuoteEnquiry.svc/ENQ_Policy_V1', fault)
    await page.sliderUpdate()
    page.serviceResponseOkButton()
    await page.buyPopUpOpen()
    expect([page.buyer.open, page.serviceResponsePopup]).toEqual([false, false])
  }
  faults.clear()
  await page.buyPopUpOpen()
  expect([page.buyer.open, page.saleLine]).toEqual([true, saleLine])
  page.buyer.contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' }
  await page.proceedMemberDetailsPage()
  await front(app, ProposerPage)
})

test.each([
  ['around the chosen one', ['50,361.00', '53,159.00', '55,957.00', '58,755.00', '61,553.00'], 2],
  ['as they were, in words of their own', ['47963', '50628', '53292', '55957.0', '58621'], 3],
  ['without the chosen one', ['47000', '50000', '53000', '56000', '59000'], 3],
])('the insured value that was priced is the one saved: values %s', async (_, values, place) => {
  const started = await sellUntil(bikeSale(), VehicleQuote)
  const { page, faults } = started
  await until(() => page.insuranceDetailsToSend, 'the premium')
  expect(page.rangeArray[3]).toBe('55957')
  const { UID, QuotationID, ReferenceNo, Request } = page.insuranceDetailsToSend as PlanCard
  // The answer does not repeat the numbers of the quotation.
  const Data = {
    IDV_Details: {},
    IDV_Details_Prev: Object.fromEntries(values.map((value, i) => [`IDV_val${i + 1}`, value])),
    PurchaseResponse: {
      UID,
      RiskType: 'KTW',
      CPAYear: 1,
      Premium: { total_prem: '1,02,464.50' },
    },
  }
  faults.set('MotorQuoteEnquiry.svc/ENQ_Policy_V1', { ReturnCode: '0', Data })
  page.position = 3
  await page.sliderUpdate()
  expect([page.position, page.rangeArray[place]]).toEqual([place, '55957'])
  expect(page.insuranceDetailsToSend).toMatchObject({ ReferenceNo, Request })
  await page.buyPopUpOpen()
  page.buyer.contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' }
  await page.proceedMemberDetailsPage()
  expect(savesOf(started, '1')[0].record).toMatchObject({
    QuotationID,
    Risk: { Vehicle: { IDV: '55957' }, TotalPremium: '1,02,464.50' },
  })
})

test('third party cover alone is sold without an insured value', async () => {
  const covers = { odCheck: false, tpCheck: true, paOwnerCheck: false, cpaYear: '' }
  const started = await sellUntil(bikeSale({ covers }), VehicleCovers)
  const { app, faults } = started
  const offer = { UID: 'U1', Duration: '1 Year', RiskType: 'KTW', Premium: { total_prem: '714' } }
  const Data = { RefrenceNo: 'R1', QuotationID: 'Q1' }
  const answerWith = (PurchaseResponse: object[]) =>
    faults.set('MotorQuoteEnquiry.svc/ENQ_Policy_V1', {
      ReturnCode: '0',
      Data: { ...Data, PurchaseResponse },
    })
  answerWith([{ ...offer, Premium: null }])
  Object.assign(started.page.form, covers)
  started.page.onProceedClick()
  const page = await front(app, VehicleQuote)
  await until(() => page.serviceMessage, 'what went wrong')
  answerWith([offer])
  await page.getPremiumBrkp()
  expect(page.insuranceDetailsToSend?.CalculatedServiceResp.PremWithServTax).toBe('714')
  page.onBackClick()
  await app.nav.push('TwCoverDetailsPage')
  expect((await front(app, VehicleCovers)).form).toMatchObject(covers)
})

test.each([
  ['an insured value', { IDV_Details: null }],
  ['the number of its quotation', { QuotationID: null }],
  ['the number that the registry asks for', { RefrenceNo: '' }],
  ['a number of its own', { UID: undefined }],
  ['a term', { Duration: undefined }],
])('a premium without %s is not on sale, and can be asked for again', async (_, lacking) => {
  const { app, page: coversPage, faults } = await sellUntil(bikeSale(), VehicleCovers)
  const IDV_Details = { IDV_val1: '40000', IDV_val2: '45000', IDV_val3: '50000' }
  const numbers = { RefrenceNo: 'R1', QuotationID: 'Q1', UID: 'U1' }
  const { UID, Duration, ...Data } = { ...numbers, Duration: '1 Year', IDV_Details, ...lacking }
  const PurchaseResponse = [{ UID, Duration, RiskType: 'KTW', Premium: { total_prem: '714' } }]
  faults.set('MotorQuoteEnquiry.svc/ENQ_Policy_V1', { ReturnCode: '0', Data: { ...Data, PurchaseResponse } })
  Object.assign(coversPage.form, bike.covers)
  coversPage.onProceedClick()
  const page = await front(app, VehicleQuote)
  await until(() => page.serviceMessage || page.insuranceDetailsToSend, 'an answer')
  expect([page.serviceMessage, page.insuranceDetailsToSend]).toEqual([NO_ANSWER, undefined])
  faults.clear()
  await page.loadDisplayMemberData()
  expect(page.insuranceDetailsToSend).toBeDefined()
})

test('a discount above the limit: a bike keeps the last one, a car gets the highest', async () => {
  for (const [sale, expected] of [
    [bikeSale(), (): string => '10'],
    [carSale(), (page: VehicleQuote) => String(page.max_discount)],
  ] as const) {
    const { page, toasts } = await sellUntil(sale, VehicleQuote)
    await until(() => page.insuranceDetailsToSend, 'the premium')
    const full = Number(page.insuranceDetailsToSend?.CalculatedServiceResp.netPrem)
    page.discountAmount = '10'
    await page.discountPremium()
    page.discountAmount = '999999'
    await page.discountPremium()
    expect(toasts.at(-1)).toBe(`Your max discount is ${page.max_discount}`)
    expect(page.discountAmount).toBe(expected(page))
    const net = Number(page.insuranceDetailsToSend?.CalculatedServiceResp.netPrem)
    expect(full - net).toBe(Number(expected(page)))
    page.position = 0
    await page.sliderUpdate()
    expect(page.discountAmount).toBe(expected(page))
  }
})

test('nothing of a car that was looked up goes into the next one', async () => {
  const started = await sellUntil(carSale(), VehicleDetails)
  const { app, page } = started
  expect(page.form).toMatchObject({ regDate: '12-08-2021', makeModelCode: 'C201' })
  await until(() => page.home.city, 'the city')
  await page.onProceedClick()
  app.nav.pop()
  app.nav.pop()
  const number = await front(app, VehicleNumber)
  app.session.set('ckyc_number', 'of the first owner')
  await number.skip()
  const next = await front(app, VehicleDetails)
  expect([next.cityRto, next.makeModel, next.home.pincode, next.form.regDate]).toEqual(['', '', '', ''])
  expect(app.session.get('ckyc_number')).toBe('')
  const { answers, owner } = next.journey
  expect(JSON.stringify([answers, owner])).not.toMatch(/MH01AS1234|Bellis|Asha|Lake Road/)
})

test('an answer without car models leaves those that are known', async () => {
  const { page, faults } = await sellUntil(carSale(), VehicleDetails)
  const Data = { response_msg: 'Not for this office.' }
  faults.set('RODazave.svc/GetMakeModel', { ReturnCode: '400', ReturnMsg: 'Refused.', Data })
  await page.oncitySelection('MH01')
  expect(page.serviceMessage).toBe('Not for this office.')
  page.serviceResponseOkButton()
  faults.set('RODazave.svc/GetMakeModel', { ReturnCode: '0', Data: { GetMakeModel: 'null' } })
  await page.oncitySelection('MH01')
  page.makeModel = 'a'
  page.onmakeModelTextchange()
  expect([page.serviceResponsePopup, page.modelsFound.length > 0]).toEqual([true, true])
  // Without any models the page says so, and the next tap asks for them again.
  page.models = []
  await page.onProceedClick()
  expect(page.serviceResponsePopup).toBe(false)
  page.serviceResponseOkButton()
  faults.clear()
  await page.onProceedClick()
  expect(page.modelsFound).not.toEqual([])
})

test('a year of manufacture is not compared with half a registration date', async () => {
  const { page } = await sellUntil(carSale(), VehicleDetails)
  Object.assign(page.form, { regDate: '12-08-21', manuFactYear: '2021' })
  page.onChangeManYear()
  expect(page.form.manuFactYear).toBe('2021')
})

test('half a date is told before half a pincode', async () => {
  const { page, toasts } = await sellUntil(carSale(), VehicleDetails)
  page.form.regDate = '12-08'
  page.home.pincode = '4000'
  await page.onProceedClick()
  expect(toasts.at(-1)).toBe('Please enter valid Registration Date.')
})

test('a pincode that nobody answers for is told, and tried again by Proceed', async () => {
  const sale = bikeSale()
  const { app, page, faults, toasts } = await sellUntil(sale, VehicleDetails)
  faults.set('RODazave.svc/GetPinDetails', 'unreachable')
  page.home.pincode = '400001'
  for (const attempt of [() => page.changePinCode(), () => page.onProceedClick()]) {
    await attempt()
    expect(page.serviceResponsePopup).toBe(false)
    page.serviceResponseOkButton()
    expect([app.nav.top, page.home.pincode]).toEqual([page, '400001'])
  }
  faults.clear()
  await page.onProceedClick()
  expect(page.home.city).toBe('Mumbai')
  faults.set('RODazave.svc/GetPinDetails', { ReturnCode: '801', ReturnMsg: 'Not known.' })
  page.home.pincode = '400009'
  await page.changePinCode()
  expect([page.serviceMessage, page.home]).toEqual(['Not known.', { pincode: '400009', city: '', state: '' }])
  page.home.pincode = '0'
  await page.changePinCode()
  expect([toasts.at(-1), page.home.pincode]).toEqual(["Pincode doesn't start from zero", ''])
})
