import { randomBytes, scryptSync } from 'node:crypto'

/** What is kept of a password: a salt of its own and the digest of both. */
export function hashOf(password: string, salt = randomBytes(16).toString('hex')): string {
  return `${salt} ${scryptSync(password, salt, 32, { N: 4096 }).toString('hex')}`
}

export const isPassword = (password: string, hash: string) =>
  hashOf(password, hash.slice(0, hash.indexOf(' '))) === hash
