import { readFile } from 'node:fs/promises'
import { backend as createBackend } from '../backend/backend'
import { decipher, encipher } from '../backend/protocol'
import { App } from '../src/app/app'
import { MyApp } from '../src/app/MyApp'
import type { Page } from '../src/app/page'
import { now as clock, setClock } from '../src/core/clock'
import { settings } from '../src/core/settings'
import { PersistentStore, type Shelf } from '../src/core/stores'
import type { Question, Ui } from '../src/ui/ui'
import { inOtherForms, readBack } from './other-forms'
import { TestPhone } from './test-phone'

const baseUrl = 'http://insurer.test/'

/**
 * "unreachable": the request never arrives; "lost": the back end acts on it, but its answer gets lost;
 * "silent": no answer ever comes, nor a failure.
 */
export type Fault =
  'unreachable' | 'lost' | 'silent' | 'rubbish' | { ReturnCode: string; ReturnMsg?: string; Data?: unknown }

/** What outlives a run: the phone's stores and the back end. */
interface Kept {
  texts: Map<string, string>
  secrets: Map<string, string>
  backend: ReturnType<typeof createBackend>
}

interface Start {
  now?: string
  online?: boolean
  /** Faults that start-up itself shall meet, by path. */
  faults?: Record<string, Fault>
  /** The back end writes amounts, flags and lists as other insurers do. */
  otherForms?: boolean
  /** How long each request is on its way, and each answer. */
  journey?: () => Promise<unknown>
  /** A started app whose phone and back end this run goes on with. */
  earlier?: Kept
}

/** A whole app without a screen, on a back end of its own, with the sign-in page on its way. */
export async function startApp({
  now,
  online = true,
  faults: atStart = {},
  otherForms,
  journey,
  earlier,
}: Start = {}) {
  const today = now ? new Date(`${now}T12:00:00`) : new Date()
  setClock(() => new Date(today))
  const texts = earlier?.texts ?? new Map<string, string>()
  const secrets = earlier?.secrets ?? new Map<string, string>()
  const backend = earlier?.backend ?? createBackend({ now: clock })
  const toasts: string[] = []
  const questions: Question[] = []
  const requests: { path: string; record: any }[] = []
  /** By path; a function tells the fault of each request anew. */
  const faults = new Map<string, Fault | (() => Fault | undefined)>(Object.entries(atStart))
  /** What the user will answer to the next questions. */
  const answers: boolean[] = []

  const fetch: typeof globalThis.fetch = async (input, init) => {
    const url = new URL(String(input))
    const path = url.pathname.replace(/^\/+/, '')
    if (url.pathname.startsWith('/assets/')) return new Response(await readFile(`public${url.pathname}`))
    if (init?.method !== 'POST') return backend.app.request(url.href, init)
    const header = new Headers(init.headers).get('CMHToken')
    const token = header ? atob(header).split('~')[0] : undefined
    const isForm = init.body instanceof FormData
    const body = init.body instanceof FormData ? Object.fromEntries(init.body) : JSON.parse(String(init.body))
    const record = body.request ? JSON.parse(decipher(body.request, token || undefined)) : body
    requests.push({ path, record })
    if (otherForms && body.request) {
      const request = encipher(JSON.stringify(readBack(record)), token || undefined)
      init.body = JSON.stringify({ request })
    }
    const planned = faults.get(path)
    const fault = typeof planned === 'function' ? planned() : planned
    if (!phone.network.online || fault === 'unreachable') throw new TypeError('Failed to fetch')
    if (fault === 'silent') return new Promise(() => undefined)
    if (fault === 'rubbish') return new Response('<html>Service unavailable</html>')
    if (typeof fault === 'object') {
      const result = { ReturnMsg: '', UserToken: { TokenId: token }, Data: null, ...fault }
      return Response.json(isForm ? result : { [`${path.split('/').pop()}Result`]: result })
    }
    await journey?.()
    const answer = await backend.app.request(url.href, init)
    await journey?.()
    if (fault === 'lost') throw new TypeError('Failed to fetch')
    return otherForms && !isForm && answer.ok ? Response.json(inOtherForms(await answer.json())) : answer
  }

  /** Locked while the loading indicator is on: nobody can tap anything behind it. */
  const screen = { isLocked: false }
  const ui: Ui = {
    toast: ({ toast }) => void toasts.push(toast),
    closeToasts() {},
    showLoading() {
      screen.isLocked = true
    },
    hideLoading() {
      screen.isLocked = false
    },
    confirm: async question => {
      questions.push(question)
      return answers.shift() ?? false
    },
    closeTop: () => false,
  }
  const shelf: Shelf = {
    entries: async () => [...texts],
    set: async (key, value) => void texts.set(key, value),
  }
  const phone = new TestPhone(fetch, secrets)
  phone.network.online = online
  const app = new App({
    settings: { ...settings, baseUrl },
    phone,
    ui,
    store: await PersistentStore.open(shelf),
    fetch,
  })
  const root = new MyApp(app)
  return {
    app,
    root,
    phone,
    screen,
    toasts,
    questions,
    answers,
    requests,
    faults,
    backend,
    texts,
    secrets,
    otherForms,
  }
}

export type Started = Awaited<ReturnType<typeof startApp>>

export type PageClass<T extends Page = Page> = abstract new (...values: any[]) => T

/** The page in front, once it is of this class. */
export async function front<T extends Page>(app: App, pageClass: PageClass<T>): Promise<T> {
  await until(() => app.nav.top instanceof pageClass, `${pageClass.name} (in front: ${app.nav.topName})`)
  return app.nav.top as T
}

/** Taps the back arrow until this holds for the page in front. */
export function goBack(app: App, isThere: (page: Page) => boolean) {
  while (app.nav.top && !isThere(app.nav.top)) {
    const { top, topName } = app.nav
    top?.onBackClick()
    if (app.nav.top === top) throw new Error(`There is no way back from ${topName}.`)
  }
}

/** Taps the back arrow until a page of this kind is in front. */
export function goBackTo<T extends Page>(app: App, pageClass: PageClass<T>): T {
  goBack(app, page => page instanceof pageClass)
  return app.nav.top as T
}

/** How long a test waits for anything, in milliseconds. */
export const patience = { limit: 8000 }

/** Waits for a condition that answers or page loads will bring about. */
export async function until(condition: () => unknown, what: string | (() => string) = 'the condition') {
  const end = performance.now() + patience.limit
  while (!condition()) {
    if (performance.now() > end) {
      throw new Error(`Waited in vain for ${typeof what === 'string' ? what : what()}.`)
    }
    await new Promise(resolve => setImmediate(resolve))
  }
}
