import type { App } from '../../app/app'

/**
 * A quote goes on where the policy is sold, after sign-in if need be: in a sale of its own, which remembers the same
 * choices. `prepare` tells it whom the quote was for.
 */
export function sell(app: App, buyPage: string, prepare?: () => void) {
  const { memories } = app.session.sale
  const begin = () => {
    // The quote keeps its own: memories replace what they hold, and change none of it.
    for (const [Memory, memory] of memories) Object.assign(app.ofSale(Memory as new () => object), memory)
    prepare?.()
  }
  return app.session.isSignedIn
    ? app.nav.begin(buyPage, {}, begin)
    : app.nav.begin('LoginPage', { buyPage }, begin)
}
