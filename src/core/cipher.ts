import { cbc } from '@noble/ciphers/aes.js'

const utf8 = new TextEncoder()

/** The first 16 characters of the key text serve as key and as starting block. */
function cipher(keyText: string) {
  const key = utf8.encode(keyText.slice(0, 16))
  return cbc(key, key)
}

export const encipher = (text: string, key: string) => toBase64(cipher(key).encrypt(utf8.encode(text)))

/** Fails where the text was enciphered under another key or is damaged. */
export const decipher = (text: string, key: string) =>
  new TextDecoder('utf-8', { fatal: true }).decode(cipher(key).decrypt(fromBase64(text)))

export function toBase64(bytes: Uint8Array): string {
  let text = ''
  for (let i = 0; i < bytes.length; i += 8192) text += String.fromCharCode(...bytes.subarray(i, i + 8192))
  return btoa(text)
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), letter => letter.charCodeAt(0))
