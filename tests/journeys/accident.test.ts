import { expect, test } from 'vitest'
import { DashboardListingPage } from '../../src/agent/dashboard/DashboardListingPage'
import { LoginPage } from '../../src/agent/LoginPage'
import { NO_ANSWER } from '../../src/core/answer'
import type { AppData } from '../../src/core/master-data'
import type { BeneficiaryRow } from '../../src/core/records'
import type { Cover, CoverCode, PricedCover } from '../../src/kits/covers/covers'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { AccidentMembers } from '../../src/products/accident-orvin/AccidentMembers'
import { AccidentNominees } from '../../src/products/accident-orvin/AccidentNominees'
import { CoverChoice } from '../../src/products/accident-orvin/CoverChoice'
import { BuyPremiumlistviewPage } from '../../src/products/accident-orvin/online/BuyPremiumlistviewPage'
import { BuypremiumcalciPage } from '../../src/products/accident-orvin/online/BuypremiumcalciPage'
import { PremiumcalciPage } from '../../src/products/accident-orvin/quick-quote/PremiumcalciPage'
import { PremiumlistviewPage } from '../../src/products/accident-orvin/quick-quote/PremiumlistviewPage'
import { QuickqoutePage } from '../../src/products/accident-orvin/quick-quote/QuickqoutePage'
import { PaPremiumResultViewPage } from '../../src/products/accident-orvin/templates/PaPremiumResultViewPage'
import { accidentSale, enter, passTabs, templateSale } from '../accident'
import { tapUntil } from '../differences'
import { buy, continueLatest, describeFamily, goOn, type Sale, sellUntil, takeStep } from '../selling'
import { signIn } from '../sign-in'
import { front, goBackTo, type PageClass, type Started, startApp, until } from '../start-app'

const now = '2026-12-22'

/** Somebody who asks for a quick quote, with the covers of these persons in front. */
async function quickQuote(titles: string[]) {
  const started = await startApp({ now })
  await front(started.app, LoginPage)
  await started.app.nav.push('QuickqoutePage')
  const page = await front(started.app, QuickqoutePage)
  await enter(page, titles)
  if (page.familyNotice) page.openCovers()
  return { ...started, page: await front(started.app, PremiumcalciPage) }
}

test.each([
  [['Self'], { FULL: [3009, 5717, 8124] }],
  [['Self', 'Spouse', 'Child1'], { FULL: [7806, 14831, 21075], Monthly: [683, 683] }],
])('%j cost the same on the phone and at the back end', async (titles, some) => {
  const { app, page } = await quickQuote(titles)
  const beside = [page.premium]
  await passTabs(page)
  const list = await front(app, PremiumlistviewPage)
  const onThePhone = Object.fromEntries(
    (['OT', 'M', 'Q', 'HY'] as const).map(way => {
      list.pet = way
      return [way, list.premiums.map(({ pay }) => pay)]
    }),
  )
  const sale = accidentSale({ titles })
  const { page: covers, ...online } = await sellUntil(sale, BuypremiumcalciPage)
  beside.push(covers.premium)
  const premiums = await goOn(online, sale, BuyPremiumlistviewPage)
  expect(beside).toEqual([onThePhone.OT[0], onThePhone.OT[0]])
  const priced = Object.fromEntries(
    (['FULL', 'Monthly', 'Quarterly', 'HalfYearly'] as const).map(way => {
      premiums.showTab(way)
      return [
        way,
        premiums.cards.map(({ CalculatedServiceResp }) => Number(CalculatedServiceResp.PremWithServTax)),
      ]
    }),
  )
  expect(Object.values(onThePhone)).toEqual(Object.values(priced))
  expect(priced).toMatchObject(some)
})

test('nobody is quoted for less than the least, nor Self for more disability than death', async () => {
  const { page, toasts, app } = await quickQuote(['Self', 'Child2'])
  toasts.length = 0
  const [death, partial] = page.person.covers
  for (const typed of [4, 40, 400, 4000, 40000]) page.getCurrVal(death, typed)
  expect(partial.amount).toBe(3000000)
  page.settle(death)
  expect([death.premium, partial.amount, partial.premium]).toEqual([16, 40000, 10])
  page.nextPageClick()
  expect([toasts, page.place]).toEqual([['You can not select Accidental death below Rs 50000'], 0])
  for (const cover of page.person.covers) if (cover.taken) page.getCurrVal(cover, 500000)
  page.nextPageClick()
  const sports = page.person.covers.find(({ code }) => code === 'AS')
  if (sports) page.take(sports, true)
  await page.nextPageClick()
  expect((await front(app, PremiumlistviewPage)).params.totalPremium).toBe(200 + 125 + 50 + 250 + 2250)
})

test('on the phone each loan is protected by itself, and stays so after a way back', async () => {
  const { app, page } = await quickQuote(['Self', 'Spouse'])
  const loans = (covers: typeof page) =>
    covers.people.map(({ covers }) => covers.find(({ code }) => code === 'LP'))
  for (const loan of loans(page)) if (loan) page.take(loan, true)
  const [own] = loans(page)
  if (own) page.take(own, false)
  page.onBackClick()
  ;(await front(app, QuickqoutePage)).openCovers()
  const again = loans(await front(app, PremiumcalciPage))
  expect(again).toMatchObject([{ taken: false }, { taken: true, amount: 10000, premium: 240 }])
})

test('the proposer comes first, and decides who else can be insured', async () => {
  const { app, toasts } = await startApp({ now })
  await signIn(app)
  await app.nav.push('PremiumBuyPage')
  const page = await front(app, AccidentMembers)
  const told = async (action: () => unknown) => {
    toasts.length = 0
    await action()
    return toasts[0]
  }
  const card = (title: string) => page.membersShow.find(card => card.title === title) as never
  const save = (form: object) => {
    Object.assign(page.form, form)
    return page.saveMemberDetails()
  }
  expect(await told(() => page.proceed())).toBe("Please insure atleast 'self' to proceed.")
  expect(await told(() => page.fillData(card('Spouse')))).toBe('Please fill in self details to move ahead')
  page.fillData(card('Self'))
  page.form.age = '23-12-2008'
  expect(await told(() => page.onOtherDateChange())).toMatch(/^Parent's age must not be less than 18/)
  const occupation = (code: string) => told(() => page.onOccupationSelection(code))
  expect(await occupation('MINE')).toMatch(/^We apologize/)
  expect(await occupation('STDN')).toBe('Invalid occupation for Self.')
  const forms = [
    {},
    { age: '12-05-1990' },
    { occupationCode: 'SVCM' },
    { maritalStatus: 'Single' },
    { annualIncome: '29999' },
  ]
  const refusals = []
  for (const form of forms) refusals.push(await told(() => save(form)))
  expect(refusals).toEqual([
    "Please select member's age.",
    'Please select occupation.',
    'Please select marital status.',
    'Please enter annual income.',
    'You can not enter amount below 30000',
  ])
  save({ annualIncome: '30000' })
  expect(await told(() => page.fillData(card('Spouse')))).toMatch(/^As your marital status is Single, you/)
  expect(await told(() => page.fillData(card('Child2')))).toBe('Please fill in Child1 details to move ahead')
  page.fillData(card('Self'))
  save({ maritalStatus: 'Married' })
  for (const title of ['Spouse', 'Child1', 'Child2']) {
    page.fillData(card(title))
    save({ age: title === 'Spouse' ? '03-08-1992' : '01-02-2015', occupationCode: 'RETR' })
  }
  expect(await told(() => page.clearMemberDetails(card('Child1')))).toBe(
    'Please delete Child2 details to move ahead',
  )
  page.fillData(card('Self'))
  save({ maritalStatus: 'Divorced' })
  expect(page.membersShow.map(({ detailsSaved }) => detailsSaved)).toEqual([true, false, true, true])
})

test('covers are priced anew after a change, as far as the back end insures them', async () => {
  const { app, toasts, page, requests } = await sellUntil(accidentSale({ titles: ['Self'] }), CoverChoice)
  const [death, partial] = page.person.covers
  page.take(partial, false)
  page.getCurrVal(death, 40000)
  expect(page.action).toBe('Recalculate')
  await page.nextPageClick()
  expect([toasts.at(-1), page.action]).toEqual([
    'Accidental death of SELF can be insured from ₹50,000 on.',
    'Recalculate',
  ])
  page.getCurrVal(death, 1000000)
  await page.nextPageClick()
  expect([page.action, page.premium]).toEqual(['Show premiums', (400 + 300 + 300) * 1.18])
  requests.length = 0
  await page.nextPageClick()
  const premiums = await front(app, BuyPremiumlistviewPage)
  expect(requests.map(({ path }) => path)).toEqual([
    'QuotePurchase.svc/ENQ_Policy',
    'QuotePurchase.svc/GetPremiumBreakup_PA',
  ])
  expect(premiums.insured[0].covers.map(({ code }) => code)).toEqual(['AD', 'PT', 'TT'])
})

test('nobody is insured without accidental death, and medical expenses without any amount', async () => {
  const sale = accidentSale({ titles: ['Self', 'Child1'] })
  const started = await sellUntil(sale, BuypremiumcalciPage)
  const { app, page, toasts, backend } = started
  const [{ covers }, child] = page.people
  const medical = covers.find(({ code }) => code === 'AM') as Cover
  page.take(medical, true)
  page.getCurrVal(child.covers[0], 0)
  await page.nextPageClick()
  expect([toasts.at(-1), page.place]).toEqual(['You can not select Accidental death below Rs 50000', 1])
  page.getCurrVal(child.covers[0], 500000)
  await page.nextPageClick()
  await page.nextPageClick()
  const premiums = await front(app, BuyPremiumlistviewPage)
  expect(premiums.insured[0].covers.at(-1)).toMatchObject({ code: 'AM', premium: 90 })
  const review = await goOn(started, sale, ProposalReview)
  expect(review.insuredFacts(review.proposer)).toMatchObject({ 'Accidental medical expenses': 'Opted' })
  await goOn(started, sale, ResultPage)
  expect(backend.state.policies[0].covers.map(({ facts }) => facts.at(-1))).toEqual([
    'Accidental medical expenses Opted',
    'Permanent total disability ₹30,00,000',
  ])
})

test('an answer that failed prices nothing, whatever figures it repeats', async () => {
  const { page, faults, toasts } = await sellUntil(accidentSale({ titles: ['Self'] }), BuypremiumcalciPage)
  const Data = JSON.parse(JSON.stringify(page.params.ENQ_PolicyResponse))
  Object.assign(Data.PurchaseResponse[0].Result_pa.Root, { Status: 'Fail', ValidationError: 'Too risky.' })
  faults.set('QuotePurchase.svc/ENQ_Policy', { ReturnCode: '0', Data })
  page.getCurrVal(page.person.covers[0], 1000000)
  await page.nextPageClick()
  expect([toasts.at(-1), page.action]).toEqual(['Too risky.', 'Recalculate'])
  // An answer without the number of its quotation prices nothing, either.
  faults.set('QuotePurchase.svc/ENQ_Policy', {
    ReturnCode: '0',
    Data: { ...page.params.ENQ_PolicyResponse, RefrenceNo: null },
  })
  await page.nextPageClick()
  expect([page.serviceMessage, page.action]).toEqual([NO_ANSWER, 'Recalculate'])
})

test.each<[string, CoverCode, (page: BuypremiumcalciPage, cover: Cover) => void, [boolean, number]]>([
  ['one step from nothing', 'HC', (page, cover) => page.step(cover, -1), [false, 0]],
  ['emptied', 'BB', (page, cover) => page.getCurrVal(cover, 0), [false, 0]],
  ['without an amount', 'AM', () => {}, [true, 0]],
  ['emptied, but never left out', 'AD', (page, cover) => page.getCurrVal(cover, 0), [true, 0]],
])('a cover that is %s (%s) tells whether it is taken', async (_, code, change, expected) => {
  const { page } = await sellUntil(accidentSale({ titles: ['Self'] }), BuypremiumcalciPage)
  const cover = page.person.covers.find(cover => cover.code === code) as Cover
  page.take(cover, true)
  change(page, cover)
  page.settle(cover)
  expect([cover.taken, cover.amount]).toEqual(expected)
  await page.nextPageClick()
  const priced = page.person.covers.find(cover => cover.code === code)
  expect(priced?.taken).toBe(expected[0])
})

test('children have no cover for income, loans or children of their own, whatever is answered', async () => {
  const { app, page } = await sellUntil(accidentSale({ titles: ['Self', 'Child1'] }), BuypremiumcalciPage)
  const answerMore = (rows: PricedCover[] = []) => {
    for (const CoverCode of ['TT', 'LP', 'CS']) {
      rows.push({ ...rows[0], Relationship: 'SON', CoverCode, SumInsured: '10000' })
    }
  }
  answerMore(
    page.params.ENQ_PolicyResponse.PurchaseResponse[0].Result_pa.Root.Policy?.NewDataSet.PremiumDeatils,
  )
  page.load()
  page.clickTab(1)
  expect(page.person.covers.filter(({ code }) => ['TT', 'LP', 'CS'].includes(code))).toEqual([])
  await page.nextPageClick()
  const premiums = await front(app, BuyPremiumlistviewPage)
  answerMore(premiums.params.PremiumBreakup)
  expect(premiums.insured[1].covers.map(({ code }) => code)).toEqual(['AD', 'PP', 'PT'])
})

test('covers stay as they were chosen after a way back, as far as they can still be had', async () => {
  const { app, page, toasts } = await sellUntil(
    accidentSale({ titles: ['Self', 'Spouse'] }),
    BuypremiumcalciPage,
  )
  page.getCurrVal(page.person.covers[0], 500000)
  page.take(page.person.covers[1], false)
  page.onBackClick()
  const members = await front(app, AccidentMembers)
  const again = async () => {
    await members.proceed()
    const covers = await front(app, BuypremiumcalciPage)
    await until(() => covers.hideRecalculate, 'the premiums')
    const shown = covers.person.covers
      .slice(0, 4)
      .map(({ taken, amount, premium }) => taken && [amount, premium])
    covers.onBackClick()
    return shown
  }
  const usual = [3000000, 300]
  expect(await again()).toEqual([[500000, 200], false, usual, [600000, 300]])
  const less = 'Some covers are lower now: they go by occupation and income.'
  expect(toasts).not.toContain(less)
  members.fillData(members.membersShow[0])
  members.form.annualIncome = '60000'
  members.saveMemberDetails()
  expect(await again()).toEqual([[500000, 200], false, [720000, 72], [120000, 60]])
  expect(toasts).toContain(less)
})

test('what was corrected on the proposer page holds until it is entered anew', async () => {
  const sale = accidentSale({ titles: ['Self', 'Child1'] })
  const started = await sellUntil(sale, ProposerPage)
  const { app } = started
  started.page.onBackClick()
  const premiums = await front(app, BuyPremiumlistviewPage)
  await buy(
    premiums,
    { ...sale, contact: { email: 'asha@example.in', mobile: '9876543210' } } as never,
    started,
  )
  const proposer = await front(app, ProposerPage)
  Object.assign(proposer.memberDetails[1], { proposerName: 'Kiran Rao', age: '01-02-2017' })
  proposer.onBackClick()
  await until(() => premiums.cards.length, 'new premiums')
  premiums.closeModalPop()
  const covers = await front(app, BuypremiumcalciPage)
  expect(covers.people[1].member).toMatchObject({ age: '01-02-2017' })
  covers.onBackClick()
  const { membersShow } = await front(app, AccidentMembers)
  expect(membersShow[2].age).toBe('01-02-2017')
  const again = await goOn(started, sale, ProposerPage)
  expect(again.memberDetails[1]).toMatchObject({ proposerName: 'Kiran Rao', age: '01-02-2018' })
})

test('a child who is saved again keeps the occupation that only the proposer’s page knows', async () => {
  const { app, page } = await sellUntil(accidentSale(), ProposerPage)
  const child = page.memberDetails.find(({ title }) => title === 'Child1')
  Object.assign(child ?? {}, { occupationCode: 'PRFS', occupation: 'Professional' })
  const members = goBackTo(app, AccidentMembers)
  members.fillData(members.membersShow[2])
  members.saveMemberDetails()
  expect(members.membersShow[2]).toMatchObject({ title: 'Child1', occupationCode: 'PRFS' })
})

test('of a child the name is asked first, then the date of birth, then what it does', async () => {
  const sale = accidentSale({ titles: ['Self', 'Child1'] })
  const { page, toasts } = await sellUntil(sale, ProposerPage)
  await describeFamily(page, sale.members)
  const told = []
  for (const entry of [
    { proposerName: '', age: '31-02-2018', occupationCode: '' },
    { proposerName: 'Kiran Rao' },
    { age: '01-02-2018' },
    { occupationCode: 'SVCM' },
  ]) {
    Object.assign(page.member, entry)
    await page.proceedNomineeDetailsPage()
    told.push(toasts.at(-1))
  }
  expect(told).toEqual([
    'Enter Child1 Name',
    'Please enter valid Date of Birth.',
    'Select Child1 occupation',
    'Only dependent children are covered',
  ])
})

test('the price is asked again for the genders that were corrected', async () => {
  const sale = accidentSale({ titles: ['Self', 'Spouse'] })
  const { app, page, requests } = await sellUntil(sale, ProposerPage)
  page.member.Gender = 'M'
  await describeFamily(page, sale.members)
  await page.proceedNomineeDetailsPage()
  const premiums = goBackTo(app, BuyPremiumlistviewPage)
  await until(() => premiums.cards.length, 'the premiums')
  const asked = requests.filter(({ path }) => path === 'QuotePurchase.svc/ENQ_Policy').slice(-2)
  const genders = asked.map(({ record }) =>
    record.Risk.BeneficiaryDetails.map(({ InsuredGender }: BeneficiaryRow) => InsuredGender),
  )
  expect(genders).toEqual([
    ['M', 'F'],
    ['M', 'F'],
  ])
})

const inKerala = async (page: ProposerPage, _: unknown, { answers }: Started) => {
  Object.assign(page.memberDetails[0], { address: '4 Lake Road', pincode: '682001', abhaAgree: 'N' })
  await page.changePinCode()
  page.memberDetails.forEach((member, i) => {
    Object.assign(member, { proposerName: ['Asha Rao', 'Arun Rao', 'Kiran Rao'][i], abhaAgree: 'N' })
    if (i > 1) member.occupationCode = 'STDN'
  })
  page.activeMemberIndex = page.memberDetails.length - 1
  answers.push(true)
  await page.proceedNomineeDetailsPage()
}

/** Three persons who pay by the month. */
const keralaSale = (): Sale => {
  const sale = accidentSale({ titles: ['Self', 'Spouse', 'Child1'], tab: 'Monthly', place: 0 })
  return { ...sale, steps: { ...sale.steps, PaBuyProposerDetailsPage: inKerala } }
}

test.each<[string, PageClass | undefined]>([
  ['in one sitting', undefined],
  ['taken up after the first save', ProposerPage],
  ['taken up before the payment', PaymentPage],
])('a family in Kerala, %s, pays its first instalment with the cess', async (_, left) => {
  const sale = keralaSale()
  let started: Started = await sellUntil(sale, left ?? ProposalReview)
  if (left) {
    started = await startApp({ now: '2026-12-23', earlier: started })
    await signIn(started.app)
    started.app.nav.push('DashboardListingPage', { Type: 2 })
    const list = await front(started.app, DashboardListingPage)
    await until(() => list.list?.ended, 'the list')
    await list.callHalfFilledDetails(list.list?.found[0] as never)
    await front(started.app, ProposerPage)
  }
  const review = await goOn(started, sale, ProposalReview)
  expect(review.KeralaCESSPopUP).toBe(false)
  expect(review.cess).toEqual({ previousAmount: 683, keralaCESSAmount: 6, revisedAmount: 689 })
  await goOn(started, sale, ResultPage)
  expect(started.backend.state.policies).toMatchObject([{ premium: 689, Installment: 'MONTHLY' }])
})

test('a customer who moves away from Kerala pays no cess', async () => {
  const { app, page, answers } = await sellUntil(keralaSale(), AccidentNominees)
  page.onBackClick()
  const proposer = await front(app, ProposerPage)
  Object.assign(proposer.memberDetails[0], { pincode: '400001' })
  await proposer.changePinCode()
  answers.push(true)
  await proposer.proceedNomineeDetailsPage()
  const { selectedCardArray } = await front(app, AccidentNominees)
  expect([selectedCardArray.CalculatedServiceResp.PremWithServTax, app.session.get('KeralaCESS')]).toEqual([
    '683',
    'false',
  ])
})

test('the premium for a year tells of a cess, whatever term was chosen', async () => {
  const sale = accidentSale({ titles: ['Self'] })
  const started = await sellUntil(sale, BuypremiumcalciPage)
  const { app, page, faults, answers } = started
  const Data = JSON.parse(JSON.stringify(page.params.ENQ_PolicyResponse))
  const { EMIDetails } = Data.PurchaseResponse[0].Result_pa.Root.Policy.NewDataSet
  EMIDetails[0].KeralaCess = '30.00'
  // The place of a row tells its term too.
  for (const term of EMIDetails) delete term.Duration
  await goOn(started, sale, ProposerPage)
  faults.set('QuotePurchase.svc/ENQ_Policy', { ReturnCode: '0', Data })
  answers.push(true)
  await takeStep(started, sale)
  expect(app.session.get('KeralaCESS')).toBe('true')
})

test('another price is agreed to, whatever has changed it', async () => {
  const sale = accidentSale({ titles: ['Self'] })
  const started = await sellUntil(sale, ProposerPage)
  const { app, answers, questions, backend } = started
  // An employee goes on with the agent's proposal.
  app.session.set('IsCMEmployee', 'Y')
  answers.push(true)
  await goOn(started, sale, ResultPage)
  expect(questions[0].message).toMatch(/₹5,431 now, no longer ₹5,717/)
  expect(backend.state.policies).toMatchObject([{ premium: 5431 }])
})

test('everybody has a nominee of their own, who stays after a way back', async () => {
  const { app, page, toasts } = await sellUntil(
    accidentSale({ titles: ['Self', 'Child1'] }),
    AccidentNominees,
  )
  expect(page.forms.map(({ nomineeName, nomineeRelation }) => [nomineeName, nomineeRelation])).toEqual([
    ['', ''],
    ['Asha Rao', ''],
  ])
  expect(page.relationsOf(page.member).map(({ title }) => title)).toEqual([
    'Mother',
    'Father',
    'Spouse',
    'Child1',
  ])
  page.form.nomineeRelation = 'Child1'
  await page.setNomineeRelation()
  expect([page.form.nomineeName, page.hideApt, toasts.at(-1)]).toEqual([
    'Kiran Rao',
    false,
    'Selected nominee is a minor. Please select a nominee above 18 years of age',
  ])
  await page.clickTab(1)
  expect([page.place, toasts.at(-1)]).toEqual([0, 'Please enter appointee name against Self'])
  Object.assign(page.form, { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' })
  // The proposal can be e-mailed before the others have a nominee.
  await page.onSaveAndEmail()
  expect([page.serviceMessage, page.thankyouPopup]).toEqual(['', false])
  page.clickTab(1)
  page.form.nomineeRelation = 'Father'
  page.setNomineeRelation()
  Object.assign(page.form, { nomineeName: 'Arun Rao', nomineeDate: '03-08-2015' })
  await page.onDateChange()
  expect([page.form.nomineeDate, toasts.at(-1)]).toEqual([
    '',
    'Please select a nominee above 18 years of age',
  ])
  page.form.nomineeDate = '03-08-1992'
  page.onBackClick()
  await (await front(app, ProposerPage)).proceedNomineeDetailsPage()
  const again = await front(app, AccidentNominees)
  expect(again.forms).toMatchObject([
    { nomineeRelation: 'Child1', nomineeName: 'Kiran Rao', appointeeName: 'Leela Rao' },
    { nomineeRelation: 'Father', nomineeName: 'Arun Rao', nomineeDate: '03-08-1992' },
  ])
  await again.proceedNext()
  const review = await front(app, ProposalReview)
  review.onEditClick(review.memberDetails[1])
  expect(review.relations).toContain('Self')
})

test.each([accidentSale({ titles: ['Self'] }), templateSale])(
  'whoever has another marital status by now names a nominee anew, from $entry',
  async sale => {
    const started = await sellUntil(sale, ProposalReview)
    const members = goBackTo(started.app, AccidentMembers)
    members.fillData(members.membersShow[0])
    members.form.maritalStatus = 'Divorced'
    members.saveMemberDetails()
    await tapUntil(started, sale, AccidentNominees)
    const { form, memberDetails } = await front(started.app, AccidentNominees)
    expect([form.nomineeRelation, form.nomineeName, form.nomineeDate]).toEqual(['', '', ''])
    expect(memberDetails[0].showMarried).toBe(false)
  },
)

test('a nominee who is insured too follows the own card, and the record tells the real relation', async () => {
  const sale = accidentSale({ titles: ['Self', 'Child1'] })
  const started = await sellUntil(sale, AccidentNominees)
  const { app, page, requests, toasts } = started
  const [self, child] = page.forms
  const appointee = { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' }
  Object.assign(self, { nomineeRelation: 'Child1', nomineeName: 'Kiran Rao', nomineeDate: '01-02-2018' })
  Object.assign(self, appointee)
  child.nomineeRelation = 'Self'
  await page.proceedNext()
  const review = await front(app, ProposalReview)
  review.openTab('Insured')
  review.onEditClick(review.proposer)
  Object.assign(review.proposer, { pan: 'ABCDE1234F', NomineeRelation: 'Spouse', nominee: 'Arun Rao' })
  Object.assign(review.editing?.nominee ?? {}, { nomineeDate: '01-02-2015', ...appointee })
  await review.saveInsuredDetails(review.proposer)
  expect(toasts.at(-1)).toMatch(/valid nominee DOB against Self$/)
  review.cancelEdit()

  review.onBackClick()
  ;(await front(app, AccidentNominees)).onBackClick()
  const proposer = await front(app, ProposerPage)
  proposer.memberDetails.forEach((member, i) => {
    member.proposerName = ['Asha D’Souza', 'Kiran Sen'][i]
  })
  await proposer.proceedNomineeDetailsPage()
  const again = await front(app, AccidentNominees)
  expect(again.forms.map(({ nomineeName }) => nomineeName)).toEqual(['Kiran Sen', 'Asha D’Souza'])
  await again.proceedNext()
  expect(requests.at(-1)?.record.Risk).toMatchObject({
    BeneficiaryDetails: [
      { NomineeName: 'Kiran Sen', NomineeRelation: 'Child1' },
      { NomineeName: 'Asha D’Souza', NomineeRelation: 'Mother' },
    ],
    MemberDetails: [{}, { NomineeRelation: 'Self', occupationName: 'Student' }],
  })
})

test('a child who is named by name has the date of birth of the own card, one of two namesakes the one typed', async () => {
  const sale = accidentSale()
  const { page, toasts, requests } = await sellUntil(sale, AccidentNominees)
  const [self, arun, kiran, dev] = page.memberDetails
  const appointee = { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' }
  Object.assign(page.forms[0], { nomineeRelation: 'Child2', nomineeName: dev.proposerName, ...appointee })
  for (const form of page.forms.slice(2)) form.nomineeRelation = 'Self'
  page.clickTab(1)
  page.form.nomineeRelation = 'Son'
  page.setNomineeRelation()
  page.form.nomineeName = 'Kiran Rao'
  expect([page.insuredDate(), page.hideApt]).toEqual([kiran.age, false])
  await page.proceedNext()
  expect(toasts.at(-1)).toBe('Please enter appointee name against Spouse')

  dev.proposerName = 'Kiran Rao'
  page.forms[0].nomineeName = 'Kiran Rao'
  expect([page.insuredDate(0), page.insuredDate()]).toEqual([dev.age, undefined])
  Object.assign(page.form, { nomineeDate: dev.age, ...appointee })
  await page.proceedNext()
  const rows = requests.at(-1)?.record.Risk.BeneficiaryDetails
  expect(rows.map((row: any) => [row.NomineeName, row.NomineeAge, row.AppointeeName])).toEqual([
    ['Kiran Rao', '6', 'Leela Rao'],
    ['Kiran Rao', '6', 'Leela Rao'],
    ['Asha Rao', '36', ''],
    ['Asha Rao', '36', ''],
  ])
  expect([self, arun, kiran, dev].map(({ age }) => age)).toEqual(sale.members?.map(({ born }) => born))
})

test('ready-made covers go by an income, which only risky work has to have', async () => {
  const { app, toasts, requests } = await startApp({ now })
  await signIn(app, '20011003')
  const { Masters } = app.data as AppData
  Masters.Members_PA_Templates = ['Self', 'Spouse', 'Child1'].map(title => ({ code: title, title }))
  Masters.Occupation_PA_Templates.push({ PaOccCode: 'CLS2', PAOccTitle: 'Others', ExtraInfo: '2' } as never)
  await app.nav.push('PaPremiunBuyPage')
  const page = await front(app, AccidentMembers)
  const save = async (place: number, form: object) => {
    toasts.length = 0
    page.fillData(page.membersShow[place])
    Object.assign(page.form, { age: '12-05-1990', maritalStatus: 'Married', ...form })
    await page.saveMemberDetails()
    return toasts[0]
  }
  const tooLittle = 'Annual income cannot be less than 150000'
  expect([
    await save(0, { age: '12-05-19' }),
    await save(0, { occupationCode: 'FARM' }),
    await save(0, { occupationCode: 'FARM', annualIncome: '149999' }),
    await save(0, { occupationCode: 'CLS2' }),
    await save(0, { occupationCode: 'TEAC' }),
    await save(0, { occupationCode: 'TEAC', annualIncome: '90000' }),
    await save(1, { occupationCode: 'TEAC' }),
    await save(2, { age: '01-02-2018' }),
  ]).toEqual([
    'Please enter valid DOB',
    'Please enter annual income.',
    tooLittle,
    tooLittle,
    undefined,
    undefined,
    tooLittle,
    undefined,
  ])
  await page.proceed()
  expect(requests.at(-1)?.record).toMatchObject({ Occupation: 'TEAC', AnnualIncome: '90000' })
})

test('the covers of one template never replace those of another', async () => {
  const { page, faults, toasts } = await sellUntil(templateSale, PaPremiumResultViewPage)
  const [essential, income] = page.templates
  const late = page.showCardDetailsPop(essential)
  await page.showCardDetailsPop(income)
  await late
  expect([page.chosen, page.insuranceDetailsToSend?.UID]).toEqual([income.UID, income.UID])
  faults.set('QuoteEnquiry.svc/ENQ_PATemplates', 'unreachable')
  await page.showCardDetailsPop(page.templates[2])
  expect([page.insuranceDetailsToSend, page.chosen, page.serviceResponsePopup]).toEqual([
    undefined,
    '',
    false,
  ])
  page.cards = []
  page.buyPopUpOpen()
  expect(toasts.at(-1)).toBe('Please choose a premium.')

  // Nothing can be asked about templates without a number, nor bought in a quotation without one.
  const numbers = { QuotationID: 'Q1', RefrenceNo: 'R1' }
  for (const Data of [
    { ...numbers, Templates: [{ ...essential, eID: undefined }] },
    { ...numbers, RefrenceNo: '', Templates: [essential] },
  ]) {
    faults.set('QuoteEnquiry.svc/GetPADetailsTemplate', { ReturnCode: '0', Data })
    page.serviceResponseOkButton()
    await page.loadDisplayMemberData()
    expect([page.templates, page.serviceResponsePopup]).toEqual([[], false])
  }
})

test.each([undefined, '', '0.00'])(
  'a template whose details call the premium %j costs what the list says',
  async TotalFullPayment => {
    const started = await sellUntil(templateSale, PaPremiumResultViewPage)
    const { page, faults, backend } = started
    const path = 'QuoteEnquiry.svc/ENQ_PATemplates'
    const [, income] = page.templates
    await page.showCardDetailsPop(income)
    const PremiumDeatils = page.covers.map(({ code: CoverCode, amount: SumInsured }) => ({
      ...{ Relationship: 'SELF', CoverCode, SumInsured },
    }))
    page.cards = []
    const Root = { Policy: { NewDataSet: { PremiumDeatils, EMIDetails: [{ TotalFullPayment }] } } }
    faults.set(path, { ReturnCode: '0', Data: { PurchaseResponse: [{ Result_pa: { Root } }] } })
    await page.showCardDetailsPop(income)
    await goOn(started, templateSale, ResultPage)
    expect(backend.state.policies).toMatchObject([{ premium: Number(income.TotalPremium) }])
  },
)

test('a template that costs the same for another date of birth stays chosen', async () => {
  const { app, page } = await sellUntil(templateSale, ProposerPage)
  page.member.age = '12-05-1991'
  page.onBackClick()
  const offered = await front(app, PaPremiumResultViewPage)
  await until(() => offered.buyer.open, 'the buyer')
  const [, { UID }] = offered.templates
  expect([offered.chosen, offered.insuranceDetailsToSend?.UID]).toEqual([UID, UID])
})

test('a saved quote is sent with the premium that was chosen, and the popup says so', async () => {
  const { app, backend, page, requests } = await sellUntil(accidentSale(), BuyPremiumlistviewPage)
  page.showTab('Quarterly')
  page.selectSumInsured(page.cards[1])
  page.buyPopUpOpen()
  page.buyer.contact = { name: 'Asha Rao', email: 'asha@example.in', mobile: '9876543210' }
  await page.onSaveAndEmail()
  expect([page.buyer.open, !!page.buyer.sentTo]).toEqual([true, true])
  expect(backend.state.outbox.at(-1)?.text).toContain('2,651')
  const { Risk } = requests.find(({ path }) => path.endsWith('Proceed_Policy'))?.record ?? {}
  expect(Risk.beneficiaryDetailsMember.map(({ AnualIncome }: BeneficiaryRow) => AnualIncome)).toEqual([
    '300000',
    0,
    '',
    '',
  ])
  page.closeModalPop()
  expect(app.nav.top).toBeInstanceOf(CoverChoice)
})

test('a payment that is still being confirmed is told as such, and one from the float by its own page', async () => {
  const { app, phone, page } = await sellUntil(accidentSale({ titles: ['Self'] }), PaymentPage)
  await page.openBrowser()
  await phone.browser.press('Pay, but pending')
  expect((await front(app, ResultPage)).ending).toBe('pending')

  const other = await sellUntil(templateSale, PaymentPage)
  await other.page.AgentFloat()
  const result = await front(other.app, ResultPage)
  expect([other.app.nav.topName, result.ending]).toEqual(['PaPaymentSuccessPage', 'paid'])
})

test('a saved proposer of the third gender keeps it, though the page offers only two', async () => {
  const started = await sellUntil(accidentSale({ titles: ['Self'] }), AccidentNominees)
  const { app, backend, requests } = started
  const [proposal] = Object.values(backend.state.proposals)
  proposal.text = proposal.text.replace(/(Gender\w*":)"F"/g, '$1"T"')
  await continueLatest(started)
  const page = await front(app, ProposerPage)
  await page.proceedNomineeDetailsPage()
  await front(app, AccidentNominees)
  const saved = requests.findLast(({ record }) => record?.stage === '2')?.record
  expect(saved.Client).toMatchObject({ Salutation: 'MX', Gender: 'T' })
})
