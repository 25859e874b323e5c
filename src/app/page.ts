import type { Component } from 'vue'
import { Watched } from '../core/watched'
import type { App } from './app'

/** State and operations of one screen. Its view only binds to it. */
export abstract class Page<Params extends object = object> extends Watched {
  /** Loaded when first shown; inherited from the kit. */
  static view: () => Promise<{ default: Component }>

  constructor(
    protected readonly app: App,
    readonly params: Params,
  ) {
    super()
  }

  /** Once, when opened. */
  load?(): void
  /** Each time it comes to the top. */
  enter?(): void
  /** Each time it is covered or closed. */
  leave?(): void

  /** The phone's back button, on the few pages that have a use for it. */
  onBackButton?(): void

  /** The arrow in the page's bar. */
  onBackClick() {
    this.app.nav.pop()
  }
}
