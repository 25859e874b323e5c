import { markRaw } from 'vue'
import type { App } from '../../app/app'
import { type Answer, listOf, type Refuse } from '../../core/answer'
import { Watched } from '../../core/watched'

export interface ListDefinition<Row> {
  path: string
  /** The request for a page; the first is 1. */
  record(page: number, search: string): object
  /** The rows in an answer's `Data`. Some services send a single row without a list around it. */
  // biome-ignore lint/suspicious/noExplicitAny: each service has a form of its own
  rows(data: any): Row | null | undefined | (Row | null | undefined)[]
  /** One answer holds all rows, and the phone searches these fields of them. */
  whole?: (keyof Row)[]
  /** The code of success, where it is not "0". */
  granted?: '200'
}

/** Whether the back end says that there are no further rows. */
const isEnd = ({ ReturnCode, ReturnMsg }: Answer) =>
  ReturnCode === '101' || (ReturnCode === '404' && ReturnMsg === 'Data not found')

/** A number without blanks, hyphens and the country code of a phone. */
const joined = (number: string) => number.replace(/^\+91|[\s-]/g, '')

/** Whether a value holds a text, both in small letters. Numbers are found however they are grouped. */
const holds = (value: string, text: string) =>
  value.includes(text) || (/\d{5}/.test(joined(text)) && joined(value).includes(joined(text)))

/** A list that is fetched page by page, as its end comes into sight. */
export class PagedList<Row extends object = object> extends Watched {
  rows: Row[] = []
  /** The last page that has arrived. */
  PageNumber = 0
  /** There are no further rows. */
  ended = false
  /** It is fetched anew when it is next shown. */
  stale = true
  /** The last request was not granted: the user decides when to try again. */
  failed = false
  searchText = ''
  private waiting = false
  private sent = 0

  constructor(
    private readonly app: App,
    private readonly definition: ListDefinition<Row>,
    private readonly refuse: Refuse,
  ) {
    super()
  }

  /** The phone holds all rows at once, and searches them. */
  get isWhole() {
    return !!this.definition.whole
  }

  /** The rows to show: the phone filters a whole list, the back end any other. */
  get found(): Row[] {
    const text = this.searchText.toLowerCase()
    const { whole } = this.definition
    if (!whole || !text) return this.rows
    return this.rows.filter(row => whole.some(name => holds(String(row[name] ?? '').toLowerCase(), text)))
  }

  /** Called when its tab comes to the front. */
  async show() {
    if (this.stale) await this.reload()
  }

  /** Fetches the list from the first page on; answers to earlier requests no longer count. */
  async reload() {
    this.rows = []
    this.PageNumber = 0
    this.ended = false
    await this.fetchNext()
  }

  /** Fetches the next page, now that the end is in sight. */
  async more() {
    if (!this.waiting && !this.ended) await this.fetchNext()
  }

  /** Looks for a text; an empty one finds all. */
  async search(text: string) {
    this.searchText = text
    if (!this.definition.whole) await this.reload()
  }

  private async fetchNext() {
    const { service, session } = this.app
    if (!session.isSignedIn) return service.logoutOnTokenIssue()
    const { path, record, rows, whole, granted = '0' } = this.definition
    const page = this.PageNumber + 1
    const number = ++this.sent
    this.waiting = true
    this.stale = this.failed = false
    const quiet = page > 1 || undefined
    const answer = await service.ask(path, record(page, whole ? '' : this.searchText), { quiet })
    if (number !== this.sent) return
    this.waiting = false
    if (answer?.ReturnCode === granted) {
      const received = listOf<Row>(answer.Data ? rows(answer.Data) : [])
      this.rows = markRaw([...this.rows, ...received])
      this.PageNumber = page
      this.ended = !!whole || !received.length
    } else if (answer && isEnd(answer)) {
      this.ended = true
    } else {
      this.failed = true
      this.stale = !this.rows.length
      this.refuse(answer)
    }
  }
}
