import { beforeAll, expect, test } from 'vitest'
import { DashboardListingNewPage } from '../../src/agent/dashboard/DashboardListingNewPage'
import { DashboardListingPage } from '../../src/agent/dashboard/DashboardListingPage'
import { DashboardNewPage } from '../../src/agent/dashboard/DashboardNewPage'
import { DashboardPage } from '../../src/agent/dashboard/DashboardPage'
import type { Page } from '../../src/app/page'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { goOn, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, type Started, startApp, until } from '../start-app'

let earlier: Started

/** One policy, and a proposal that was left after its first saves. */
beforeAll(async () => {
  const sale = { entry: 'BuyPage' }
  earlier = await sellUntil(sale, ResultPage)
  await earlier.app.nav.push(sale.entry)
  await goOn(earlier, sale, NomineePage)
})

const nextDay = async (now = '2026-12-23', user?: string) => {
  const started = await startApp({ now, earlier })
  await signIn(started.app, user)
  return started
}

async function open<T extends Page>({ app }: Started, kind: abstract new (...values: any[]) => T) {
  app.nav.push(kind.name)
  return front(app, kind)
}

const counts = (page: DashboardPage | DashboardNewPage) => page.figures.map(({ count }) => count)

test.each([
  ['2026-12-23', 'today', [0, 0, 0, 0]],
  ['2026-12-23', 'week', [1, 2, 1, 0]],
  ['2027-01-10', 'week', [0, 0, 0, 0]],
  ['2027-01-10', 'month', [1, 2, 1, 0]],
] as const)('on %s the figures of "%s" are those of the lists behind them', async (now, tab, expected) => {
  const started = await nextDay(now)
  const page = await open(started, DashboardPage)
  await until(() => page.bannnerImagesArray.length, 'the figures')
  page.onTabChange(tab)
  expect(counts(page)).toEqual(expected)
  for (const [i, { open }] of page.figures.entries()) {
    open()
    const { list } = await front(started.app, DashboardListingPage)
    await until(() => list?.ended, 'the list')
    expect(list?.found).toHaveLength(expected[i])
    started.app.nav.pop()
  }
})

test('a range of dates holds for the figures, their lists and the tabs; a refused one changes nothing', async () => {
  const started = await nextDay()
  const { app, faults, toasts } = started
  const page = await open(started, DashboardPage)
  await until(() => page.bannnerImagesArray.length, 'the figures')
  page.onTabChange('week')

  page.range.fromDate = '23-12-2026'
  page.range.toDate = '31-02-2026'
  await page.submitBtn()
  expect(toasts.at(-1)).toBe('Please enter To date to proceed.')
  page.range.toDate = '23-12-2026'
  faults.set('Dashboard.svc/GetDashBoardStats', 'unreachable')
  await page.submitBtn()
  expect([counts(page), page.statDuration, page.range.toDate, page.serviceResponsePopup]).toEqual([
    [1, 2, 1, 0],
    'week',
    '23-12-2026',
    false,
  ])
  faults.clear()
  await page.submitBtn()
  expect([counts(page), page.statDuration]).toEqual([[0, 0, 0, 0], 'all'])

  // There is no figure for e-proposals.
  page.onBlockClick(5)
  page.onBlockClick(1)
  const list = await front(app, DashboardListingPage)
  await until(() => list.list?.ended, 'the list')
  expect(list.list?.found).toEqual([])
  // With all dates, the figure no longer says how long the list is.
  list.showAllDates()
  await until(() => list.list?.ended && list.list.found.length, 'all policies')
})

test('a list says which days it shows, and each tab begins anew with all dates', async () => {
  const started = await nextDay()
  const figures = await open(started, DashboardPage)
  await until(() => figures.bannnerImagesArray.length, 'the figures')
  figures.onTabChange('today')
  figures.onBlockClick(2)
  const page = await front(started.app, DashboardListingPage)
  const shown = async () => {
    await until(() => page.list?.ended, 'the list')
    return [page.dates, page.list?.found.length, started.requests.at(-1)?.record]
  }
  const always = { fromdate: 'all', todate: 'all' }
  expect(await shown()).toEqual(['Today', 0, always])
  page.onTypeChange('quotes_generated')
  expect(await shown()).toEqual(['Today', 0, always])
  page.showAllDates()
  expect(await shown()).toEqual(['All dates', 2, always])

  page.range.toDate = '31-02-2026'
  page.onSubmitClick()
  expect(started.toasts.at(-1)).toBe('Please enter To date to proceed.')
  page.range.toDate = '21-12-2026'
  page.onSubmitClick()
  expect(await shown()).toEqual(['Until 21-12-2026', 0, { fromdate: '', todate: '21-12-2026' }])
  Object.assign(page.range, { fromDate: '22-12-2026', toDate: '21-12-2026' })
  page.onSubmitClick()
  expect([started.toasts.at(-1), page.dates]).toEqual([
    'Please select correct date range.',
    'Until 21-12-2026',
  ])
  page.onTypeChange('policy_incomplete')
  expect(await shown()).toEqual(['All dates', 1, always])
})

test.each([
  ['2026-12-23T23:59:59', true],
  ['2026-12-23T10:00:00', false],
  ['24/12/2027', true],
  ['23-12-2026', true],
  ['22-12-2026', false],
  ['24-12-2027 23:59', true],
  ['23/12/2026 9:30', false],
  ['', false],
  [null, false],
])('a policy that ends on "%s" is active on 23-12-2026 at noon: %s', async (PolicyEndDate, isActive) => {
  const started = await nextDay()
  const Data = { Quotes: [{ PolicyNo: 'one', PolicyEndDate }] }
  started.faults.set('Dashboard.svc/GetPoliciesIssued', { ReturnCode: '0', Data })
  started.app.nav.push('DashboardListingPage', { Type: 1 })
  const page = await front(started.app, DashboardListingPage)
  page.activeStatus = true
  await until(() => page.list?.ended, 'the list')
  expect(page.list?.found.filter(page.isShown)).toHaveLength(isActive ? 1 : 0)
})

test('the second dashboard counts by the back end, and its lists come page by page', async () => {
  const started = await nextDay()
  const page = await open(started, DashboardNewPage)
  await until(() => page.figures[0].count, 'the figures')
  expect(counts(page)).toEqual([1, 2, 1])
  await page.onTabChange('week')
  expect(page.figures[0].chart).toEqual({ columns: [{ title: '22', value: 1 }], headroom: 2 })

  page.onBlockClick('quotes_generated')
  const lists = await front(started.app, DashboardListingNewPage)
  await until(() => lists.list?.PageNumber, 'the first page')
  await lists.list?.more()
  expect([lists.list?.rows.length, lists.list?.ended]).toEqual([2, true])
  const members = Object.entries(started.requests.at(-1)?.record ?? {})
  expect(members).toEqual([
    ['fromdate', 'all'],
    ['todate', 'all'],
    ['PageNumber', 2],
    ['searchText', ''],
  ])
  const sold = lists.list?.rows.find(({ PolicyNo }) => PolicyNo)
  expect(sold && [lists.canContinue(sold), lists.canSend(sold)]).toEqual([false, false])
  const quote = lists.list?.rows.find(({ PolicyNo }) => !PolicyNo)
  expect(quote && [lists.canSend(quote), lists.canSend({ ...quote, UID: undefined })]).toEqual([true, false])
  await lists.onTypeChange('policy_incomplete')
  const unfinished = lists.list?.rows[0]
  expect(unfinished && lists.canContinue({ ...unfinished, PolicyNo: 'provisional' })).toBe(true)
})

test('banners are kept whole, whatever they hold', async () => {
  const started = await nextDay()
  const Banner = [{ Image: 'june.png' }]
  started.faults.set('Dashboard.svc/GetDashboardBanners', { ReturnCode: '0', Data: { Banner } })
  const page = await open(started, DashboardPage)
  await until(() => page.bannnerImagesArray.length, 'the banner')
  expect(page.bannnerImagesArray).toEqual(Banner)
})

test('figures that the back end leaves out are noughts', async () => {
  const started = await nextDay()
  const counted = { PolicyData: { createdOn: null, PolicyCount: '5' }, AllCount: '5' }
  const Data = { AllPolicyIssued: null, AllQuotesGenerated: counted }
  started.faults.set('Dashboard.svc/GetDashBoardStats_V1', { ReturnCode: '0', Data })
  const page = await open(started, DashboardNewPage)
  await until(() => page.status === 'arrived', 'the figures')
  expect(page.figures.map(({ count, chart }) => [count, chart?.columns])).toEqual([
    [0, []],
    ['5', [{ title: '', value: 5 }]],
    [0, undefined],
  ])
})

test('nobody sees or continues what another agent sold', async () => {
  const started = await nextDay('2026-12-23', '20011002')
  const page = await open(started, DashboardPage)
  await until(() => page.bannnerImagesArray.length, 'the figures')
  expect(counts(page)).toEqual([0, 0, 0, 0])
  const lists = await open(started, DashboardListingPage)
  const [{ PolicyNo }] = started.backend.state.policies
  await lists.getPDF(PolicyNo)
  expect(lists.serviceMessage).toBe('This policy was not found.')
  const [proposal] = Object.values(started.backend.state.proposals).slice(-1)
  lists.serviceMessage = ''
  await lists.callHalfFilledDetails({ ...proposal, PID: proposal.pID } as any)
  expect(lists.serviceMessage).toBe('This quotation was not found.')
})
