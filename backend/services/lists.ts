const PAGE = 10

/** The rows of a page, the first being page 1; none behind the end. */
export const onPage = <T>(page: unknown, rows: T[]): T[] =>
  rows.slice((Number(page) - 1) * PAGE, Number(page) * PAGE)

/** Whether one of these texts holds what somebody searches for, in capitals or not. */
export function isFound(searched: unknown, texts: unknown[]): boolean {
  const wanted = String(searched ?? '')
    .trim()
    .toLowerCase()
  return texts.some(text => String(text).toLowerCase().includes(wanted))
}
