import { createStore, del, get, set, update } from 'idb-keyval'
import type { SecureStore } from './phone'

interface Sealed {
  nonce: Uint8Array<ArrayBuffer>
  bytes: ArrayBuffer
}

const shelf = createStore('secure', 'values')
const utf8 = { encode: new TextEncoder(), decode: new TextDecoder() }

/** A key that the browser uses but never gives out, not even to this app. */
async function key(): Promise<CryptoKey> {
  const held = await get<CryptoKey>('key', shelf)
  if (held) return held
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ])
  // Another tab may have stored a key meanwhile: that one stays, because values may be sealed with it already.
  await update<CryptoKey>('key', held => held ?? fresh, shelf)
  return key()
}

export const secureStore: SecureStore = {
  async get(name) {
    const sealed = await get<Sealed>(`value ${name}`, shelf)
    if (!sealed) return undefined
    const bytes = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: sealed.nonce },
      await key(),
      sealed.bytes,
    )
    return utf8.decode.decode(bytes)
  },
  async set(name, value) {
    const nonce = crypto.getRandomValues(new Uint8Array(12))
    const text = utf8.encode.encode(value)
    const bytes = await crypto.subtle.encrypt({ name: 'AES-GCM', iv: nonce }, await key(), text)
    await set(`value ${name}`, { nonce, bytes } satisfies Sealed, shelf)
  },
  // `async`, because some browsers throw at once if all cookies are blocked: callers expect a rejected promise.
  remove: async name => del(`value ${name}`, shelf),
  async update(name, change) {
    await navigator.locks.request(`secure ${name}`, async () => {
      // A value that cannot be opened any more is replaced: a phone that was restored may have lost the key.
      const held = await secureStore.get(name).catch(() => undefined)
      await secureStore.set(name, change(held))
    })
  },
}
