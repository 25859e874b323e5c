import { markRaw } from 'vue'
import { AppService } from '../core/AppService'
import { Events } from '../core/events'
import type { AppData, VersionControl } from '../core/master-data'
import type { Settings } from '../core/settings'
import { type PersistentStore, SessionStore } from '../core/stores'
import type { Phone } from '../phone/phone'
import type { Ui } from '../ui/ui'
import { Navigation } from './navigation'

interface Surroundings {
  settings: Settings
  phone: Phone
  ui: Ui
  store: PersistentStore
  fetch: typeof fetch
}

/** The services and the state of the app, each in one instance. Views do not watch it. */
export class App {
  readonly settings: Settings
  readonly phone: Phone
  readonly ui: Ui
  readonly store: PersistentStore
  readonly session = new SessionStore()
  readonly events = new Events()
  readonly service: AppService
  readonly nav: Navigation
  /** Set at start-up if this version may not be used any longer: every sign-in page then asks for an update. */
  forcedUpdate?: VersionControl
  private readonly singles = new Map<unknown, unknown>()

  constructor({ settings, phone, ui, store, fetch }: Surroundings) {
    markRaw(this)
    this.settings = settings
    this.phone = phone
    this.ui = ui
    this.store = store
    this.service = new AppService({
      settings,
      phone,
      ui,
      fetch,
      session: this.session,
      events: this.events,
    })
    this.nav = new Navigation(this)
  }

  /** The master data of the last successful start. */
  get data(): AppData | undefined {
    return this.store.record<AppData>('AppData')
  }

  /** One instance for the whole run. */
  single<T>(Service: new (app: App) => T): T {
    return this.instance(this.singles, Service)
  }

  /** What a product remembers of the current sale: each sale has an instance of its own. */
  ofSale<T>(Memory: new (app: App) => T): T {
    return this.instance(this.session.sale.memories, Memory)
  }

  private instance<T>(known: Map<unknown, unknown>, Class: new (app: App) => T): T {
    if (!known.has(Class)) known.set(Class, new Class(this))
    return known.get(Class) as T
  }
}
