import { test } from 'vitest'
import { attempt } from '../last-entry/attempt'
import { sellOften } from '../last-entry/chance'
import { products } from '../last-entry/products'

const kinds = products.flatMap(product => {
  const { title, entry, quick } = product.sale
  return [
    { product, title, entry, isQuoted: false },
    ...(quick ? [{ product, title, entry: quick, isQuoted: true }] : []),
  ]
})

/** `-t Rellow` sells one product. */
test.each(kinds)(
  '$title, from $entry: whatever was entered last counts everywhere',
  async ({ product, isQuoted, entry }) => {
    const kind = kinds.findIndex(kind => kind.entry === entry)
    await sellOften(script => attempt(product, script, isQuoted), 8, [kind, kinds.length])
  },
  3_600_000,
)
