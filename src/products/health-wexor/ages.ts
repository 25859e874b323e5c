import { buyersAge, type Check, childsAge } from '../../kits/proposer/checks'

export const isChild = (title: string) => /^(Son|Daughter)/.test(title)

/** The ages at which somebody can be insured, or buy for others. The price is the same at any age. */
export const agesOf = (title: string): Check[] => (isChild(title) ? [buyersAge[0], childsAge] : buyersAge)
