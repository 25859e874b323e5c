import { expect, test } from 'vitest'
import { ListPage } from '../../src/kits/listing/ListPage'
import type { ListDefinition } from '../../src/kits/listing/PagedList'
import { signIn } from '../sign-in'
import { startApp } from '../start-app'

interface Row {
  PolicyNo: string
}

const definition = (name: string): ListDefinition<Row> => ({
  path: `Dashboard.svc/${name}`,
  record: (PageNumber, searchText) => ({ PageNumber, searchText }),
  rows: ({ Quotes }) => Quotes,
})

class Lists extends ListPage {
  private filter = 'All'
  readonly lists = {
    issued: this.listOf(definition('Issued')),
    quotes: this.listOf(definition('Quotes')),
    bikes: this.listOf<Row>({
      ...definition('Bikes'),
      record: PageNumber => ({ PageNumber, searchText: this.filter }),
    }),
    whole: this.listOf<Row>({ ...definition('Whole'), whole: ['PolicyNo'] }),
  }

  choose(filter: string) {
    this.filter = filter
    return this.refresh()
  }
}

/** A page with lists whose answers the test gives: each holds one row, named by page and search. */
async function openLists() {
  const { app, toasts } = await startApp()
  await signIn(app)
  const asked: string[] = []
  const refusals = new Map<string, string>()
  app.service.ask = async (path: string, record: any) => {
    const name = `${path.split('/')[1]} ${record.PageNumber} ${record.searchText}`.trim()
    asked.push(name)
    await new Promise(setImmediate)
    const ReturnCode = refusals.get(name) ?? '0'
    if (ReturnCode === 'lost') return undefined
    return { ReturnCode, ReturnMsg: `Refused: ${name}`, Data: { Quotes: [{ PolicyNo: name }, null] } as any }
  }
  const page = new Lists(app, {})
  return { app, page, toasts, asked, refusals }
}

const numbers = (page: Lists) => page.list?.found.map(({ PolicyNo }: any) => PolicyNo)

test('each page is asked for once, until there are no further rows', async () => {
  const { page, asked, refusals } = await openLists()
  refusals.set('Issued 3', '101')
  await page.onTypeChange('issued')
  await Promise.all([page.list?.more(), page.list?.more()])
  await page.list?.more()
  await page.list?.more()
  expect(asked).toEqual(['Issued 1', 'Issued 2', 'Issued 3'])
  expect(numbers(page)).toEqual(['Issued 1', 'Issued 2'])
  expect([page.list?.ended, page.serviceResponsePopup]).toEqual([true, true])
})

test('a search begins anew, whatever is still under way, and ends with its tab', async () => {
  const { page, asked } = await openLists()
  await page.onTypeChange('quotes')
  const first = page.onTypeChange('issued')
  page.searchText = 'Rao'
  await page.onSearchClick()
  await first
  expect(numbers(page)).toEqual(['Issued 1 Rao'])

  await page.onTypeChange('quotes')
  await page.onTypeChange('issued')
  await page.onTypeChange('quotes')
  expect(asked).toEqual(['Quotes 1', 'Issued 1', 'Issued 1 Rao', 'Quotes 1', 'Issued 1'])
})

test('another filter fetches each list anew, once it is shown', async () => {
  const { page, asked } = await openLists()
  await page.onTypeChange('issued')
  await page.onTypeChange('bikes')
  await page.choose('Car')
  await page.onTypeChange('issued')
  await page.onTypeChange('bikes')
  expect(asked).toEqual(['Issued 1', 'Bikes 1 All', 'Bikes 1 Car', 'Issued 1'])
})

test('closing the search keeps the last one, and blanks search for nothing', async () => {
  const { page, toasts, asked } = await openLists()
  await page.onTypeChange('issued')
  page.searchText = 'Rao'
  await page.onSearchClick()
  page.searchBlock = true
  page.searchText = '  '
  await page.onSearchClick()
  expect(toasts.at(-1)).toBe('You need to enter your query before pressing search.')
  expect([page.searchBlock, asked.length]).toEqual([true, 2])
  page.onClosePopUp()
  expect([page.searchText, page.searchBlock]).toEqual(['Rao', false])
})

test('the phone searches a list that came whole', async () => {
  const { page, asked } = await openLists()
  await page.onTypeChange('whole')
  for (const [text, found] of [
    ['WHOLE', 1],
    ['e 1', 1],
    ['e 1 ', 1],
  ] as const) {
    page.searchText = text
    await page.onSearchClick()
    expect(numbers(page)).toHaveLength(found)
  }
  await page.list?.more()
  expect(asked).toEqual(['Whole 1'])
})

test.each([
  ['+91 98200 11012', '9820011012'],
  ['hkl2601 0000003', 'HKL-26-01-0000003-00-000'],
])('%s finds %s', async (text, PolicyNo) => {
  const { app, page } = await openLists()
  app.service.ask = async () =>
    ({ ReturnCode: '0', Data: { Quotes: [{ PolicyNo }, { PolicyNo: 'other' }] } }) as any
  await page.onTypeChange('whole')
  page.searchText = text
  await page.onSearchClick()
  expect(numbers(page)).toEqual([PolicyNo])
})

test('a row that comes alone makes a list of one', async () => {
  const { app, page } = await openLists()
  app.service.ask = async () => ({ ReturnCode: '0', Data: { Quotes: { PolicyNo: 'alone' } } }) as any
  await page.onTypeChange('issued')
  expect(numbers(page)).toEqual(['alone'])
})

test.each(['404', '500', '807', 'lost'])(
  'a list that is not granted (%s) says so and can be asked for again',
  async code => {
    const { page, refusals } = await openLists()
    refusals.set('Issued 2', code)
    await page.onTypeChange('issued')
    await page.list?.more()
    expect([page.serviceResponsePopup, page.list?.failed, page.list?.ended]).toEqual([false, true, false])
    refusals.clear()
    await page.list?.more()
    expect(numbers(page)).toEqual(['Issued 1', 'Issued 2'])
  },
)
