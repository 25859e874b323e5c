/** A word of the back end as users see it, with a capital first letter, however the back end writes it. */
export const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()

/** A name as it is written while it is typed: "Asha Rao". */
export const titleCase = (name: string) =>
  name.toLowerCase().replace(/(^| )[^ ]/g, letter => letter.toUpperCase())

/** Without blanks around, and with single ones between the words. */
export const tidy = (text: string) => text.trim().replace(/\s+/g, ' ')

/** Whether two texts are the same name: the registry writes it in capitals, forms do not. */
export const isSameName = (one = '', other = '') => tidy(one).toLowerCase() === tidy(other).toLowerCase()

/** The term of a policy: "1 Year", "3 Years". */
export const years = (term: string | number) => (`${term}` === '1' ? '1 Year' : `${term} Years`)

/** The same within a sentence: "3 years". */
export const inYears = (term: string | number) => years(term).toLowerCase()

/** How often an instalment is paid, by the back end's word for it. */
export const paidEvery: Record<string, string> = {
  MONTHLY: 'every month',
  QUARTERLY: 'every quarter',
  HALFYEARLY: 'every half-year',
  YEARLY: 'every year',
  ANNUALLY: 'every year',
}
