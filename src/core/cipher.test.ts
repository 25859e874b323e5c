import { execFileSync } from 'node:child_process'
import { expect, test } from 'vitest'
import { decipher, encipher } from './cipher'

test.each(['{"a":1}', 'नमस्ते ₹ ¿qué?', ''])('agrees with openssl on %j', text => {
  const key = Buffer.from('0123456789abcdef').toString('hex')
  const options = ['enc', '-aes-128-cbc', '-K', key, '-iv', key, '-base64', '-A']
  expect(encipher(text, '0123456789abcdef and more')).toBe(
    execFileSync('openssl', options, { input: text }).toString(),
  )
  expect(decipher(encipher(text, '0123456789abcdef'), '0123456789abcdef')).toBe(text)
})
