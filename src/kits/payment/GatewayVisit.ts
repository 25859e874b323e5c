import type { App } from '../../app/app'
import type { BrowserWindow } from '../../phone/phone'
import { type ReturnPage, returnPage } from './addresses'

/** The customer may read a return page for so long. */
const CLOSE_WAIT = 10_000

const FAULT = 'Oops ! Something went wrong.'

/** How a product's gateway behaves. */
export interface GatewayHabits {
  /** Return pages lie in any folder of the back end's own address, and a page that cannot be loaded ends the visit. */
  returnFolder?: 'any'
  /** The gateway's error page is told by a toast. */
  errorToast?: true
}

/** What each return page leads to, with the token that its address brought; one that is not named is left alone. */
export type Handlers = Partial<Record<ReturnPage, (token?: string) => void>> & {
  /** Before either page of success acts. */
  succeeded?: () => void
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

  constructor(app: App, address: string, on: Handlers, { returnFolder, errorToast }: GatewayHabits = {}) {
    open.get(app)?.close()
    open.set(app, this)
    let last: ReturnPage | undefined
    let wentOn = false
    this.browser = app.phone.openBrowser(address)
    this.closed = new Promise(resolve => this.browser.on('exit', () => resolve(wentOn ? undefined : last)))
    if (returnFolder) {
      this.browser.on('loaderror', () => {
        this.close()
        if (!this.succeeded) app.service.showToast(FAULT)
      })
    }
    this.browser.on('loadstart', address => {
      clearTimeout(this.closing)
      const back = returnPage(address, app.service.baseUrl, returnFolder)
      const act = back && on[back.page]
      if (!act) {
        if (errorToast && back?.page === 'Error') app.service.showToast(FAULT)
        // From a return page the customer has gone back to pay once more: never after a success.
        wentOn = this.seen.size > 0
        if (this.succeeded) this.close()
        return
      }
      this.closing = setTimeout(() => this.close(), CLOSE_WAIT)
      // A success is the last word.
      if (this.succeeded) return
      last = back.page
      // A page that loads twice acts once.
      if (this.seen.has(back.page)) return
      this.seen.add(back.page)
      if (this.succeeded) on.succeeded?.()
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
