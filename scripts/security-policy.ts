import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

/** Writes into the start page what the app may load, and from which hosts. */
export function securityPolicy(): Plugin {
  let settings: Record<string, string | undefined>
  return {
    name: 'security-policy',
    configResolved({ env }) {
      settings = env
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { server }) {
        const styles = [...html.matchAll(/<style>(.*?)<\/style>/gs)].map(([, text]) => hashOf(text))
        // While developing, styles are added one by one, as texts without a known hash.
        const content = policyOf(settings, server ? ["'unsafe-inline'"] : styles)
        const attrs = { 'http-equiv': 'Content-Security-Policy', content }
        return [{ tag: 'meta', attrs, injectTo: 'head-prepend' }]
      },
    },
  }
}

const hashOf = (text: string) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`

/** The policy allows the app's own host, and those of the settings. */
export function policyOf(settings: Record<string, string | undefined>, styles: string[]): string {
  const { VITE_BASE_URL, VITE_HEALTH_ACCOUNT_SERVICE, VITE_MAP_TILES } = settings
  const sources = {
    'default-src': [],
    'style-src': styles,
    'img-src': ['blob:', 'data:', hostOf(VITE_MAP_TILES)],
    'connect-src': [hostOf(VITE_BASE_URL), hostOf(VITE_HEALTH_ACCOUNT_SERVICE)],
    // Gateways, banks and films bring their own addresses.
    'frame-src': ['https:', hostOf(VITE_BASE_URL)],
  }
  const allowed = Object.entries(sources).map(([kind, others]) =>
    [kind, "'self'", ...others].join(' ').trim(),
  )
  return [...allowed, "object-src 'none'", "base-uri 'none'", "form-action 'none'"].join('; ')
}

/** The rest of an address may hold names to be filled in. */
const hostOf = (address = '') => address.match(/^https?:\/\/[^/]+/)?.[0] ?? ''
