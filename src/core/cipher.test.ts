import { createCipheriv } from 'node:crypto'
import { expect, test } from 'vitest'
import { decipher, encipher } from './cipher'

test.each(['{"a":1}', 'नमस्ते ₹ ¿qué?', ''])('agrees with another cipher on %j', text => {
  const key = '0123456789abcdef'
  const other = createCipheriv('aes-128-cbc', key, key)
  expect(encipher(text, `${key} and more`)).toBe(other.update(text, 'utf8', 'base64') + other.final('base64'))
  expect(decipher(encipher(text, key), key)).toBe(text)
})
