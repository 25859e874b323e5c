import type { Phone } from '../phone/phone'
import type { AppService } from './AppService'

interface Surroundings {
  service: AppService
  phone: Phone
}

/** An address from an answer, where it may be opened: over a safe connection, or at the back end's own place. */
export function safeAddress(address: string | undefined | null, base: string): string | undefined {
  try {
    const { protocol, origin, href } = new URL(address ?? '')
    return protocol === 'https:' || origin === new URL(base).origin ? href : undefined
  } catch {
    return undefined
  }
}

/** The only way to an address that came from outside. */
export function openOutside({ service, phone }: Surroundings, address: string | undefined | null) {
  const safe = safeAddress(address, service.baseUrl)
  if (safe) phone.openBrowser(safe)
}
