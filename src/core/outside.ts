import type { Phone } from '../phone/phone'

/** An address from an answer, where it may be opened: a page of the web, never a script or a file. */
export function safeAddress(address: string | undefined | null): string | undefined {
  try {
    const { protocol, href } = new URL(address ?? '')
    return ['https:', 'http:'].includes(protocol) ? href : undefined
  } catch {
    return undefined
  }
}

/** The only way to an address that came from outside. */
export function openOutside({ phone }: { phone: Phone }, address: string | undefined | null) {
  const safe = safeAddress(address)
  if (safe) phone.openOutside(safe)
}
