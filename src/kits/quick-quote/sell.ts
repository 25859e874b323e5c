import type { App } from '../../app/app'

/**
 * A quote goes on where the policy is sold, after sign-in if need be: in a sale of its own, which `prepare` tells
 * what was chosen. On its page it stays as it is.
 */
export function sell(app: App, buyPage: string, quote: unknown[], prepare?: () => void) {
  const [page, params] = app.session.isSignedIn
    ? [buyPage, { preLoginData: quote }]
    : ['LoginPage', { preLoginQuickQuote: true, buyPage, preLoginQuickQuoteData: quote }]
  return app.nav.begin(page, params, prepare)
}
