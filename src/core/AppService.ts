import type { Phone } from '../phone/phone'
import type { Refusal, Ui } from '../ui/ui'
import type { Answer } from './answer'
import { decipher, encipher, toBase64 } from './cipher'
import type { Events } from './events'
import { asRefusal } from './refusals'
import type { Settings } from './settings'
import type { SessionStore } from './stores'
import { Tokens } from './tokens'

interface Manner {
  /** Sent before sign-in: default key, no token header, no token kept. */
  signedOut?: true
  /** The result member arrives as cipher text. */
  answerIsCipher?: true
  /** Without the loading indicator. */
  quiet?: true
  /** Sends the record without enciphering it, and takes no token from the answer. Forms are never enciphered. */
  plain?: true
  /** The answer does not come within a member that is named after the method. */
  bare?: true
  /** Another name that this member may have. */
  alsoNamed?: string
  /** A member that the data of a granted answer must have; an answer without it counts as none. */
  needs?: string
  /** Milliseconds after which the request counts as unanswered, where an upload needs more than `LONGEST_WAIT`. */
  longest?: number
}

interface Surroundings {
  settings: Settings
  phone: Phone
  ui: Ui
  fetch: typeof fetch
  session: SessionStore
  events: Events
}

/** The codes of an ended session. Only the check of a one-time password answers with the second. */
const SESSION_OVER = ['807', '870']

/** Milliseconds after which a request counts as unanswered: a lost network must not block the app for ever. */
const LONGEST_WAIT = 90_000

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

/** The only road to the back end. */
export class AppService {
  readonly baseUrl: string
  readonly appVersion: string
  readonly InternetDownMessage =
    'You are offline not able to proceed further. Please check you internet connection.'
  readonly EMandateMessage = 'Your mandate request is being confirmed.'

  /** 1 online, 0 offline. */
  globeNetworkStatus = 1
  networkStatus: 'Online' | 'Offline' = 'Online'
  canShowToast = true
  PaymentOptions = { IsCheque: '0', IsOnlinePG: '0', IsPaymentLink: '0' }

  private waiting = 0
  private readonly tokens: Tokens

  constructor(private readonly app: Surroundings) {
    this.baseUrl = app.settings.baseUrl
    this.appVersion = app.settings.appVersion
    this.tokens = new Tokens(app.session)
  }

  /** Sends a record and gives the answer; undefined if none came, or none that can be read. */
  ask<Data>(path: string, record: object, manner: Manner = {}): Promise<Answer<Data> | undefined> {
    const answer = this.exchange<Data>(path, record, manner)
    return manner.quiet ? answer : this.whileLoading(answer)
  }

  private async exchange<Data>(
    path: string,
    record: object,
    manner: Manner,
  ): Promise<Answer<Data> | undefined> {
    const { tokens } = this
    const request = manner.signedOut ? undefined : tokens.leave()
    try {
      const isPlain = manner.plain || record instanceof FormData
      const body = isPlain ? record : { request: this.encryptData(JSON.stringify(record), request?.token) }
      const results = await this.callService(path, body, request ? 'token' : '', manner.longest)
      const named = results[`${path.split('/').pop()}Result`] ?? results[manner.alsoNamed ?? '']
      const result = manner.bare ? results : named
      const answer = manner.answerIsCipher ? JSON.parse(this.decryptAES(result as string)) : result
      if (!answer) return undefined
      if (typeof answer.ReturnCode === 'number') answer.ReturnCode = String(answer.ReturnCode)
      if (request) {
        const isOver = SESSION_OVER.includes(answer.ReturnCode)
        if (isOver && (await tokens.replace(request))) return this.exchange(path, record, manner)
        const next = !manner.plain && answer.UserToken?.TokenId
        if (next) tokens.take(next, request)
      }
      const isHollow = manner.needs && answer.ReturnCode === '0' && !answer.Data?.[manner.needs]
      return isHollow ? undefined : (answer as Answer<Data>)
    } catch {
      return undefined
    } finally {
      if (request) tokens.end(request)
    }
  }

  /** Goes on with the token of a sign-in, or of a web page that has led back to the app. */
  keepToken(token: string | undefined) {
    if (token) this.tokens.restart(token)
  }

  /** Posts a body. The session's token goes along in a header, unless `header` is empty. */
  callService(
    path: string,
    body: object,
    header: string,
    longest?: number,
  ): Promise<Record<string, unknown>> {
    // Some products write a slash before the path, some do not. After two slashes some servers expect a host name.
    const address = this.baseUrl.replace(/\/$/, '') + path.replace(/^\/?/, '/')
    return this.post(address, body, header ? { CMHToken: this.tokenHeader() } : {}, longest)
  }

  /** A data file packaged with the app; undefined where it cannot be read. */
  async packagedFile<T>(name: string): Promise<T | undefined> {
    const answer = await this.app.fetch(this.app.settings.packagedFiles + name).catch(() => undefined)
    return answer?.ok ? answer.json().catch(() => undefined) : undefined
  }

  /** Asks for access to the health-account web page. Its service has its own host, and reads plain requests. */
  createAbhaToken(): Promise<Record<string, unknown>> {
    const address = this.app.settings.healthAccountService ?? `${this.baseUrl}RODazave.svc/ABHAProcess`
    return this.post(
      address,
      {},
      {
        Accept: 'application/json',
        // A request needs none of these, but this service may expect them.
        'Access-Control-Allow-Origin': this.baseUrl,
        'Access-Control-Allow-Methods': 'POST, GET, OPTIONS, PUT',
        origin: this.baseUrl,
      },
    )
  }

  encryptData(text: string, key?: string): string {
    return encipher(text, key || this.app.settings.defaultKey)
  }

  /** Deciphers an answer: these always come under the default key, never under the session's token. */
  decryptAES(text: string): string {
    return decipher(text, this.app.settings.defaultKey)
  }

  getBase64string(text: string): string {
    return toBase64(new TextEncoder().encode(text))
  }

  /** The query for a web page of the back end: a record enciphered with the session's token, and who is signed in. */
  webPageQuery(record: object) {
    const token = this.tokens.use()
    return {
      request: encodeURIComponent(this.encryptData(JSON.stringify(record), token)),
      tokenID: this.getBase64string(`${token}~${this.app.session.get('UserId')}`),
    }
  }

  /** Shows one indicator for all work under way, after `delay` milliseconds: short work then shows none. */
  presentServiceLoading(delay = 0) {
    if (++this.waiting === 1) this.app.ui.showLoading(delay)
  }

  stopLoading() {
    if (this.waiting && --this.waiting === 0) this.app.ui.hideLoading()
  }

  /** Shows the indicator until the work has ended. */
  async whileLoading<T>(work: Promise<T>, delay?: number): Promise<T> {
    this.presentServiceLoading(delay)
    try {
      return await work
    } finally {
      this.stopLoading()
    }
  }

  /** Shows one toast at a time. Of several in one action the first stays, until the next action brings another. */
  showToast(said: string | Refusal) {
    if (!this.canShowToast) return
    this.canShowToast = false
    queueMicrotask(() => {
      this.canShowToast = true
    })
    this.app.ui.closeToasts()
    this.app.ui.toast(asRefusal(said))
  }

  /** Empties a field whose entry is refused, and says why at that field. */
  refuseEntry<Name extends string>(form: { [name in Name]?: string }, field: Name, toast: string) {
    form[field] = ''
    this.showToast({ toast, field, stands: true })
  }

  logoutOnTokenIssue() {
    this.app.events.publish('invalid:tokenID')
  }

  initializeNetworkEvents() {
    const { events, phone } = this.app
    phone.network.onDisconnect(() => {
      if (this.networkStatus === 'Online') events.publish('network:offline')
      this.networkStatus = 'Offline'
    })
    phone.network.onConnect(() => {
      if (this.networkStatus === 'Offline') events.publish('network:online')
      this.networkStatus = 'Online'
    })
  }

  generateString(length: number): string {
    return Array.from({ length }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('')
  }

  private async post(address: string, body: object, headers: Record<string, string>, longest = LONGEST_WAIT) {
    const isForm = body instanceof FormData
    const patience = new AbortController()
    const end = setTimeout(() => patience.abort(), longest)
    try {
      const answer = await this.app.fetch(address, {
        method: 'POST',
        // The browser itself writes the content type of a form.
        headers: isForm ? headers : { 'Content-Type': 'application/json', ...headers },
        body: isForm ? body : JSON.stringify(body),
        signal: patience.signal,
      })
      if (!answer.ok) throw new Error(`The service answered ${answer.status}.`)
      return await answer.json()
    } finally {
      clearTimeout(end)
    }
  }

  private tokenHeader() {
    const { session } = this.app
    const parts = (['TokenId', 'UserId', 'SubUserCode', 'SubUserID'] as const).map(
      key => session.get(key) ?? '',
    )
    return this.getBase64string(parts.join('~'))
  }
}
