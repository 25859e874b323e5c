import { expect, test } from 'vitest'
import type { Page } from '../../src/app/page'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { LoadMorePage } from '../../src/products/zelmar-top-up/LoadMorePage'
import { TBuyPageResultPage } from '../../src/products/zelmar-top-up/TBuyPageResultPage'
import { TpquickquoteResultPage } from '../../src/products/zelmar-top-up/TpquickquoteResultPage'
import { signIn } from '../sign-in'
import { front, type PageClass, startApp, until } from '../start-app'
import { atMembers, cardOf, insure, pick } from '../top-up'

test('a quick quote names the premiums of the back end', async () => {
  const premiumsOf = async <T extends Page>(entry: string, ages: string[], result: PageClass<T>) => {
    const { app, page } = await atMembers(entry, 5, 20)
    for (const [i, title] of ['Self', 'Spouse', 'Son'].entries()) {
      insure(page, title, { memberAge: ages[i], marriedStatus: 'Married' })
    }
    await page.getBuyResultClicked()
    return front(app, result)
  }
  const table = await premiumsOf('TplandingofflinePage', ['ag005', 'ag004', 'ag001'], TpquickquoteResultPage)
  const birthDates = ['12-05-1990', '03-08-1992', '01-02-2018']
  const plans = await premiumsOf('TplandingPage', birthDates, TBuyPageResultPage)

  for (const { CMCode, frequencyCode } of plans.instalments) {
    await plans.onSelectChange(CMCode)
    table.installmentClicked(frequencyCode)
    for (const { code } of plans.tabs) {
      plans.showTab(code)
      table.years = Number(code)
      const premiums = plans.cardsOnShow.map(({ sumInsured, CalculatedServiceResp }) => ({
        sum: Number(sumInsured),
        pay: Number(CalculatedServiceResp.PremWithServTax),
      }))
      expect(premiums).toHaveLength(3)
      expect(table.premiums).toMatchObject([{ sum: 500000 }, { sum: 1000000 }, ...premiums])
    }
  }

  // One year is paid at once, whatever was chosen for several.
  const ofOneYear = ['OT', 'M'].map(frequency => {
    table.installmentClicked(frequency)
    table.years = 1
    return table.premiums
  })
  expect(ofOneYear[1]).toEqual(ofOneYear[0])
})

test('five children are the limit, whoever is insured with them', async () => {
  const { page, toasts } = await atMembers('TplandingPage', 3, 5)
  for (const title of ['Son', 'Son2', 'Son3', 'Son4', 'Son5']) {
    insure(page, title, { memberAge: '01-02-2018' })
    const son = page.membersShow.findLast(({ code }) => code === 'SON')
    if (son) page.addMemberClicked(son)
  }
  insure(page, 'Daughter', { memberAge: '01-02-2018' })
  expect(page.membersInsured).toHaveLength(5)
  expect(toasts.at(-1)).toBe('You can insure maximum 5 children with this Plan.')
})

test('the members come back for another sum, under the type of policy that they were entered for', async () => {
  const { app, page, picker, requests } = await atMembers('TplandingPage', 3, 5)
  await page.changePolicyType('HKI')
  insure(page, 'Self', { memberAge: '12-05-1990', marriedStatus: 'Widow / Widower' })
  insure(page, 'Mother', { memberAge: '12-05-1972' })
  page.onBackClick()
  pick(picker, 5, 10)
  const again = await front(app, MemberEntryPage)
  expect(again.individual).toBe(true)
  await again.getBuyResultClicked()
  const plans = await front(app, TBuyPageResultPage)
  await until(() => plans.cardsOnShow.length === 3, 'the premiums')
  expect(plans.losesDeductible).toBe(false)
  const { record } = requests.findLast(({ path }) => path.endsWith('ENQ_Policy')) ?? {}
  expect(record).toMatchObject({
    Installments: ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY'],
    Client: { MaritalStatus: 'S' },
    Risk: { PolicyType: 'HKI' },
  })
})

test('age decides which deductible goes with which sum, also for one that is picked later', async () => {
  const { app, page, picker, toasts } = await atMembers('TplandingPage', 10, 20)
  insure(page, 'Father', { memberAge: '12-05-1968' })
  page.onBackClick()
  pick(picker, 3, 5)
  const again = await front(app, MemberEntryPage)
  expect(again.membersInsured).toMatchObject([{ title: 'Father', age: '12-05-1968' }])
  await again.getBuyResultClicked()
  expect(toasts.at(-1)).toMatch(/cannot be offered \(on app\) for the Father age/)
  again.onBackClick()

  // Of the three sums from 25 lakhs on, two want a higher deductible.
  pick(picker, 10, 25)
  await (await front(app, MemberEntryPage)).getBuyResultClicked()
  const plans = await front(app, TBuyPageResultPage)
  await plans.onSelectChange('FULL')
  expect(plans.cardsOnShow).toMatchObject([{ sumInsured: '2500000' }])
})

test('only children and further relations are insured under age, and children need no spouse', async () => {
  const { page, toasts } = await atMembers('TplandingPage', 3, 5)
  for (const title of ['Self', 'Spouse', 'Father', 'Mother']) {
    insure(page, title, { memberAge: '23-12-2008', marriedStatus: 'Married' })
  }
  expect(page.membersInsured).toEqual([])
  expect(toasts[0]).toMatch(/less than 18 years/)
  insure(page, 'Self', { memberAge: '22-12-2008', marriedStatus: 'Married' })
  insure(page, 'Child', { memberAge: '01-02-2018' })
  insure(page, 'Son', { memberAge: '01-02-2018' })
  expect(page.membersInsured.map(({ title }) => title)).toEqual(['Self', 'Son', 'Child'])
})

test('a proposer who turns out to be single insures no spouse', async () => {
  const { page, toasts, app } = await atMembers('TplandingPage', 3, 5)
  insure(page, 'Spouse', { memberAge: '12-05-1990' })
  insure(page, 'Self', { memberAge: '12-05-1990', marriedStatus: 'Single' })
  await page.getBuyResultClicked()
  expect([app.nav.top, toasts.at(-1)]).toEqual([
    page,
    expect.stringMatching('you cannot fill spouse details'),
  ])
})

test('of several children the first is filled in first, and the last taken out first', async () => {
  const { page, toasts } = await atMembers('TplandingPage', 3, 5)
  insure(page, 'Son', { memberAge: '01-02-2018' })
  page.addMemberClicked(cardOf(page, 'Son'))
  page.addMemberClicked(cardOf(page, 'Son1'))
  await until(() => toasts.length, 'a refusal')
  insure(page, 'Son2', { memberAge: '01-02-2019' })
  page.clearMemberDetails(cardOf(page, 'Son1'))
  expect(toasts).toEqual(['First fill details of Son2', 'You cannot delete Son1'])
  expect(page.membersInsured).toHaveLength(2)
})

test('a further relation stays through a change of type, as long as nobody was insured', async () => {
  const { page, answers } = await atMembers('TplandingPage', 3, 5)
  const shown = () => cardOf(page, 'Sibling').showFamilyMemberOnScreen
  page.hideShowAddmember(1)
  page.added?.push('SIB')
  page.hideShowAddmember(3)
  await page.changePolicyType('HKI')
  expect(shown()).toBe(true)
  insure(page, 'Self', { memberAge: '12-05-1990', marriedStatus: 'Single' })
  answers.push(true)
  await page.changePolicyType('HKF')
  expect(shown()).toBe(false)
})

test('nobody leaves the first page without a deductible and a sum, whatever the master data lacks', async () => {
  const { app, picker, toasts } = await atMembers('TplandingPage', 3, 5)
  app.nav.top?.onBackClick()
  await app.store.setRecord('superTopUpDeductableData', [{ Amount: 15000000, SumInsured: null }, {}])
  picker.load()
  expect(picker.titleOf(picker.deductibles[0].deductible)).toBe('1.5Cr')
  picker.selectDeductionClick('15000000')
  expect(picker.sums).toEqual([])
  picker.proceedButtonClick()
  await until(() => toasts.length, 'a refusal')
  picker.selectDeductionClick('NaN')
  expect(toasts).toEqual(['Please select both option', 'Please select deductible discount'])
  expect(app.nav.top).toBe(picker)
})

const married = { memberAge: 'ag005', marriedStatus: 'Married' }
const single = { memberAge: 'ag005', marriedStatus: 'Single' }
const child = { memberAge: 'ag001' }
const fourChildren = { Son: child, Son2: child, Son3: child, Daughter: child }

test.each<[string, members: Record<string, object>, toast?: string]>([
  ['nobody', {}, "Please insure atleast 'self' to proceed."],
  ['a parent and a child', { Father: married, Son: child }, 'You cannot fill Son and Parent details'],
  ['a couple with a parent', { Self: married, Mother: married }, 'You cannot fill Self and Parent details'],
  ['both parents', { Father: married, Mother: married }, 'You cannot fill both Parent details'],
  ['children alone', { Son: child, Daughter: child }, 'Only one child is allowed'],
  [
    'four children of one parent',
    { Self: single, ...fourChildren },
    'You can insure maximum 3 child with this Plan.',
  ],
  [
    'a couple with four children',
    { Self: married, Spouse: married, ...fourChildren },
    'You cannot insure 4 children',
  ],
  [
    'a spouse of somebody single',
    { Spouse: married, Self: single },
    'As your marital status is single, you cannot fill spouse details.',
  ],
  [
    'a further child after the proposer',
    { Self: single, Child: child },
    'You cannot fill Self and Child details',
  ],
  ['a further child before the proposer', { Child: child, Self: single }],
  ['a child alone', { Son: child }],
])('a quick quote for %s', async (_, members, toast) => {
  const { app, page, toasts } = await atMembers('TplandingofflinePage', 3, 5)
  toasts.length = 0
  for (const [title, entries] of Object.entries(members)) {
    const last = page.membersShow.findLast(({ code }) => code === 'SON')
    if (/Son\d/.test(title) && last) page.addMemberClicked(last)
    insure(page, title, entries)
  }
  if (!toasts.length) await page.getBuyResultClicked()
  expect(toasts[0]).toBe(toast)
  expect(app.nav.topName).toBe(toast ? 'TpquickquotePage' : 'TpquickquoteResultPage')
})

test.each([
  ['12-05-1968', '2000000', '1500000', undefined],
  ['12-05-1968', '2000000', '2500000', /^1.*56-60/],
  ['12-05-1968', '3000000', '1000000', /^2.*56-60/],
  ['12-05-1968', '', '1000000', /^3.*56-60/],
  ['12-05-1960', '1000000', '1500000', /above 61/],
  ['31-02-1960', '1000000', '1500000', undefined],
])('born on %s, %s above %s: %s', async (memberAge, selectedAmount, selectedDeductable, toast) => {
  const { app, toasts } = await startApp({ now: '2026-12-22' })
  await signIn(app)
  app.nav.push('LoadMorePage')
  const page = await front(app, LoadMorePage)
  toasts.length = 0
  Object.assign(page, { memberAge, selectedAmount, selectedDeductable })
  page.onOtherDateChange()
  expect(toasts).toEqual(toast ? [expect.stringMatching(toast)] : [])
  expect(page.memberAge).toBe(toast || memberAge.startsWith('31') ? '' : memberAge)
})
