import { Refusal } from '../protocol'
import { healthLunor } from './health-lunor'
import { healthReriro } from './health-reriro'
import type { Product } from './pricing'

export const products: Product[] = [healthReriro, healthLunor]

export function productOf(policyType: string): Product {
  const product = products.find(({ individual, floater }) => [individual, floater].includes(policyType))
  if (!product) throw new Refusal('This plan is not on sale.')
  return product
}
