import type { SumInsuredOption } from '../../core/sums'

/** Which sums insured of its plan a family is priced for, by the code of the chosen one. */
export type SeriesRule = (options: SumInsuredOption[], chosen: string) => SumInsuredOption[]

export const everySum: SeriesRule = options => options

/** The chosen sum and the next two, or the last three. */
export const threeFromChosen: SeriesRule = (options, chosen) => {
  const position = options.findIndex(({ sicode }) => sicode === chosen)
  const start = Math.max(0, Math.min(position, options.length - 3))
  return options.slice(start, start + 3)
}

/** The chosen sum, the higher ones, then the next lower ones: three in all. */
export const threeAround: SeriesRule = (options, chosen) => {
  const place = options.findIndex(({ sicode }) => sicode === chosen)
  return [...options.slice(place), ...options.slice(0, place).reverse()].slice(0, 3)
}
