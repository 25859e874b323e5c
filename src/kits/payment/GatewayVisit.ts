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

/** What each return page leads to; one that is not named is left alone. */
export type Handlers = Partial<Record<ReturnPage, () => void>> & {
  /** The customer has gone back from a return page, to try once more. */
  again?: () => void
}

/** Two open payment pages could charge twice. */
const open = new WeakMap<App, GatewayVisit>()

/** One visit to the gateway's web pages, from its opening to its end. */
export class GatewayVisit {
  /** The return page that is the last word so far; none while the customer is paying. */
  last?: ReturnPage
  /** Resolves to the last word at the end. */
  readonly closed: Promise<ReturnPage | undefined>
  private readonly browser: BrowserWindow
  private readonly seen = new Set<string>()
  private closing?: ReturnType<typeof setTimeout>

  /** `tokenPages`: those whose addresses bring the session's next token. */
  constructor(
    app: App,
    address: string,
    on: Handlers,
    { returnFolder, errorToast }: GatewayHabits,
    tokenPages: ReturnPage[],
  ) {
    open.get(app)?.close()
    open.set(app, this)
    this.browser = app.phone.openBrowser(address)
    this.closed = new Promise(resolve => this.browser.on('exit', () => resolve(this.last)))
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
        // Never once more after a success.
        if (this.succeeded) return this.close()
        if (this.last) on.again?.()
        this.last = undefined
        return
      }
      this.closing = setTimeout(() => this.close(), CLOSE_WAIT)
      // A success is the last word, and a page that loads twice acts once.
      if (this.succeeded || this.seen.has(address)) return
      this.seen.add(address)
      this.last = back.page
      if (tokenPages.includes(back.page)) app.service.keepToken(back.token)
      act()
    })
  }

  private get succeeded() {
    return this.last === 'Success' || this.last === 'SuccessEnach'
  }

  close() {
    this.browser.close()
  }
}
