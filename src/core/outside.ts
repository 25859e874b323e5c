import type { Phone } from '../phone/phone'

/** An address from an answer if it is safe to open: a web page, never a script or a local file. */
export function safeAddress(address: string | undefined | null): string | undefined {
  try {
    const { protocol, href } = new URL(address ?? '')
    return ['https:', 'http:'].includes(protocol) ? href : undefined
  } catch {
    return undefined
  }
}

/** Opens an address that came from outside, if it is safe. Pages must not give such an address to the phone itself. */
export function openOutside({ phone }: { phone: Phone }, address: string | undefined | null) {
  const safe = safeAddress(address)
  if (safe) phone.openOutside(safe)
}
