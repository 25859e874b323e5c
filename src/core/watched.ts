import { reactive } from 'vue'

/** Views update when a field of such an object changes, even if a callback or a timer has set it. */
export abstract class Watched {
  constructor() {
    // biome-ignore lint/correctness/noConstructorReturn: every `this` of a subclass must be the watched object
    return reactive(this) as this
  }
}

/** A deep copy. The browser's `structuredClone` fails for watched objects. */
export const copy = <T>(record: T): T => JSON.parse(JSON.stringify(record))
