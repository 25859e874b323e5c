import type { Bundle } from './bundle'

/** What was put together in this sale. */
export class LastChoice {
  bundle?: Bundle
}
