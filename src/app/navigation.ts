import { shallowReactive } from 'vue'
import { NO_ANSWER } from '../core/answer'
import { Sale } from '../core/sale'
import type { App } from './app'
import type { Page } from './page'
import { byClass } from './page-files'

/** Each page has a file with the name of its class. These are the pages around sign-in and home. */
const frontDoor = byClass(import.meta.glob('../agent/*Page.ts'))

/** The module that holds a page's class; nothing where no page has that name. */
async function moduleOf(name: string) {
  const file = frontDoor.get(name) ?? (await import('./journeys')).journeys.get(name)
  return file?.()
}

/** The one stack of pages. Only the page in front has a view. */
export class Navigation {
  readonly pages = shallowReactive<Page[]>([])
  /** The name by which each page was opened: a build shortens the names of the classes themselves. */
  private readonly names = new WeakMap<Page, string>()
  /** The sale to which each covered page belongs. */
  private readonly sales = new WeakMap<Page, Sale>()
  private opening?: { name: string; page: Promise<Page | undefined> }

  constructor(private readonly app: App) {}

  get top(): Page | undefined {
    return this.pages.at(-1)
  }

  get topName(): string | undefined {
    return this.top && this.names.get(this.top)
  }

  /** Opens a page by its class name. A second tap while it is being loaded opens nothing more. */
  push(name: string, params: object = {}): Promise<Page | undefined> {
    if (this.opening?.name === name) return this.opening.page
    const page = this.open(name, params).finally(() => {
      if (this.opening?.page === page) this.opening = undefined
    })
    this.opening = { name, page }
    return page
  }

  /** Opens the first page of a new sale, which `prepare` can fill beforehand. The page in front keeps its own sale. */
  begin(name: string, params: object = {}, prepare?: () => void) {
    const { session } = this.app
    const { sale } = session
    session.sale = new Sale()
    prepare?.()
    const page = this.push(name, params)
    session.sale = sale
    return page
  }

  pop() {
    if (this.pages.length < 2) return
    this.change(() => {
      this.pages.pop()
      const { session } = this.app
      session.sale = (this.top && this.sales.get(this.top)) ?? session.sale
    })
  }

  /** Loads a page's code ahead of its first use. */
  prepare(name: string) {
    moduleOf(name).catch(() => undefined)
  }

  /** Puts a page that already exists in front. */
  show(page: Page) {
    this.change(() => this.put(page))
  }

  /** A page's class. If there is none, the user is told why, and the result is undefined. */
  async classOf(name: string) {
    const { service } = this.app
    const module = await service.whileLoading(moduleOf(name), 300).catch(() => 'no answer' as const)
    if (module && module !== 'no answer') return module[name]
    service.showToast(module ? NO_ANSWER : 'This is not available in the app yet.')
    return undefined
  }

  private async open(name: string, params: object) {
    const { session } = this.app
    const { sale } = session
    const PageClass = await this.classOf(name)
    if (!PageClass) return undefined
    // While the class was loading, the user may have gone back to a page of another sale.
    return this.change(() => {
      session.sale = sale
      const page = new PageClass(this.app, params)
      this.names.set(page, name)
      return this.put(page)
    })
  }

  private put(page: Page) {
    // Nobody goes back from a home page that was used. The pages below are given up: the first one fills their places.
    if (this.topName === 'LandingScreenPage') this.pages.fill(this.pages[0], 1, -1)
    this.pages.push(page)
    page.load?.()
    return page
  }

  private change<T>(step: () => T): T {
    if (this.top) this.sales.set(this.top, this.app.session.sale)
    this.top?.leave?.()
    this.app.ui.closeToasts()
    const result = step()
    this.top?.enter?.()
    return result
  }
}
