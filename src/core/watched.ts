import { reactive } from 'vue'

/** What a view may watch: plain fields, set in callbacks and timers too. */
export abstract class Watched {
  constructor() {
    // biome-ignore lint/correctness/noConstructorReturn: every `this` of a subclass must be the watched object
    return reactive(this) as this
  }
}
