import { beforeAll, test } from 'vitest'
import { attempt, type Found, kindOf, scriptOf, shortened } from '../last-entry/chance'
import { products } from '../last-entry/products'
import { patience } from '../start-app'

/**
 * How many sales of each kind, and the first one's number: `SALES=1000 SEED=9 npx vitest run --project journeys
 * tests/journeys/last-entry.test.ts`, with `-t Rellow` for one product.
 */
const SALES = Number(process.env.SALES ?? 8)
const SEED = Number(process.env.SEED ?? 1)

const kinds = products.flatMap(product => [
  { product, title: product.sale.title, entry: product.sale.entry, isQuoted: false },
  ...(product.quick ? [{ product, title: product.sale.title, entry: product.quick, isQuoted: true }] : []),
])

/** Nothing takes longer here but what never comes. */
beforeAll(() => {
  const { limit } = patience
  patience.limit = 1000
  return () => {
    patience.limit = limit
  }
})

test.each(kinds)(
  '$title, from $entry: whatever was entered last counts everywhere',
  async ({ product, isQuoted, entry }) => {
    /** The shortest way to each fault. */
    const faults = new Map<string, Found & { seeds: number[] }>()
    const kind = kinds.findIndex(kind => kind.entry === entry)
    for (let seed = SEED; seed < SEED + SALES; seed++) {
      const found = await attempt(product, scriptOf(seed * kinds.length + kind), isQuoted)
      if (!found) continue
      const before = faults.get(kindOf(found)) ?? { ...found, seeds: [] }
      const shorter = before.steps.length <= found.steps.length ? before : found
      faults.set(kindOf(found), { ...shorter, seeds: [...before.seeds, seed] })
    }
    const texts: string[] = []
    for (const found of faults.values()) {
      const { message, steps } = await shortened(product, found, isQuoted)
      texts.push([`${message} (seeds ${found.seeds})`, ...steps].join('\n    '))
    }
    if (texts.length) throw new Error(`\n${texts.join('\n\n')}`)
  },
  3_600_000,
)
