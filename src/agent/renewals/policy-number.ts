/**
 * A policy number as the insurer writes it. Many leave its hyphens out, or write blanks for them: an example
 * tells where they stand. Its first and last group are longer for some products.
 */
export function policyNumber(typed: string, example = ''): string {
  const number = typed.trim().toUpperCase()
  const joined = number.replace(/\s/g, '')
  const isWritten = joined.includes('-') && joined === number
  if (isWritten) return joined
  const between = example.split('-').slice(1, -1)
  const groups = new RegExp(`^(.*[A-Z])${between.map(group => `(\\d{${group.length}})`).join('')}(\\d+)$`)
  const grouped = (text: string) => text.replaceAll('-', '').match(groups)?.slice(1).join('-')
  // An example that is written in yet another way tells nothing.
  return (grouped(example) === example && grouped(joined)) || joined
}
