import type { Component } from 'vue'
import { Watched } from '../core/watched'
import type { App } from './app'

/** State and operations of one screen. Its view only binds to it. */
export abstract class Page<Params extends object = object> extends Watched {
  /** The view, loaded when it is first shown. Pages of the same kit inherit it. */
  static view: () => Promise<{ default: Component }>

  constructor(
    protected readonly app: App,
    readonly params: Params,
  ) {
    super()
  }

  get isSignedIn() {
    return this.app.session.isSignedIn
  }

  /** Called once, when the page is opened. */
  load?(): void
  /** Called each time the page comes to the front. */
  enter?(): void
  /** Called each time the page is covered or closed. */
  leave?(): void

  /** The phone's back button, on the few pages that have a use for it. */
  onBackButton?(): void

  /** The arrow in the page's bar. */
  onBackClick() {
    this.app.nav.pop()
  }
}
