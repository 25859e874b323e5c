import type { App } from '../../app/app'
import type { BrowserWindow } from '../../phone/phone'
import { type ReturnPage, returnPage } from './addresses'

/** The customer may read a return page for so long. */
const CLOSE_WAIT = 10_000

type Handlers = Partial<Record<ReturnPage, (token?: string) => void>> & {
  /** The visit ended on the customer's own cancel. */
  cancelled?(): void
}

/** Two open payment pages could charge twice. */
const open = new WeakMap<App, GatewayVisit>()

/** One visit to the gateway's web pages, from its opening to its end. */
export class GatewayVisit {
  private readonly browser: BrowserWindow
  private readonly seen = new Set<ReturnPage>()

  constructor(app: App, address: string, on: Handlers) {
    open.get(app)?.close()
    open.set(app, this)
    let last: ReturnPage | undefined
    this.browser = app.phone.openBrowser(address)
    this.browser.on('exit', () => {
      if (last === 'Cancel' && !this.succeeded) on.cancelled?.()
    })
    this.browser.on('loadstart', address => {
      const back = returnPage(address, app.service.baseUrl)
      last = back?.page
      const act = back && on[back.page]
      // A page that loads twice acts once, and a success is the last word.
      if (!act || this.succeeded || this.seen.has(back.page)) return
      this.seen.add(back.page)
      setTimeout(() => this.close(), CLOSE_WAIT)
      act(back.token)
    })
  }

  get succeeded() {
    return this.seen.has('Success') || this.seen.has('SuccessEnach')
  }

  close() {
    this.browser.close()
  }
}
