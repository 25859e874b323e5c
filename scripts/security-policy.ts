import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

/** Writes into the start page what the app may load, and from where: from its own host and those of the settings. */
export function securityPolicy(): Plugin {
  let settings: Record<string, string | undefined>
  return {
    name: 'security-policy',
    configResolved: ({ env }) => {
      settings = env
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { server }) {
        const { VITE_BASE_URL, VITE_HEALTH_ACCOUNT_SERVICE, VITE_MAP_TILES } = settings
        const styles = [...html.matchAll(/<style>(.*?)<\/style>/gs)].map(([, text]) => hashOf(text))
        const policy = {
          'default-src': ["'none'"],
          'script-src': ["'self'"],
          // While developing, styles come one by one, as texts.
          'style-src': ["'self'", ...(server ? ["'unsafe-inline'"] : styles)],
          'img-src': ["'self'", 'blob:', hostOf(VITE_MAP_TILES)],
          'connect-src': ["'self'", hostOf(VITE_BASE_URL), hostOf(VITE_HEALTH_ACCOUNT_SERVICE)],
          // Gateways, banks and films name their own addresses.
          'frame-src': ["'self'", 'https:', hostOf(VITE_BASE_URL)],
          'manifest-src': ["'self'"],
          'worker-src': ["'self'"],
          'base-uri': ["'none'"],
          'form-action': ["'none'"],
        }
        const content = Object.entries(policy).map(([name, sources]) => [name, ...sources].join(' ').trim())
        const attrs = { 'http-equiv': 'Content-Security-Policy', content: content.join('; ') }
        return [{ tag: 'meta', attrs, injectTo: 'head-prepend' }]
      },
    },
  }
}

const hashOf = (text: string) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`

/** Of an address in the settings: the rest of it may hold names to be filled in. */
const hostOf = (address = '') => address.match(/^https?:\/\/[^/]+/)?.[0] ?? ''
