import { Hono } from 'hono'
import { documentPages } from './pages/documents'
import { informationPages } from './pages/information'
import { kycPages } from './pages/kyc'
import { outbox } from './pages/outbox'
import { paymentPages } from './pages/payment'
import type { State } from './records'

/** The web pages that the app opens in its in-app browser, and the outbox. */
export const webPages = (state: State, now: () => Date, root: string) =>
  new Hono()
    .route('/', outbox(state, now, root))
    .route('/', kycPages(state, now))
    .route('/', paymentPages(state, now))
    .route('/', documentPages(state))
    .route('/', informationPages())
