import type { App } from '../../app/app'

/**
 * A quote goes on where the policy is sold, after sign-in if need be: in a sale of its own, which `prepare` tells
 * whom and what it was for. On its page it stays as it is.
 */
export function sell(app: App, buyPage: string, prepare: () => void) {
  return app.session.isSignedIn
    ? app.nav.begin(buyPage, {}, prepare)
    : app.nav.begin('LoginPage', { buyPage }, prepare)
}
