import type { App } from '../../app/app'
import type { BrowserWindow } from '../../phone/phone'
import { type ReturnPage, returnPage } from './addresses'

/** How many milliseconds a return page stays open for the customer to read it. */
const CLOSE_WAIT = 10_000

const FAULT = 'Oops ! Something went wrong.'

/** How a product's gateway behaves. */
export interface GatewayHabits {
  /** Return pages may lie in any folder of the back end's host, and a page that cannot be loaded ends the visit. */
  returnFolder?: 'any'
  /** The gateway's error page brings up a toast. */
  errorToast?: true
}

/** What is done at each return page. One without an entry does not end the visit. */
export type Handlers = Partial<Record<ReturnPage, () => void>>

/** The visit under way. The next one closes it, because two open payment pages could charge twice. */
const open = new WeakMap<App, GatewayVisit>()

/** One visit to the gateway's web pages: it ends with the first return page, which the customer may still read. */
export class GatewayVisit {
  /** Resolves once the window has closed: to the return page, or to undefined where none was reached. */
  readonly closed: Promise<ReturnPage | undefined>
  private readonly browser: BrowserWindow

  /** `tokenPages`: the return pages whose addresses bring the session's next token. */
  constructor(
    app: App,
    address: string,
    on: Handlers,
    { returnFolder, errorToast }: GatewayHabits,
    tokenPages: ReturnPage[],
  ) {
    open.get(app)?.close()
    open.set(app, this)
    let last: { page: ReturnPage; address: string } | undefined
    this.browser = app.phone.openBrowser(address)
    this.closed = new Promise(resolve => this.browser.on('exit', () => resolve(last?.page)))
    if (returnFolder) {
      this.browser.on('loaderror', () => {
        this.close()
        if (!last) app.service.showToast(FAULT)
      })
    }
    this.browser.on('loadstart', address => {
      // After a return page nobody watches the window: a further payment there would go unnoticed.
      if (last) return last.address === address ? undefined : this.close()
      const back = returnPage(address, app.service.baseUrl, returnFolder)
      const act = back && on[back.page]
      if (!act) {
        if (errorToast && back?.page === 'Error') app.service.showToast(FAULT)
        return
      }
      last = { page: back.page, address }
      setTimeout(() => this.close(), CLOSE_WAIT)
      if (tokenPages.includes(back.page)) app.service.keepToken(back.token)
      act()
    })
  }

  close() {
    this.browser.close()
  }
}
