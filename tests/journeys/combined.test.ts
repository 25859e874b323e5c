import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { appData } from '../../backend/data/app-data'
import type { Cover, CoverCode } from '../../src/kits/covers/covers'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import type { Bundle } from '../../src/products/combined/bundle'
import { CbBaseProductHealthReriroPage } from '../../src/products/combined/CbBaseProductHealthReriroPage'
import { CbBuyPage } from '../../src/products/combined/CbBuyPage'
import { CbBuyPolicyReviewPage } from '../../src/products/combined/CbBuyPolicyReviewPage'
import { CbNewDisclaimerPage } from '../../src/products/combined/CbNewDisclaimerPage'
import { CbNonDirEnachPaymentPage } from '../../src/products/combined/CbNonDirEnachPaymentPage'
import { CbPincodePage } from '../../src/products/combined/CbPincodePage'
import { CbSummaryPage } from '../../src/products/combined/CbSummaryPage'
import { chooseAccident, chooseAll, chooseTopUp, combinedSale } from '../combined'
import { enterPincode } from '../pincode'
import { continueLatest, goOn, type Sale, sellUntil } from '../selling'
import { front, goBackTo, until } from '../start-app'

const enquiryPath = 'Combo.svc/ENQ_Policy'

afterEach(() => {
  vi.useRealTimers()
})

/** On the page where the products are chosen, with the health product priced. */
async function atChooser(sale: Sale = combinedSale(chooseTopUp)) {
  const started = await sellUntil(sale, CbBaseProductHealthReriroPage)
  await until(() => started.page.isPriced, 'the health premium')
  const asked = () => started.requests.filter(({ path }) => path === enquiryPath).map(({ record }) => record)
  return { ...started, asked }
}

test('only what is on show has a price: a refused enquiry leaves the choice to be priced', async () => {
  const { page, faults, app, toasts } = await atChooser()
  await page.navBuild()
  expect(toasts.at(-1)).toBe('Kindly select 1 product from combo to proceed')
  const before = page.premiumOf('hkl')
  faults.set(enquiryPath, { ReturnCode: '400', ReturnMsg: 'Not now' })
  await page.changeBase({ sum: 1000000 })
  expect([page.serviceMessage, page.isPriced, page.premiumOf('hkl')]).toEqual(['Not now', false, 0])
  await page.addTopUp(true)
  await page.navBuild()
  expect(toasts.at(-1)).toBe('Kindly select different sum insured for base product as premium is zero')
  faults.clear()
  await page.getPremium()
  expect(page.premiumOf('hkl')).toBeGreaterThan(before)
  await page.navBuild()
  expect(app.nav.top).toBeInstanceOf(CbSummaryPage)
})

test('changed covers wait for "Recalculate", and one that is left out stays off', async () => {
  const { page, asked } = await atChooser()
  await page.addAccident(true)
  const covers = () => page.bundle.accident ?? []
  const [death, , , temporary] = covers()
  expect(death).toMatchObject({ code: 'AD', taken: true, amount: 3000000, most: 3000000 })
  const premium = page.premiumOf('pa')
  page.take(temporary, false)
  page.getCurrVal(death, 1000000)
  // At first the back end names amounts for covers that nobody has chosen, and prices them.
  expect([page.isPriced, page.premiumOf('pa'), asked().length]).toEqual([false, 0, 3])
  await page.getPremium()
  expect(asked().at(-1)).toMatchObject({ isChanged: '0010', isOpt_PA: '1', QuotationID: 'Q0000001' })
  expect(covers().find(({ code }) => code === 'TT')?.taken).toBe(false)
  expect(page.premiumOf('pa')).toBeLessThan(premium)
})

test('an optional cover is the agent’s to switch on, and starts with the amount that the back end names', async () => {
  const { page, asked, faults } = await atChooser()
  const row = (CoverCode: string, SumInsured: number) => ({
    ...{ Relationship: 'SELF', CoverCode, SumInsured, MaxSumInsured: 3000000, Premium: 100 },
  })
  const PremiumDeatils = [row('AD', 3000000), row('HC', 50000)]
  const NewDataSet = { Premium: { PremiumWithServiceTax: '1180.00' }, PremiumDeatils }
  const Data = {
    QuotationID: 'Q0000001',
    HKL: [{ Result: { Root: { Policy: { OutputRes: { PremWithServTax: 9440 } } } } }],
    PA: [{ Result_pa: { Root: { Policy: { NewDataSet } } } }],
  }
  faults.set(enquiryPath, { ReturnCode: '0', Data })
  await page.addAccident(true)
  const [, cash] = page.bundle.accident ?? []
  expect(cash).toMatchObject({ code: 'HC', taken: false, amount: 50000 })
  page.take(page.bundle.accident?.[1] as Cover, true)
  await page.getPremium()
  const cashSums = asked().map(({ Risk }) => Risk.BeneficiaryDetails[0].SecondaryCover.Cover[1].SumInsured)
  expect(cashSums.slice(-3)).toEqual(['', 0, '50000'])
})

test('whoever goes back to the persons finds the choice again, and the summary tells what each product cost', async () => {
  const sale = combinedSale(chooseAll)
  const { app, page: first, ...started } = await atChooser(sale)
  await chooseAll(first)
  await first.changeTopUp({ deductible: 500000 })
  first.take(first.bundle.accident?.[3] as Cover, false)
  await first.getPremium()
  const chosen = JSON.parse(JSON.stringify(first.bundle))
  first.onBackClick()
  await (await front(app, CbBuyPage)).getBuyResultClicked()
  const page = await front(app, CbBaseProductHealthReriroPage)
  await until(() => page.isPriced, 'the premium')
  expect(page.bundle).toEqual(chosen)
  await page.navBuild()
  const summary = await front(app, CbSummaryPage)
  await until(() => summary.cards.length, 'the premiums')
  expect(started.asked().at(-1).Product).toMatchObject([
    { ProductType: 'pa', Amount: '' },
    { ProductType: 'topup', Amount: String(page.premiumOf('topup').toFixed(2)) },
    { ProductType: 'healthorvin', Amount: String(page.premiumOf('healthorvin').toFixed(2)) },
  ])
})

test('lowered and declined covers outlast their switch and every change of the persons, as far as they can still be had', async () => {
  const { app, page: first, toasts } = await atChooser()
  await first.addAccident(true)
  const [death, partial] = first.bundle.accident ?? []
  first.getCurrVal(death, 1000000)
  first.take(partial, false)
  for (const isAdded of [false, true]) await first.addAccident(isAdded)
  first.onBackClick()
  const members = await front(app, CbBuyPage)
  const [self, , son] = members.membersInsured
  const again = async () => {
    await members.getBuyResultClicked()
    const page = await front(app, CbBaseProductHealthReriroPage)
    await until(() => page.isPriced, 'the premium')
    const covers = page.bundle.accident?.slice(0, 4).map(({ taken, amount }) => taken && amount)
    page.onBackClick()
    return covers
  }
  members.clearMemberDetails(son)
  expect(await again()).toEqual([1000000, false, 3000000, 1800000])
  const less = 'Some covers are lower now: they go by occupation and income.'
  expect(toasts).not.toContain(less)
  self.AnnualIncome = '60000'
  expect(await again()).toEqual([720000, false, 720000, 120000])
  expect(toasts).toContain(less)
})

test('a buyer’s name takes no digits', async () => {
  const { page } = await sellUntil(combinedSale(chooseTopUp), CbSummaryPage)
  expect(page.definition.typedName?.('maria D’SOUZA1')).toBe('Maria D’souza')
})

test('an occupation stays where the accident cover was priced with it', async () => {
  const { page } = await sellUntil(combinedSale(chooseAccident), ProposerPage)
  expect(page.occupationsOf(page.member)).toMatchObject([{ OccCode: 'SVCM' }])
  expect(page.asksIncome(page.member)).toBe(false)
})

test('an accident cover that joins later goes by the occupation and the income that were corrected', async () => {
  const { app, page, toasts, requests } = await sellUntil(combinedSale(chooseTopUp), ProposerPage)
  const [self, spouse, son] = page.memberDetails
  Object.assign(self, { address: '4 Lake Road', abhaAgree: 'N' })
  Object.assign(spouse, { proposerName: 'Arun Rao', occupationCode: 'SVCM', abhaAgree: 'N' })
  Object.assign(son, { proposerName: 'Kiran Rao', occupationCode: 'STDN', abhaAgree: 'N' })
  page.segmentClick(2)
  expect([toasts.at(-1), page.member.title]).toEqual(['Please enter annual income.', 'Spouse'])
  spouse.AnnualIncome = '300000'
  await page.proceedNomineeDetailsPage()
  const chooser = goBackTo(app, CbBaseProductHealthReriroPage)
  await chooser.addAccident(true)
  for (const path of ['Combo.svc/Proceed_Policy', enquiryPath]) {
    expect(requests.findLast(request => request.path === path)?.record.Risk.BeneficiaryDetails).toMatchObject(
      [
        { InsuredOccpn: 'SVCM', AnualIncome: '900000' },
        { InsuredOccpn: 'SVCM', AnualIncome: '300000' },
        { AnualIncome: '' },
      ],
    )
  }
  expect(chooser.premiumOf('pa')).toBeGreaterThan(0)

  // The page was left before the new occupation had its income.
  spouse.AnnualIncome = '0'
  await chooser.getPremium()
  expect(toasts.at(-1)).toBe('Accident Orvin goes by the income of Spouse, who has none.')
  self.occupationCode = 'HSWF'
  await chooser.getPremium()
  expect(toasts.at(-1)).toBe('Accident Orvin goes by the income of Self, who has none.')
})

test('a man who buys what a woman was asked about is no woman', async () => {
  const { app, page, phone } = await sellUntil(combinedSale(chooseTopUp), ProposerPage)
  const [{ Gender }] = page.memberDetails
  page.onBackClick()
  const summary = await front(app, CbSummaryPage)
  summary.buyer.contact = { ...summary.buyer.contact, name: 'Ravi Iyer' }
  const visits = phone.browsers.length
  summary.proceedMemberDetailsPage()
  await until(() => phone.browsers.length > visits, 'the KYC check')
  await phone.browser.press('Verify', { name: 'Ravi Iyer', gender: 'M' })
  const again: ProposerPage = await front(app, ProposerPage)
  expect([Gender, again.memberDetails[0].Gender]).toEqual(['F', 'M'])
})

test('a corrected marital status goes with who is insured', async () => {
  const { page, toasts } = await sellUntil(combinedSale(chooseTopUp), ProposerPage)
  const [proposer] = page.memberDetails
  Object.assign(proposer, { address: '4 Lake Road', abhaAgree: 'N', maritalStatus: 'Single' })
  page.continueButtonClick()
  expect([toasts.at(-1), page.activeMemberIndex]).toEqual([
    'As your marital status is single, you cannot fill spouse details.',
    0,
  ])
  proposer.maritalStatus = 'Married'
  page.continueButtonClick()
  expect(page.activeMemberIndex).toBe(1)
})

test.each<[string, Partial<Record<CoverCode, number>>, string | undefined, number[]]>([
  ['too small', { AD: 10000 }, undefined, [3000000, 1000000]],
  ['too small beside a lowered one', { AD: 500000, PP: 20000 }, undefined, [500000, 3000000]],
  ['refused for reasons of its own', { AD: 500000 }, 'Not so little.', [3000000, 1000000]],
])('a cover that is %s falls back alone', async (_, typed, ValidationError, amounts) => {
  const { page, toasts, faults } = await atChooser()
  await page.addAccident(true)
  page.getCurrVal(page.bundle.accident?.[1] as Cover, 1000000)
  await page.getPremium()
  const [death, partial] = page.bundle.accident ?? []
  for (const cover of [death, partial]) page.getCurrVal(cover, typed[cover.code] ?? cover.amount)
  if (ValidationError) {
    const PA = [{ Result_pa: { Root: { Policy: null, ValidationError } } }]
    faults.set(enquiryPath, { ReturnCode: '0', Data: { QuotationID: 'Q0000001', PA } })
  }
  await page.getPremium()
  expect(toasts.at(-1)).toMatch(ValidationError ?? /can be insured from ₹50,000 on/)
  expect([death.amount, partial.amount]).toEqual(amounts)
  faults.clear()
  await page.getPremium()
  expect([page.isPriced, page.premiumOf('pa') > 0]).toEqual([true, true])
})

test('nobody is insured without accidental death', async () => {
  const { page, toasts, asked } = await atChooser()
  await page.addAccident(true)
  const count = asked().length
  const [death] = page.bundle.accident ?? []
  page.getCurrVal(death, 0)
  page.settle(death)
  await page.getPremium()
  expect([toasts.at(-1), asked().length]).toEqual([
    'You can not select Accidental death below Rs 50000',
    count,
  ])
})

test('a changed cover has a price again once it is as it was priced', async () => {
  const { page } = await atChooser()
  await page.addAccident(true)
  const [death] = page.bundle.accident ?? []
  const prices = [death.premium]
  for (const by of [-1, 1] as const) {
    page.step(death, by)
    prices.push(death.premium)
  }
  expect(prices).toEqual([1200, 0, 1200])
  expect(page.isPriced).toBe(true)
})

test('covers are insured only once they have amounts: an answer may name none', async () => {
  const { page, faults, toasts } = await atChooser()
  const Policy = { NewDataSet: { Premium: { PremiumWithServiceTax: '1180.00' } } }
  const HKL = [{ Result: { Root: { Policy: { OutputRes: { PremWithServTax: 9440 } } } } }]
  const Data = { QuotationID: 'Q0000001', HKL, PA: [{ Result_pa: { Root: { Policy } } }] }
  const silent = { ReturnCode: '0', Data }
  faults.set(enquiryPath, silent)
  await page.addAccident(true)
  expect([toasts.at(-1), page.bundle.accident]).toEqual([
    'Accident Orvin is not on offer for these persons.',
    undefined,
  ])
  faults.clear()
  await page.addAccident(true)
  const [death] = page.bundle.accident ?? []
  page.getCurrVal(death, 500000)
  faults.set(enquiryPath, silent)
  await page.getPremium()
  expect([page.bundle.accident?.[0].amount, page.premiumOf('pa')]).toEqual([500000, 1180])
})

test.each<[string, (page: CbBaseProductHealthReriroPage) => unknown[]]>([
  ['plan', page => ['GOLD', 'PLATINUM', 'GOLD'].map(plan => () => page.changeBase({ plan }))],
  ['deductible', page => [300000, 2000000, 300000].map(deductible => () => page.changeTopUp({ deductible }))],
  [
    'position of its switch',
    page => [
      () => page.changeTopUp({ sum: 1000000 }),
      ...[false, true].map(isAdded => () => page.addTopUp(isAdded)),
    ],
  ],
])('another %s and back leaves the sums as they were', async (_, changes) => {
  const { page } = await atChooser()
  await page.changeBase({ ProductType: 'healthorvin', plan: 'GOLD', sum: 300000 })
  await page.addTopUp(true)
  const sums = []
  for (const change of changes(page) as (() => Promise<unknown>)[]) {
    await change()
    sums.push([page.bundle.base.sum, page.bundle.topUp?.sum])
  }
  expect(sums[1]).not.toEqual(sums[0])
  expect(sums[2]).toEqual(sums[0])
})

test('a top-up that begins where the health cover ends follows it, as far as it can', async () => {
  const { page } = await atChooser()
  await page.addTopUp(true)
  const deductibles = []
  for (const sum of [500000, 1000000, 10000000]) {
    await page.changeBase({ sum })
    deductibles.push(page.bundle.topUp?.deductible)
  }
  expect(deductibles).toEqual([500000, 1000000, 4000000])

  await page.changeTopUp({ sum: 5000000 })
  await page.changeBase({ sum: 500000 })
  expect(page.bundle.topUp).toMatchObject({ deductible: 500000, sum: 2500000 })

  // A deductible that the agent has chosen counts only with this health sum, whichever plan has it.
  await page.changeTopUp({ deductible: 300000 })
  for (const [choice, deductible] of [
    [{ ProductType: 'healthorvin' }, 300000],
    [{ sum: 1000000 }, 1000000],
    [{ sum: 500000 }, 300000],
  ] as const) {
    await page.changeBase(choice)
    expect(page.bundle.topUp?.deductible).toBe(deductible)
  }
})

test.each([300000, 1000000])(
  'no gap opens where older persons can have no top-up that begins so low, be it added above %i: the agent is told',
  async sum => {
    const { page, app, toasts } = await atChooser()
    await page.changeBase({ sum })
    await page.addTopUp(true)
    await page.changeBase({ sum: 300000 })
    app.session.sale.members[0].age = '12-05-1968'
    page.enter()
    expect(page.bundle).toMatchObject({ base: { sum: 300000 }, topUp: { deductible: 300000 } })
    expect(toasts.at(-1)).toMatch(/^The chosen combination of Deductible/)
    // A top-up that is switched off and on again begins at a deductible that these persons can have.
    for (const isAdded of [false, true]) await page.addTopUp(isAdded)
    expect([page.bundle.topUp?.deductible, page.isPriced]).toEqual([400000, true])
  },
)

test('a top-up follows also where nobody has chosen a sum', async () => {
  const { page } = await atChooser()
  await page.changeBase({ ProductType: 'healthorvin', plan: 'DIAMOND' })
  await page.addTopUp(true)
  expect(page.bundle).toMatchObject({ base: { sum: 1000000 }, topUp: { deductible: 1000000 } })
  await page.changeBase({ plan: 'GOLD' })
  expect(page.bundle).toMatchObject({ base: { sum: 300000 }, topUp: { deductible: 300000 } })
})

test('a top-up follows a health cover that is too high after a date of birth was corrected, and comes back with it', async () => {
  const { page, app, screen } = await atChooser()
  await page.changeBase({ sum: 1000000 })
  await page.addTopUp(true)
  const [self] = app.session.sale.members
  const begins = []
  for (const age of ['12-05-1974', '12-05-1990']) {
    self.age = age
    page.enter()
    await until(() => !screen.isLocked, 'the premiums')
    begins.push([page.bundle.base.sum, page.bundle.topUp?.deductible])
  }
  expect(begins).toEqual([
    [300000, 300000],
    [1000000, 1000000],
  ])
})

test.each([
  ['an answer without the accident cover switches it off', 'PA', 'accident'],
  ['an answer without the top-up leaves it without a price', 'TOPUP', 'topUp'],
])('%s', async (_, list, part) => {
  const { page, faults, app } = await atChooser()
  const result = { Root: { Policy: { OutputRes: { PremWithServTax: 9440 } } } }
  const Data = { QuotationID: 'Q1', HKL: [{ Duration: 1, Result: result }], [list]: null }
  faults.set(enquiryPath, { ReturnCode: '0', Data })
  await (part === 'accident' ? page.addAccident(true) : page.addTopUp(true))
  expect([!!page.bundle[part as 'topUp'], page.totalPremium]).toEqual([part === 'topUp', 9440])
  await page.navBuild()
  expect(app.nav.top).toBe(page)
})

test('older people have low sums and their own top-ups; infants have no accident cover', async () => {
  const sale = combinedSale(chooseTopUp)
  sale.members = sale.members?.map((person, i) => ({
    ...person,
    born: ['12-05-1970', '03-08-1972', '01-02-2025'][i],
  }))
  const { page, toasts, asked } = await atChooser(sale)
  expect(page.sums).toEqual([300000, 500000])
  expect(page.hasInfant).toBe(true)
  await page.addTopUp(true)
  expect(page.bundle.topUp).toMatchObject({ deductible: 400000, sum: 500000 })
  const count = asked().length
  await page.changeTopUp({ deductible: 300000 })
  expect(toasts.at(-1)).toMatch(/cannot be offered \(on app\) for the age above 55/)
  expect([page.isPriced, asked().length]).toEqual([false, count])
})

test.each<[string, Partial<Bundle['base']>]>([
  ['the chosen sum', { sum: 1000000 }],
  ['any sum of the chosen plan', { ProductType: 'healthorvin', plan: 'DIAMOND', sum: 1000000 }],
])('whoever turns out to be too old for %s is told so, and has another', async (_, chosen) => {
  const { app, page, toasts } = await atChooser()
  await page.changeBase(chosen)
  page.onBackClick()
  const members = await front(app, CbBuyPage)
  members.membersInsured[1].age = '03-08-1972'
  await members.getBuyResultClicked()
  const again = await front(app, CbBaseProductHealthReriroPage)
  await until(() => again.isPriced, 'the premium')
  expect(again.bundle.base.sum).toBe(300000)
  expect(toasts.at(-1)).toMatch(/^These persons cannot have ₹10\slakh/)
})

test('a sum that only another plan has is not called too high for these persons', async () => {
  const { app, page, toasts } = await atChooser()
  await page.changeBase({ ProductType: 'healthorvin', plan: 'DIAMOND', sum: 2500000 })
  await page.changeBase({ plan: 'GOLD' })
  expect(page.bundle.base.sum).toBe(300000)
  page.onBackClick()
  await (await front(app, CbBuyPage)).getBuyResultClicked()
  await until(
    () => app.nav.top instanceof CbBaseProductHealthReriroPage && app.nav.top.isPriced,
    'the premium',
  )
  expect(toasts).not.toContainEqual(expect.stringContaining('cannot have'))
})

test.each([
  ['too old for the chosen sum', 1, '03-08-1972'],
  ['too young for an accident cover', 2, '01-02-2025'],
])('a slip that makes somebody %s takes nothing away once it is put right', async (_, place, slip) => {
  const { app, page } = await atChooser()
  await page.changeBase({ sum: 1000000 })
  await page.addAccident(true)
  const chosen = JSON.stringify(page.bundle)
  const members = goBackTo(app, CbBuyPage)
  const person = members.membersInsured[place]
  const isKept = []
  for (const age of [slip, person.age]) {
    person.age = age
    await members.getBuyResultClicked()
    const again = await front(app, CbBaseProductHealthReriroPage)
    await until(() => again.isPriced, 'the premium')
    isKept.push(JSON.stringify(again.bundle) === chosen)
    again.onBackClick()
  }
  expect(isKept).toEqual([false, true])
})

test('a slip that is put right on the proposer page brings the accident cover back, too', async () => {
  const sale = combinedSale(chooseTopUp)
  const { app, page, ...started } = await atChooser(sale)
  await page.addAccident(true)
  const members = goBackTo(app, CbBuyPage)
  const [, , son] = members.membersInsured
  const { age } = son
  son.age = '01-02-2025'
  await members.getBuyResultClicked()
  await goOn({ app, ...started }, sale, ProposerPage)
  son.age = age
  const again = goBackTo(app, CbBaseProductHealthReriroPage)
  await until(() => again.isPriced, 'the premium')
  expect([again.premiumOf('pa') > 0, !!again.bundle.topUp]).toEqual([true, true])
})

test('a smoker pays more for the health products', async () => {
  const costs = []
  for (const memberSmokes of [false, true]) {
    const sale = combinedSale(chooseTopUp)
    const [self, ...others] = sale.members ?? []
    sale.members = [{ ...self, answers: { ...self.answers, memberSmokes } }, ...others]
    const { page } = await atChooser(sale)
    await page.addTopUp(true)
    costs.push([page.premiumOf('hkl'), page.premiumOf('topup')])
  }
  expect(costs[1][0]).toBeGreaterThan(costs[0][0])
  expect(costs[1][1]).toBeGreaterThan(costs[0][1])
})

test('somebody is taken out again: what is known of the others stays', async () => {
  const sale = combinedSale(chooseTopUp)
  const { app, page: chooser, ...started } = await atChooser(sale)
  chooser.onBackClick()
  const members = await front(app, CbBuyPage)
  members.clearMemberDetails(members.membersInsured[2])
  await members.getBuyResultClicked()
  await front(app, CbBaseProductHealthReriroPage)
  const page = await goOn({ app, ...started }, sale, ProposerPage)
  expect(page.memberDetails).toMatchObject([
    { title: 'Self', pincode: '400001', city: 'Mumbai', occupationCode: 'SVCM' },
    { title: 'Spouse', occupationCode: 'HSWF' },
  ])
})

/** All premiums are paid this way, for as long as the test runs. */
function sellOnly(way: string) {
  const { Masters } = appData
  const all = Masters.Installments
  Masters.Installments = all.filter(({ CMCode }) => CMCode === way)
  onTestFinished(() => {
    Masters.Installments = all
  })
}

test('monthly, two months are due at first, on every page and at every bank', async () => {
  sellOnly('MONTHLY')
  const sale = combinedSale(chooseAll)
  const started = await sellUntil(sale, CbNewDisclaimerPage)
  const { page, phone, app, backend } = started
  const { product } = page.planCardDetails as any
  const [accident, topUp, health] = product.map(({ row }: any) => Number(row.Amount))
  const due = accident + 2 * (topUp + health)
  expect(Number(page.amount)).toBe(due)
  Object.assign(page, { modeType: 'mandate', bankType: 'Non' })
  expect(Number(page.amount)).toBe(due)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  await page.goToPaymentPage()
  await until(() => phone.browser.html)
  expect(phone.browser.html).toContain(`Pay ₹${due.toLocaleString('en-IN')}`)
  await phone.browser.press('Pay')
  const followUp = await front(app, CbNonDirEnachPaymentPage)
  expect(Number(followUp.amount)).toBe(due)
  vi.advanceTimersByTime(15_000)
  await phone.browser.press('Set up')
  expect((await front(app, ResultPage)).ending).toBe('paid')
  expect(backend.state.payments).toMatchObject([{ amount: due, mandate: true }])
  expect(backend.state.policies).toMatchObject([
    { premium: accident + topUp + health, Installment: 'MONTHLY' },
  ])
})

test('a proposal in the older form, whose cards hold little, goes on with the same bundle', async () => {
  const started = await sellUntil(combinedSale(chooseAll), PaymentPage)
  const [proposal] = Object.values(started.backend.state.proposals)
  const saved = JSON.parse(proposal.text)
  const { Installment, Request } = saved.Risk.CardDetails
  const older = JSON.parse(proposal.text)
  older.Risk.CardDetails = { Installment, Request: { installmentTitle: Request.installmentTitle } }
  for (const member of older.Risk.MemberDetails) {
    Object.assign(member, {
      Occupation: member.occupationCode,
      occupationCode: undefined,
      address: undefined,
    })
  }
  proposal.text = JSON.stringify(older)
  await continueLatest(started)
  const page = await front(started.app, ProposerPage)
  await page.proceedNomineeDetailsPage()
  expect(page.serviceMessage).toBe('')
  const next = started.requests.findLast(({ path }) => path === 'Combo.svc/Proceed_Policy')?.record
  expect(next).toMatchObject({ stage: '2', wFlag: 'Y', Client: saved.Client, Product: saved.Product })
  expect(next.Risk).toMatchObject({
    ...{ TotalPremiumAmount: saved.Risk.TotalPremiumAmount, Duration: '1', Installments: 'FULL' },
    BeneficiaryDetails: saved.Risk.BeneficiaryDetails.map((row: object) => ({
      ...row,
      AbhaNo: expect.anything(),
    })),
  })
})

test('the review tells what each product and each person is insured for, as the policy will', async () => {
  const sale = combinedSale(chooseAll)
  const [self, spouse, son] = sale.members ?? []
  const earning = { ...spouse.answers, occupationCode: 'SVCM', annualIncome: '300000' }
  sale.members = [self, { ...spouse, answers: earning }, son]
  const started = await sellUntil(sale, CbBuyPolicyReviewPage)
  const { page } = started
  expect(page.policyFacts).toMatchObject({
    'Zelmar Top Up': 'Zovorez, ₹5,00,000 above ₹3,00,000',
    'Health Orvin': 'Gold, ₹3,00,000',
    'Total sum insured': '₹3,02,00,000',
    Term: '1 year',
  })
  const persons = page.memberDetails.map(member => Object.entries(page.insuredFacts(member)))
  await goOn(started, sale, ResultPage)
  const policy = started.backend.state.policies[0].covers.slice(3)
  expect(policy.map(({ facts }) => facts.at(-1))).toEqual([
    'Temporary total disability ₹18,00,000',
    'Temporary total disability ₹6,00,000',
    'Permanent total disability ₹30,00,000',
  ])
  for (const [i, { facts }] of policy.entries()) {
    expect(persons[i].map(fact => fact.join(' '))).toEqual(expect.arrayContaining(facts.slice(1)))
  }
})

test('the customer hears of every product, and can open a health account', async () => {
  const { page, phone, requests, app } = await sellUntil(combinedSale(chooseAccident), ProposerPage)
  await until(() => requests.some(({ path }) => path.endsWith('SendQuotationBySMS_Combo')), 'the SMS')
  expect(requests.find(({ path }) => path.endsWith('SendQuotationByEmail_Combo'))?.record).toEqual({
    ...{ emailto: 'asha@example.in', pname: 'Asha Rao', qid: 'Q0000002', HOR_uid: '' },
    ...{ HKL_uid: 'Q0000002F1', PA_uid: 'Q0000002F1PA', TOPUP_uid: '' },
  })
  await page.CreateAbha()
  expect(phone.browser.address).toBe(
    `${app.service.baseUrl}ABHAProcess/web/#/app-home-page?Token=health-account&SystemName=ONDARA`,
  )
})

test.each([
  ['12-05-1979', '', 3],
  ['12-05-1960', 'above 60 years', 0],
])('a date of birth corrected to %s is priced anew, or refused', async (age, refusal, count) => {
  const { page, app } = await sellUntil(combinedSale(chooseTopUp), ProposerPage)
  page.member.age = age
  page.onBackClick()
  const summary = await front(app, CbSummaryPage)
  await until(() => summary.cards.length || summary.refusal, 'the premiums')
  expect(summary.refusal).toContain(refusal)
  expect(summary.cards).toHaveLength(count)
  summary.onBackClick()
  const chooser = await front(app, CbBaseProductHealthReriroPage)
  await until(() => chooser.isPriced === !refusal, 'what the chooser says')
  expect(chooser.totalPremium).toBe(count && Number(summary.cards[0].discountAmount))
})

test('where a cess is due, the premium is right to the paisa', async () => {
  const sale = combinedSale(chooseAccident)
  const inKerala = (page: CbPincodePage) => enterPincode(page, '682001')
  const started = await sellUntil({ ...sale, steps: { ...sale.steps, CbPincodePage: inKerala } }, ResultPage)
  const { PremiumAmount = '' } = started.page.data
  expect(Number(PremiumAmount) % 1).toBeGreaterThan(0)
  expect(started.backend.state.policies).toMatchObject([{ premium: Number(PremiumAmount) }])
})

test('the next sale begins without the last customer', async () => {
  const sale = combinedSale(chooseAccident)
  const started = await sellUntil(sale, ResultPage)
  started.page.generateNew()
  const page = await front(started.app, CbPincodePage)
  const { session } = started.app
  expect([page.home.pincode, session.get('email'), session.get('mobile')]).toEqual(['', '', ''])
})
