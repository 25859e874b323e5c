import type { Page } from '../../src/app/page'
import { ServicePage } from '../../src/app/service-page'
import type { Sale } from '../selling'
import { type Started, until } from '../start-app'
import { Line } from './line'

/** What can be done on a page, beside going on. */
export type Detours = Record<string, () => unknown>

/** How a seller works with a kind of page. */
export interface Station<P extends Page, S extends Seller> {
  /** Compares what the page shows with what was entered last. */
  look?(page: P, seller: S): unknown
  detours?(page: P, seller: S): Detours
  /** Enters what is still missing, and taps what leads on. */
  goOn(page: P, seller: S): unknown
}

/** Sells any kind of product to one customer. */
export abstract class Seller {
  /** All that was done so far. */
  readonly steps: string[] = []
  /** The place of the sale's first page. */
  private first = 0
  /** Chooses among all that can be done. */
  pick: <T>(list: readonly T[]) => T = ([first]) => first

  constructor(
    /** The app, which is started anew on another day. */
    public started: Started,
    readonly sale: Sale,
    readonly line = new Line(),
  ) {}

  /** The same for another customer. */
  abstract stranger(): Seller
  /** The toasts that only inform: they refuse nothing, and say nothing that could be false. */
  protected abstract readonly informing: RegExp

  /** What the user reads over the page. */
  get said(): string[] {
    const { page, started, informing } = this
    return [
      ...started.toasts.filter(toast => !informing.test(toast)),
      ...(page instanceof ServicePage && !page.serviceResponsePopup ? [page.serviceMessage] : []),
    ]
  }

  get page() {
    return this.started.app.nav.top
  }
  get pageName() {
    return this.started.app.nav.topName
  }

  /** The page in front is the first one of the sale. */
  begin() {
    this.first = this.started.app.nav.pages.length - 1
  }
  get earlier() {
    return this.started.app.nav.pages.slice(this.first, -1)
  }

  /** Waits until a tap has led to another page, or the app has said why it does not. */
  async tap(work: unknown, page = this.page) {
    await work
    await until(() => this.page !== page || this.said.length, `what follows ${this.pageName}`)
  }
}
