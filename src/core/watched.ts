import { reactive } from 'vue'

/** What a view may watch: plain fields, set in callbacks and timers too. */
export abstract class Watched {
  constructor() {
    // biome-ignore lint/correctness/noConstructorReturn: every `this` of a subclass must be the watched object
    return reactive(this) as this
  }
}

/** A record once more, with all that is in it. The browser's own way refuses what is watched. */
export const copy = <T>(record: T): T => JSON.parse(JSON.stringify(record))
