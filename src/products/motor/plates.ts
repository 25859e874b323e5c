/** Two letters for the state, the district, a series, and a number that is not 0000. */
export const regNumValid = (text: string) => /^[A-Z]{2}\d{1,2}[A-Z]*(?!0000)\d{4}$/.test(text)

export const WRONG_NUMBER = 'Your registration number format is incorrect'

/**
 * Whether a plate, even one that is half typed, begins with an office's code. Either may write a district with a zero
 * before it.
 */
export function isOfficeOf(code: string, plate: string) {
  const [office, own] = [code, plate.replace(/\d{4}$/, '')].map(text => text.replace(/^([A-Z]{2})0/, '$1'))
  return own.startsWith(office) && !/\d/.test(own.charAt(office.length))
}
