/** The products by which the lists of renewals are filtered, with the back end's codes. */
const products = { Health: 'HKL', 'Personal Accident': 'PA', Car: 'car', Bike: 'motor' }

export const productFilters = ['All', ...Object.keys(products)]

/** Undefined for all products together. */
export const codeOfProduct = (name?: string): string | undefined => products[name as keyof typeof products]
