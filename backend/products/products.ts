import { Refusal } from '../protocol'
import * as onSale from './on-sale'
import type { Product } from './product'

export const products: Product[] = Object.values(onSale)

/** By the name in `ProductType`; enquiries without one are known by their policy type. */
export function productOf({
  ProductType,
  PolicyType,
}: {
  ProductType?: string
  PolicyType?: string
}): Product {
  const product = ProductType
    ? products.find(({ productType }) => productType.toLowerCase() === ProductType.toLowerCase())
    : products.find(({ policyTypes }) => PolicyType && policyTypes.includes(PolicyType))
  if (!product) throw new Refusal('This plan is not on sale.')
  return product
}
