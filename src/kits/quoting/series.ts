/** Which sums insured a floater is priced for: every one of the plan, or three around the chosen one. */
export type SeriesRule = 'plan' | 'window'

export function seriesOptions<Option extends { sicode: string }>(
  options: Option[],
  chosen: string,
  rule: SeriesRule,
): Option[] {
  if (rule === 'plan') return options
  const position = options.findIndex(({ sicode }) => sicode === chosen)
  const start = Math.max(0, Math.min(position, options.length - 3))
  return options.slice(start, start + 3)
}
