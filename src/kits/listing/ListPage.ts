import { ServicePage } from '../../app/service-page'
import { openDocument } from './document'
import { type ListDefinition, PagedList } from './PagedList'

/** A page with lists, one of them on show, and one search for all. */
export abstract class ListPage<Params extends object = object> extends ServicePage<Params> {
  /** Each list by the value of its tab. */
  // biome-ignore lint/suspicious/noExplicitAny: their rows differ
  abstract readonly lists: Record<string, PagedList<any>>
  /** The tab on show. */
  policy_type = ''
  searchText = ''
  /** The search is open. */
  searchBlock = false
  /** The text that was last searched for. */
  cancelsearch = ''

  protected listOf<Row extends object>(definition: ListDefinition<Row>): PagedList<Row> {
    return new PagedList(this.app, definition, answer => this.refuse(answer))
  }

  // biome-ignore lint/suspicious/noExplicitAny: as above
  get list(): PagedList<any> | undefined {
    return this.lists[this.policy_type]
  }

  /** Shows another tab, which ends a search. */
  onTypeChange(type: string) {
    if (this.list?.searchText) Object.assign(this.list, { searchText: '', stale: true })
    this.searchText = ''
    this.policy_type = type
    return this.list?.show()
  }

  /** After another filter: the list on show begins anew at once, the others when they are next shown. */
  protected refresh() {
    for (const list of Object.values(this.lists)) list.stale = true
    return this.list?.show()
  }

  onSearchClick() {
    // Phones put a blank behind each suggested word.
    const text = this.searchText.trim()
    if (text) return this.search(text)
    const toast = 'You need to enter your query before pressing search.'
    this.app.service.showToast({ toast, field: 'searchText' })
  }

  get foundText() {
    return `Found for "${this.list?.searchText}"`
  }

  cancelSearch() {
    return this.search('')
  }

  onClosePopUp() {
    this.searchBlock = false
    this.searchText = this.cancelsearch
  }

  private search(text: string) {
    this.searchBlock = false
    this.searchText = this.cancelsearch = text
    for (const list of Object.values(this.lists)) if (list !== this.list) list.stale = true
    return this.list?.search(text)
  }

  openPolicy(policyno: string, path?: string) {
    return openDocument(this.app, policyno, answer => this.refuse(answer), path)
  }
}
