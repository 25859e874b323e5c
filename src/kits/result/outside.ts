import type { App } from '../../app/app'

/** An address from an answer, where it may be opened: over a safe connection, or at the back end's own place. */
export function safeAddress(address: string | undefined | null, base: string): string | undefined {
  if (!address || !URL.canParse(address)) return undefined
  const { protocol, origin, href } = new URL(address)
  return protocol === 'https:' || origin === new URL(base).origin ? href : undefined
}

/** The only way to an address that came from outside. */
export function openOutside(app: App, address: string | undefined | null) {
  const safe = safeAddress(address, app.service.baseUrl)
  if (safe) app.phone.openBrowser(safe)
}
