import { Refusal } from '../protocol'
import * as onSale from './on-sale'
import type { Product } from './product'

export const products: Product[] = Object.values(onSale)

const onlyOne = (found: Product[]) => (found.length === 1 ? found[0] : undefined)

/** By its `productType`. */
export const productNamed = (name: string): Product =>
  known(products.find(({ productType }) => productType.toLowerCase() === name.toLowerCase()))

/** What an enquiry asks about: some name their product, others a policy type, others go to a service of their own. */
export function productOf({ ProductType, Risk }: any, file: string): Product {
  if (ProductType) return productNamed(ProductType)
  const there = products.filter(({ services }) => services.selling.includes(file))
  return known(there.find(({ policyTypes }) => policyTypes.includes(Risk?.PolicyType)) ?? onlyOne(there))
}

function known(product?: Product): Product {
  if (!product) throw new Refusal('This plan is not on sale.')
  return product
}
