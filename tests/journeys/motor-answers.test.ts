import { expect, test } from 'vitest'
import { carModels, vehicleData } from '../../backend/data/vehicles'
import { resume } from '../../src/agent/dashboard/resume'
import type { App } from '../../src/app/app'
import type { Page } from '../../src/app/page'
import { NO_ANSWER } from '../../src/core/answer'
import { setClock } from '../../src/core/clock'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { FourWheelerProvider } from '../../src/products/motor/four-wheeler/FourWheelerProvider'
import { PreviousPolicy } from '../../src/products/motor/PreviousPolicy'
import { twservice } from '../../src/products/motor/two-wheeler/twservice'
import { VehicleCovers } from '../../src/products/motor/VehicleCovers'
import { NO_LISTS, VehicleDetails } from '../../src/products/motor/VehicleDetails'
import { VehicleExtras } from '../../src/products/motor/VehicleExtras'
import { VehicleNumber } from '../../src/products/motor/VehicleNumber'
import type { VehicleProposer } from '../../src/products/motor/VehicleProposer'
import { VehicleQuote } from '../../src/products/motor/VehicleQuote'
import { continueLatest, family, goOn, sellUntil, takeStep } from '../selling'
import { signIn } from '../sign-in'
import { front, goBackTo, startApp, until } from '../start-app'
import { bikeSale, carSale } from '../vehicles'

const lapsed = { expired: '15-10-2026' }
const CAR_LOOKUP = 'FourWQuoteEnquiry.svc/VerifyRCDetailsValidRCNo_FourW'

test.each([
  ['a bike', bikeSale(lapsed), 'NCB', '2027-02-20', []],
  ['a bike from an older record', bikeSale(lapsed), 'NCB', '2027-01-05', ['PolicyExpMonths', 'ClientCode']],
  [
    'a car from an older record',
    carSale(lapsed),
    'NewNCB',
    '2027-01-05',
    ['PolicyExpMonths', 'CPAReq', 'CC'],
  ],
])(
  '%s whose policy has expired is continued as it was priced',
  async (_, sale, bonus, now, lacks: string[]) => {
    const earlier = await sellUntil(sale, VehicleExtras)
    const [proposal] = Object.values(earlier.backend.state.proposals)
    const { CC } = JSON.parse(proposal.text).Risk.Vehicle
    proposal.text = JSON.stringify(JSON.parse(proposal.text), (name, value) =>
      lacks.includes(name) ? undefined : value,
    )
    const started = await startApp({ now, earlier })
    await signIn(started.app)
    const { QuotationID, UID, pID } = proposal
    await resume(started.app, { QuotationID, UID, PID: pID }, () => expect.unreachable())
    await front(started.app, ProposerPage)
    const { form } = await goOn(started, sale, VehicleExtras)
    expect(form).toMatchObject({ polExpDate: '', engineNumber: '' })
    expect((await goOn(started, sale, ResultPage)).ending).toBe('paid')
    const saves = started.requests.filter(({ path }) => path.endsWith('/Proceed_Policy'))
    for (const { record } of saves) {
      expect(record.Risk.AdditionalBenefit).toMatchObject({ [bonus]: '25', CPAReq: 'Y' })
      expect(record.Risk.Vehicle.CC).toBe(CC)
    }
  },
)

test.each([bikeSale(), carSale()])(
  '$title: a quote is not continued as that of an insured vehicle once its policy has ended',
  async sale => {
    const earlier = await sellUntil(sale, ProposerPage)
    const started = await startApp({ now: '2027-01-11', earlier })
    await signIn(started.app)
    await continueLatest(started)
    await front(started.app, ProposerPage)
    expect(started.toasts.at(-1)).toContain('48 hours')
    const { planCardDetails } = await goOn(started, sale, PaymentPage)
    const premium = Number(planCardDetails.CalculatedServiceResp.PremWithServTax)
    await goOn(started, sale, ResultPage)
    expect(started.backend.state.policies).toMatchObject([{ start: '2027-01-13', premium }])
  },
)

test('a continued quote takes the last day that the former policy really has, though the one it was priced for is over', async () => {
  const earlier = await sellUntil(bikeSale(), ProposerPage)
  const started = await startApp({ now: '2027-01-12', earlier })
  await signIn(started.app)
  await continueLatest(started)
  await front(started.app, ProposerPage)
  await goOn(started, bikeSale({ expired: '20-01-2027' }), ResultPage)
  expect(started.backend.state.policies).toMatchObject([{ start: '2027-01-21' }])
})

test('whose former policy ends while its last day is on the page is told where to correct that', async () => {
  const started = await sellUntil(bikeSale(), VehicleExtras)
  setClock(() => new Date(2027, 0, 11))
  await takeStep(started, bikeSale())
  expect(started.toasts.at(-1)).toMatch(/has expired since .* previous policy/)
  goBackTo(started.app, PreviousPolicy)
  await takeStep(started, bikeSale({ expired: '10-01-2027' }))
  await front(started.app, VehicleCovers)
})

test('the day that a car invents for an expired policy is not offered as the real one', async () => {
  const started = await sellUntil(carSale(lapsed), VehicleExtras)
  const { app, page, requests, phone } = started
  const reported = () => requests.at(-1)?.record.Risk.PreviousInsDtls.RollOverList.PreviousPolExpDt
  expect([reported(), page.form.polExpDate]).toEqual(['01-10-2026', ''])
  await page.DatePick()
  expect(phone.pickedLimits?.earliest?.getFullYear()).toBe(2006)
  await takeStep(started, carSale(lapsed))
  expect(reported()).toBe('15-10-2026')
  const policy = goBackTo(app, PreviousPolicy)
  expect(policy.policy.polExpDate).toBe('15-10-2026')
  // The same answer once more leaves the covers as they were chosen, another one does not.
  await policy.onProceedClick()
  expect((await front(app, VehicleCovers)).form.retInvoice).toBe(true)
  app.nav.pop()
  policy.form.policyExpMonths = 'moreThan90'
  await policy.onProceedClick()
  expect((await front(app, VehicleCovers)).form.retInvoice).toBe(false)
})

test('a last day that contradicts the answer before it counts on the way back, and is priced', async () => {
  const sale = bikeSale({ expired: '15-06-2026' })
  const started = await sellUntil(sale, VehicleExtras)
  await takeStep(started, sale)
  expect(started.app.nav.top).toBe(started.page)
  const policy = goBackTo(started.app, PreviousPolicy)
  expect(policy.form.policyExpMonths).toBe('moreThan90')
  await policy.onProceedClick()
  expect((await goOn(started, sale, ResultPage)).ending).toBe('paid')
})

test('a last day to come is forgotten where the agent says how long ago the policy expired', async () => {
  const sale = bikeSale({ expired: '15-06-2027' })
  const started = await sellUntil(sale, VehicleExtras)
  await takeStep(started, sale)
  const policy = goBackTo(started.app, PreviousPolicy)
  expect(policy.policy.polExpDate).toBe('15-06-2027')
  policy.onPolicyExpire()
  expect(policy.policy.polExpDate).toBe('')
})

test('whom the registry tells apart keeps nothing of the last buyer, though the popup named the same', async () => {
  const sale = carSale()
  const checked = (name: string, gender: string, dob: string) => ({
    ...sale,
    registry: { name, gender, dob },
  })
  const started = await sellUntil(checked('Asha Rao', 'F', '12-05-1990'), ProposerPage)
  Object.assign(started.page.member, { pan: 'ABCDE1234F' })
  const proposerAfter = async (next: typeof sale) => {
    goBackTo(started.app, VehicleQuote)
    return (await goOn(started, next, ProposerPage)).member
  }
  expect(await proposerAfter(checked('Asha Rao', 'F', '12-05-1990'))).toMatchObject({ pan: 'ABCDE1234F' })
  expect(await proposerAfter(checked('Ravi Rao', 'M', '02-02-1985'))).toMatchObject({
    proposerName: 'Ravi Rao',
    Gender: 'M',
    pan: '',
  })
})

test.each([
  ['Ravi Iyer', false],
  ['ASHA RAO', true],
])("who buys another's car is not given that owner's address: %s, %s", async (name, isOwner) => {
  const sale = carSale()
  const started = await sellUntil(sale, VehicleQuote)
  await until(() => started.page.insuranceDetailsToSend, 'the premium')
  started.page.buyPopUpOpen()
  expect(started.page.buyer.contact.name).toBe('Asha Rao')
  const [{ address }] = [started.page.journey.owner]
  expect(address).toBeTruthy()
  const members = [{ ...family[0], name }]
  const { member } = await goOn(started, { ...sale, members }, ProposerPage)
  expect([member.proposerName, member.address, member.city]).toEqual([
    name,
    isOwner ? address : undefined,
    'Mumbai',
  ])
})

test('what was typed about the vehicle stays after a way back', async () => {
  const sale = bikeSale()
  const started = await sellUntil(sale, VehicleExtras)
  const typed = { engineNumber: 'ENG1', previousPolicyName: 'Arden General', polExpDate: '12-01-2027' }
  Object.assign(started.page.form, typed)
  started.page.onBackClick()
  expect((await goOn(started, sale, VehicleExtras)).form).toMatchObject(typed)
  // Half of it is no part of the proposal yet.
  expect(started.requests.at(-1)?.record.Risk.Vehicle.EngineNo).toBe('')
})

const enterNumber = (regNo: string) => (app: App) => {
  const number = goBackTo(app, VehicleNumber)
  number.regNo = regNo
  return regNo ? number.proceed() : number.skip()
}
const describeAnother = (app: App) => {
  const details = goBackTo(app, VehicleDetails)
  details.onmakeModelSelection('B104')
  return details.onProceedClick()
}

test.each([
  ['another number', 'MH01AS1234', enterNumber('MH01ZZ9999'), 'MH01ZZ9999', ''],
  ['no number', 'MH01AS1234', enterNumber(''), '', ''],
  ['a number after a bike without one', '', enterNumber('MH01ZZ9999'), 'MH01ZZ9999', ''],
  ['another model', 'MH01AS1234', describeAnother, '', ''],
  ['another model, and no number before', '', describeAnother, '', ''],
  ['the same number', 'MH01AS1234', enterNumber('MH01AS1234'), 'MH01AS1234', 'ENG12345'],
])('plate and engine belong to one bike: %s', async (_, first, begin, regNo, engineNumber) => {
  const sale = bikeSale()
  const enterFirst = (page: VehicleNumber) => {
    page.regNo = first
    return first ? page.proceed() : page.skip()
  }
  const steps = { ...sale.steps, TwRegistrationNumberPage: enterFirst }
  const { app, page } = await sellUntil({ ...sale, steps }, NomineePage)
  await begin(app)
  const { answers } = app.ofSale(twservice)
  expect(page.memberDetails[0].proposerName).toBe('Asha Rao')
  expect([answers.regNo, answers.hypothecationDetails.engineNumber]).toEqual([regNo, engineNumber])
})

test.each([
  ['bike', bikeSale(), ['', '']],
  ['car that a registry knows', carSale(), ['MH01AS1234', 'ENG12345']],
])('after a %s was saved, a corrected year leaves what is known of claims', async (_, sale, known) => {
  const started = await sellUntil(sale, PreviousPolicy)
  const { app, page, backend } = started
  page.form.isPolicyClaimMade = true
  page.policy.polExpDate = '10-01-2027'
  await page.onProceedClick()
  const { journey } = await goOn(started, sale, VehicleExtras)
  await goOn(started, sale, NomineePage)
  const details = goBackTo(app, VehicleDetails)
  details.form.manuFactYear = '2020'
  await details.onProceedClick()
  const { regNo, hypothecationDetails, claimBonusPageDetails } = journey.answers
  expect([regNo, hypothecationDetails.engineNumber]).toEqual(known)
  expect(claimBonusPageDetails.isPolicyClaimMade).toBe(true)
  // Another vehicle has another proposal.
  expect((await goOn(started, sale, ResultPage)).ending).toBe('paid')
  expect(Object.keys(backend.state.proposals)).toHaveLength(known[0] ? 1 : 2)
})

test('a registry that grants a look-up without telling of the car has not answered', async () => {
  const { page, faults, app } = await sellUntil(carSale(), VehicleNumber)
  const Data = { response_code: '101', response_msg: 'Success', result: null }
  faults.set(CAR_LOOKUP, { ReturnCode: '0', ReturnMsg: 'Success', Data })
  page.regNo = 'MH01AS1234'
  await page.proceed()
  expect([app.nav.top, page.serviceMessage]).toEqual([page, NO_ANSWER])
})

test('a plate that was typed later is looked up on the first page, and what no registry knows stays', async () => {
  const { app, faults, requests } = await sellUntil(carSale({ isPlatedLater: true }), NomineePage)
  const result = { rc_eng_no: 'REGISTERED1', rc_manu_month_yr: '07/2020' }
  faults.set(CAR_LOOKUP, { ReturnCode: '0', Data: { response_code: '101', result } })
  const number = goBackTo(app, VehicleNumber)
  await number.proceed()
  expect(requests.find(({ path }) => path === CAR_LOOKUP)?.record.reg_no).toBe('MH01AS1234')
  await (await front(app, VehicleDetails)).onProceedClick()
  expect(number.journey.answers).toMatchObject({
    regNo: 'MH01AS1234',
    bikeDetails: { manuFactYear: '2020', makeModelCode: 'C201' },
    hypothecationDetails: {
      engineNumber: 'REGISTERED1',
      chasisNumber: 'CHA12345',
      previousPolicyName: 'Arden General',
    },
  })
})

test.each([
  ['beside the engine', false],
  ['there on the next day', true],
])(
  'a plate that is corrected %s leaves nothing of the car that its registry had found',
  async (_, isLater) => {
    const sale = carSale({ regNo: 'MH01AS1235' })
    const started = await sellUntil(sale, VehicleExtras)
    const { app, toasts } = started
    if (isLater) {
      await started.page.onSubmit()
      await continueLatest(started)
      await front(app, ProposerPage)
    }
    const page = await goOn(started, sale, VehicleExtras)
    expect(page.form.engineNumber).toBe('ENGMH01AS1235')
    page.answers.regNo = 'MH01AS1234'
    page.checkRegNoRTO()
    expect(toasts.at(-1)).toMatch(/^Model, dates and price belong to the other number/)
    expect(Object.values(page.form).filter(Boolean)).toEqual([])
    expect(page.journey.isSame('MH01AS1234')).toBe(true)
    // It was a slip: the first page asks for the right one again.
    page.answers.regNo = 'MH01AS1235'
    page.checkRegNoRTO()
    expect(page.journey.isSame('MH01AS1235')).toBe(true)
  },
)

test('a plate that was deleted again on the last page reaches nobody', async () => {
  const { page, app, requests } = await sellUntil(
    carSale({ regNo: '', regDate: '20-12-2026' }),
    VehicleExtras,
  )
  for (const regNo of ['MH01AS1234', '']) {
    page.answers.regNo = regNo
    page.checkRegNoRTO()
  }
  await goBackTo(app, ProposerPage).onSaveAndEmail()
  const saved = requests.findLast(({ path }) => path.endsWith('/Proceed_Policy'))
  expect(saved?.record.Risk.Vehicle.RegistrationNo).toBe('')
})

test('a mended pincode changes nothing but where the vehicle is kept, and its owner with it', async () => {
  const propose = (page: VehicleProposer) => {
    page.member.address = '4 Lake Road'
    return page.proceedNomineeDetailsPage()
  }
  const { steps } = bikeSale()
  const sale = { ...bikeSale(), steps: { ...steps, TwBuyProposerDetailsPage: propose } }
  const started = await sellUntil(sale, VehicleExtras)
  const { app } = started
  Object.assign(goBackTo(app, PreviousPolicy).form, { isPolicyClaimMade: true, NoClaimBonusVal: '0' })
  const details = goBackTo(app, VehicleDetails)
  const before = JSON.stringify({ ...details.journey.answers, home: undefined })
  details.home.pincode = '682001'
  await details.changePinCode()
  await details.onProceedClick()
  expect(JSON.stringify({ ...details.journey.answers, home: undefined })).toBe(before)
  await (await front(app, PreviousPolicy)).onProceedClick()
  await (await front(app, VehicleCovers)).onProceedClick()
  expect((await goOn(started, sale, ProposerPage)).member).toMatchObject({ pincode: '682001', city: 'Kochi' })
})

test.each([false, true])(
  "a company's name that is corrected keeps its digits and dots; continued later: %s",
  async isLater => {
    const members = [{ ...family[0], name: 'LAKSHMI TRADERS 24 PVT. LTD.' }]
    const started = await sellUntil<Page>({ ...bikeSale(), members }, isLater ? VehicleExtras : ProposerPage)
    if (isLater) await continueLatest(started)
    const page = await front(started.app, ProposerPage)
    for (const typed of ['', 'Lakshmi Traders 24 Pvt. Ltd', "K.R. D'Souza"]) {
      page.member.proposerName = page.definition.typedName?.(typed)
      expect(page.member.proposerName).toBe(typed)
    }
  },
)

test('a model that is corrected begins the covers anew, and the page says so', async () => {
  const { app, toasts } = await sellUntil(carSale(), VehicleQuote)
  const chosen = { tpCheck: true, retInvoice: true }
  const proceedWith = async (model: string) => {
    const details = goBackTo(app, VehicleDetails)
    details.onmakeModelSelection(model)
    await details.onProceedClick()
    toasts.length = 0
    await (await front(app, PreviousPolicy)).onProceedClick()
    return front(app, VehicleCovers)
  }
  const same = await proceedWith('C201')
  expect([same.form, toasts]).toMatchObject([chosen, []])
  const other = await proceedWith('C203')
  expect(other.form).toMatchObject({ odCheck: true, tpCheck: false, retInvoice: false })
  expect(toasts).toEqual(['Please choose the covers again: they begin anew after your change.'])
})

test('a discount counts that was typed just before the slider was moved', async () => {
  const { page, requests } = await sellUntil(carSale(), VehicleQuote)
  await until(() => page.insuranceDetailsToSend, 'the premium')
  const asked = () => {
    const [{ record }] = requests.filter(({ path }) => /ENQ_Policy/.test(path)).slice(-1)
    const { Vehicle, AdditionalBenefit } = record.Risk
    return [Vehicle.IDV, AdditionalBenefit.Discount, page.position, page.discountAmount]
  }
  const { rangeArray } = page
  // The field tells of its change at once, or only once it is left.
  for (const [position, discount, isLeft] of [
    [4, '10', true],
    [1, '20', false],
  ] as const) {
    page.discountAmount = discount
    const left = isLeft && page.discountPremium()
    page.position = position
    await Promise.all([left, page.sliderUpdate()])
    expect(asked()).toEqual([rangeArray[position], discount, position, discount])
  }
})

test.each([
  ['bike', bikeSale()],
  ['car', carSale()],
])('a %s is continued with the contact and the nominee as they were corrected last', async (_, sale) => {
  const earlier = await sellUntil(sale, ConfirmationPage)
  const { app, requests, backend } = earlier
  const stages = () =>
    requests.flatMap(({ path, record }) => (path.endsWith('/Proceed_Policy') ? record.stage : []))
  expect(stages()).toEqual(['1', '2', '3'])
  const nominee = goBackTo(app, NomineePage)
  nominee.nomineeName = 'Mira Rao'
  await nominee.proceedNext()
  const review = await front(app, ProposalReview)
  review.onEditContactDetails()
  Object.assign(review.proposer, { proposerEmail: 'post@example.in', address: '7 Hill Street' })
  review.saveContactData()
  await review.proceedVerifyPage()
  expect(stages()).toEqual(['1', '2', '3', '3', '3'])
  const [{ QuotationID, UID, pID }] = Object.values(backend.state.proposals)
  const started = await startApp({ now: '2026-12-23', earlier })
  await signIn(started.app)
  await resume(started.app, { QuotationID, UID, PID: pID }, () => expect.unreachable())
  expect((await front(started.app, ProposerPage)).member).toMatchObject({
    proposerEmail: 'post@example.in',
    address: '7 Hill Street',
    nominee: 'Mira Rao',
  })
})

test('a woman who was quoted a car is one when it is continued, and no engine of another vehicle comes with it', async () => {
  const { app, backend } = await sellUntil(carSale(), ProposerPage)
  const [proposal] = Object.values(backend.state.proposals)
  const { QuotationID, UID, pID } = proposal
  // Earlier versions saved it like this.
  const { Client, Risk, ...record } = JSON.parse(proposal.text)
  Object.assign(Risk.Vehicle, { EngineNo: 'OTHERS1', ChassiNo: 'OTHERS2' })
  delete Risk.PreviousInsDtls.RollOverList.KnownExpDt
  proposal.text = JSON.stringify({ ...record, Client, Risk })
  await resume(app, { QuotationID, UID, PID: pID }, () => expect.unreachable())
  await until(() => app.session.sale.purchase.isResumed, 'the saved proposal')
  expect((await front(app, ProposerPage)).member.Gender).toBe('F')
  expect(app.ofSale(FourWheelerProvider).answers.hypothecationDetails).toMatchObject({
    engineNumber: '',
    chasisNumber: '',
  })
})

test('a discount stays after a way back, as far as the covers allow it', async () => {
  const started = await sellUntil(carSale(), VehicleQuote)
  const { app, page, toasts } = started
  await until(() => page.insuranceDetailsToSend, 'the premium')
  page.discountAmount = String(page.max_discount)
  await page.discountPremium()
  const given = page.discountAmount
  app.nav.pop()
  const covers = await front(app, VehicleCovers)
  const priceAgain = async () => {
    covers.onProceedClick()
    const next = await front(app, VehicleQuote)
    await until(() => next.insuranceDetailsToSend, 'the premium')
    return next
  }
  expect((await priceAgain()).discountAmount).toBe(given)
  app.nav.pop()
  covers.form.odCheck = false
  covers.onCoverChange()
  Object.assign(covers.form, { paOwnerCheck: true, cpaYear: '1' })
  const last = await priceAgain()
  await until(() => last.discountAmount === '0', 'the discount that is allowed')
  expect(toasts.at(-1)).toBe('Your max discount is 0')
})

test('consents reach the saves that are repeated after them', async () => {
  const sale = bikeSale()
  const started = await sellUntil(sale, ConfirmationPage)
  const { app, page, requests } = started
  Object.assign(page, { termsConditionSeven: true })
  goBackTo(app, VehicleExtras)
  expect(await goOn(started, sale, ConfirmationPage)).toMatchObject({ termsConditionSeven: true })
  expect(requests.filter(({ record }) => record.stage === '3').map(({ record }) => record.wFlag)).toEqual([
    'N',
    'Y',
  ])
})

test('a number that no registry knows leaves the car as it was', async () => {
  const { app, page } = await sellUntil(carSale(), VehicleQuote)
  const number = goBackTo(app, VehicleNumber)
  number.regNo = 'MH01AS0101'
  await number.proceed()
  expect([number.serviceMessage, number.regNo]).toEqual(['No record found', 'MH01AS0101'])
  expect(page.journey).toBe(number.journey)
  expect(number.journey.answers).toMatchObject({ regNo: 'MH01AS1234', coverdetails: { retInvoice: true } })
})

test('a car is insured of which the registry knows little', async () => {
  const sale = carSale()
  const started = await sellUntil(sale, VehicleNumber)
  const result = {
    similarities: null,
    rc_maker_model: null,
    rc_regn_dt: null,
    rc_insurance_upto: null,
    rc_manu_month_yr: 2021,
  }
  const Data = { response_code: 101, response_msg: 'Success', result }
  started.faults.set(CAR_LOOKUP, { ReturnCode: '0', Data })
  expect((await goOn(started, sale, ResultPage)).ending).toBe('paid')
})

test('a car is insured whose model has no body type, by an office that is written with a zero', async () => {
  const sale = carSale({ regNo: 'DL3CAB1234' })
  const started = await sellUntil(sale, VehicleNumber)
  const RTO_Master = [{ RTOCode: 'DL03', CityRTO: 'DELHI' }]
  started.app.store.setRecord('bikeMasterDetails', { ...vehicleData.bikeMasterDetails, RTO_Master })
  const GetMakeModel = JSON.stringify([{ ...carModels[0], BodyType: '' }])
  started.faults.set('RODazave.svc/GetMakeModel', { ReturnCode: '0', Data: { GetMakeModel } })
  const details = async (page: VehicleDetails) => {
    await page.changePinCode()
    page.onmakeModelSelection('C201')
    await page.onProceedClick()
  }
  const steps = { ...sale.steps, FourWheelerDetailsPage: details }
  expect((await goOn(started, { ...sale, steps }, ResultPage)).ending).toBe('paid')
  expect(started.backend.state.policies).toMatchObject([{ registrationNo: 'DL3CAB1234' }])
})

test('without the lists to choose from, the page says that they are missing', async () => {
  const started = await sellUntil(bikeSale(), VehicleNumber)
  started.app.store.setRecord('bikeMasterDetails', {})
  const page = await goOn(started, bikeSale(), VehicleDetails)
  await page.onProceedClick()
  expect([page.lacksLists, started.toasts.at(-1)]).toEqual([true, NO_LISTS])
})

test("a model's details are those of the tap, whatever another office sells", async () => {
  const started = await sellUntil(carSale(), VehicleDetails)
  const { page, faults } = started
  page.onmakeModelSelection('C203')
  faults.set('RODazave.svc/GetMakeModel', { ReturnCode: '0', Data: { GetMakeModel: '[]' } })
  page.home.pincode = '400001'
  await page.changePinCode()
  await page.onProceedClick()
  expect(page.journey.answers.bikeMasterDetails).toMatchObject({
    cc: '1498',
    fuelcode: 'D',
    MotRegiYear: '5',
  })
})

test.each([
  ['DL3CAB1234', 'DL3C'],
  // The number of this plate begins with the 2, which does not belong to the office.
  ['MH12345', 'MH01'],
])('the plate %s names the office %s', async (regNo, office) => {
  const { page } = await sellUntil(bikeSale({ regNo }), VehicleDetails)
  expect([page.form.cityRtoCode, page.cityRto.includes(office)]).toEqual([office, true])
})

test('a new bike without a plate is insured, but not with the plate of another office', async () => {
  const sale = bikeSale({ regNo: '', regDate: '01-11-2026' })
  const started = await sellUntil(sale, VehicleExtras)
  const { page, toasts, backend } = started
  const refused = async (regNo: string) => {
    page.answers.regNo = regNo
    await page.checkRegNoRTO()
    return [page.answers.regNo, toasts.at(-1)]
  }
  expect(await refused('DL3CAB1234')).toEqual([
    '',
    'Registration no. RTO does not match the RTO selected during quote',
  ])
  expect(await refused('MH01AB123')).toEqual(['', 'Please Enter Valid Registration Number'])
  await goOn(started, sale, ResultPage)
  expect(backend.state.policies).toMatchObject([{ title: 'Two-wheeler', registrationNo: '' }])
})

test('the length of an engine number counts where no registry knows the car', async () => {
  const { page, toasts } = await sellUntil(carSale({ regNo: '', regDate: '01-11-2026' }), VehicleExtras)
  Object.assign(page.form, { engineNumber: 'E123', chasisNumber: 'C1' })
  await page.onSubmit()
  expect(toasts.at(-1)).toBe('Please enter valid Engine no. of minimum 5 characters')
})
