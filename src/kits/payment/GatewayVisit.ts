import type { App } from '../../app/app'
import type { BrowserWindow } from '../../phone/phone'
import { type ReturnPage, returnPage } from './addresses'

/** The customer may read a return page for so long. */
const CLOSE_WAIT = 10_000

/** What each return page leads to; one that is not named here is left alone. */
export type Handlers = Partial<Record<ReturnPage, () => void>> & {
  /** The page whose token is not taken over. */
  oldTokenAfter?: ReturnPage
}

/** Two open payment pages could charge twice. */
const open = new WeakMap<App, GatewayVisit>()

/** One visit to the gateway's web pages, from its opening to its end. */
export class GatewayVisit {
  /** Resolves at the end: to the return page that was the last word, or undefined where that is missing. */
  readonly closed: Promise<ReturnPage | undefined>
  private readonly browser: BrowserWindow
  private readonly seen = new Set<ReturnPage>()
  private closing?: ReturnType<typeof setTimeout>

  constructor(app: App, address: string, on: Handlers) {
    open.get(app)?.close()
    open.set(app, this)
    let last: ReturnPage | undefined
    let wentOn = false
    this.browser = app.phone.openBrowser(address)
    this.closed = new Promise(resolve => this.browser.on('exit', () => resolve(wentOn ? undefined : last)))
    this.browser.on('loadstart', address => {
      clearTimeout(this.closing)
      const back = returnPage(address, app.service.baseUrl)
      const act = back && on[back.page]
      if (!act) {
        // From a return page the customer has gone back to pay once more: never after a success.
        wentOn = this.seen.size > 0
        if (this.succeeded) this.close()
        return
      }
      last = back.page
      this.closing = setTimeout(() => this.close(), CLOSE_WAIT)
      // A page that loads twice acts once, and a success is the last word.
      if (this.succeeded || this.seen.has(back.page)) return
      this.seen.add(back.page)
      if (back.page !== on.oldTokenAfter) app.service.keepToken(back.token)
      act()
    })
  }

  get succeeded() {
    return this.seen.has('Success') || this.seen.has('SuccessEnach')
  }

  close() {
    this.browser.close()
  }
}
