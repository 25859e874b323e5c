import type { App } from '../../app/app'

/**
 * Goes on from a quick quote to the policy, after sign-in if need be. That is a new sale, which begins with the same
 * choices; `prepare` tells it whom the quote was for.
 */
export function sell(app: App, buyPage: string, prepare?: () => void) {
  const { memories } = app.session.sale
  const begin = () => {
    // A shallow copy leaves the quote as it is: memories replace their values, and never change them.
    for (const [Memory, memory] of memories) Object.assign(app.ofSale(Memory as new () => object), memory)
    prepare?.()
  }
  return app.session.isSignedIn
    ? app.nav.begin(buyPage, {}, begin)
    : app.nav.begin('LoginPage', { buyPage }, begin)
}
