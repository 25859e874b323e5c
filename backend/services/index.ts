import type { Services } from '../protocol'

// One file for each service family; a product's pricing lies in `products/`.
export const services: Services = {}
