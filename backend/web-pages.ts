import { Hono } from 'hono'
import type { State } from './state'

/** The web pages that the app opens in its in-app browser, and the outbox. */
export function webPages(_state: State, _now: () => Date) {
  return new Hono()
}
