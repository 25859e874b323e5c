const KEY = 'device'

/** Made up at the first start, since a browser has none; empty where it cannot be kept. */
export function deviceId(): string {
  try {
    const held = localStorage.getItem(KEY)
    if (held) return held
    const fresh = crypto.getRandomValues(new Uint32Array(4)).join('-')
    localStorage.setItem(KEY, fresh)
    return fresh
  } catch {
    return ''
  }
}
