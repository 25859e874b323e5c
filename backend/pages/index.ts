import { Hono } from 'hono'
import type { State } from '../records'
import { documentPages } from './documents'
import { informationPages } from './information'
import { kycPages } from './kyc'
import { outbox } from './outbox'
import { paymentPages } from './payment'

/** The web pages that the app opens in its in-app browser, and the outbox. */
export const webPages = (state: State, now: () => Date, root: string) =>
  new Hono()
    .route('/', outbox(state, now, root))
    .route('/', kycPages(state, now))
    .route('/', paymentPages(state, now))
    .route('/', documentPages(state))
    .route('/', informationPages())
