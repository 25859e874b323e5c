import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'

const kits = ['kits', 'app', 'core', 'ui', 'phone']

/** What each folder may import from. */
const allowed: Record<string, string[]> = {
  phone: ['phone', 'ui'],
  ui: ['ui', 'core'],
  // The version stands in `package.json`.
  core: ['core', 'ui', 'phone', '..'],
  // The frame begins with sign-in.
  app: ['app', 'core', 'ui', 'phone', 'agent'],
  kits,
  agent: ['agent', ...kits],
}

const imports = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter(file => /\/.*\.(ts|vue)$/.test(file) && !file.endsWith('.test.ts'))
  .flatMap(file =>
    [...readFileSync(join('src', file), 'utf8').matchAll(/(?:from|import\()\s*'(\.[^']+)'/g)].map(
      ([, path]) => [file, join(dirname(file), path)],
    ),
  )

test('imports point one way, and no product knows another', () => {
  const wrong = imports.filter(([file, target]) => {
    const [from, product] = file.split('/')
    const [to, other] = target.split('/')
    return from === 'products'
      ? !(to === 'products' ? other === product : kits.includes(to))
      : !allowed[from].includes(to)
  })
  expect(imports.length).toBeGreaterThan(1000)
  expect(wrong).toEqual([])
})

test('no two kits need each other, not even by way of others', () => {
  const needs = (kit: string) =>
    imports.flatMap(([file, target]) =>
      file.startsWith(`kits/${kit}/`) && target.startsWith('kits/') ? target.split('/')[1] : [],
    )
  let left = readdirSync('src/kits')
  for (const _ of left)
    left = left.filter(kit => needs(kit).some(other => other !== kit && left.includes(other)))
  expect(left).toEqual([])
})
