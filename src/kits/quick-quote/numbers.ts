/** The master data holds some numbers as text. */
export function numberOf(value: unknown): number | undefined {
  const number = Number.parseFloat(String(value))
  return Number.isNaN(number) ? undefined : number
}

export const percentOf = (row: { perc: unknown } | undefined) => numberOf(row?.perc)
