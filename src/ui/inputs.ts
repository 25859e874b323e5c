import type { ObjectDirective } from 'vue'
import { addCommas } from '../core/amounts'

/** Gives what may stay of a typed text. `isUnfinished`: something is being deleted, or typed into the middle. */
export type Filter = (text: string, isUnfinished?: boolean) => string

export const digitsOnly: Filter = text => text.replace(/\D/g, '')

export const decimal: Filter = text => text.replace(/[^\d.]/g, '')

/**
 * An amount, grouped while it is typed: "9,00,000". It may have paise. When its first digit is deleted, the zeros stay,
 * because another digit will be typed before them.
 */
export const amountGroups: Filter = (text, isUnfinished) => {
  const rest = text.replace(/^,/, '')
  if (isUnfinished && rest.startsWith('0')) return rest
  const [amount] = decimal(text).match(/\d{1,10}(\.\d*)?/) ?? []
  return addCommas(amount) ?? ''
}

/** Ten digits, without the country code that may be typed or pasted before them. */
export const mobileNumber: Filter = (text, isUnfinished) => {
  const digits = digitsOnly(text)
  const number = isUnfinished ? digits : digits.replace(/^0*(91(?=\d{10}))?0*/, '')
  // "91" may be the country code or the first digits of the number. Only a twelfth digit tells, so eleven can be typed.
  return number.slice(0, number.startsWith('91') ? 11 : 10)
}

/** For e-mail addresses and the like: pasted ones often end with a blank. */
export const withoutBlanks: Filter = text => text.replace(/\s/g, '')

/** For the names of people: no register writes a digit there. */
export const withoutDigits: Filter = text => text.replace(/\d/g, '')

export const lettersOnly: Filter = text => text.replace(/[^a-z\s]/gi, '').replace(/\s+/g, ' ')

/** Letters and digits, as registers write them. */
export const capitals: Filter = text => text.replace(/[^a-z\d]/gi, '').toUpperCase()

/** Fourteen digits as printed on a health account card: "12-3456-7890-1234". */
export const digitGroups: Filter = text => {
  const digits = digitsOnly(text)
  return [digits.slice(0, 2), digits.slice(2, 6), digits.slice(6, 10), digits.slice(10, 14)]
    .filter(Boolean)
    .join('-')
}

const dateLengths = [2, 2, 4]

/**
 * A date as it is typed: dashes are added, and zeros where a separator comes early, as in "5/3/1985". When a digit is
 * deleted, nothing moves, because another will be typed in its place: "2-05-1985" may become the 20th.
 */
export const dateGroups: Filter = (text, isUnfinished) => {
  if (isUnfinished) {
    const digits = digitsOnly(text)
    return digits.length < 8 ? text.replace(/[^\d-]/g, '') : dateGroups(digits)
  }
  const groups = ['']
  // A letter was hit by mistake: it ends no day or month.
  for (const character of text.replace(/[a-z]/gi, '')) {
    const place = groups.length - 1
    const isDigit = /\d/.test(character)
    const isFull = groups[place].length === dateLengths[place]
    if (isDigit && !isFull) groups[place] += character
    else if (groups[place] && place < 2) {
      groups[place] = groups[place].padStart(2, '0')
      groups.push(isDigit ? character : '')
    }
  }
  return groups.join('-')
}

/**
 * Filters the text of a field, and gives it with the new place of the caret. `earlier` is the text before the last
 * input, without what was selected then.
 */
export function filtered(
  filter: Filter,
  text: string,
  caret: number,
  earlier = '',
): [text: string, caret: number] {
  const added = text.length - earlier.length
  const start = caret - added
  const piece = text.slice(start, caret)
  const isInserted = piece.trim() && text.slice(0, start) + text.slice(caret) === earlier
  // A full field takes nothing more, wherever the caret stands.
  if (isInserted && filter(earlier + piece) === earlier) return [earlier, start]
  const isUnfinished = added < 1 || (added === 1 && /^\d./.test(text.slice(caret - 1)))
  const whole = filter(text, isUnfinished)
  const before = filter(text.slice(0, caret), isUnfinished)
  if (whole.startsWith(before)) return [whole, before.length]
  // Amounts are grouped from their end, so commas move: the caret stays behind the same digit.
  const [place] = whole.match(`^(\\D*\\d){${digitsOnly(before).length}}`) ?? [whole]
  return [whole, place.length]
}

/** Filters what is typed before the field reads it, so that the bound value never holds anything else. */
export const vTyped: ObjectDirective<HTMLElement, Filter | undefined> = {
  mounted(element, { value: filter }) {
    if (!filter) return
    let earlier = ''
    const remember = (event: Event) => {
      if ((event as InputEvent).isComposing) return
      const { value, selectionStart, selectionEnd } = event.target as HTMLInputElement
      // The input will replace the selected text.
      earlier = value.slice(0, selectionStart ?? value.length) + value.slice(selectionEnd ?? value.length)
    }
    const clean = (event: Event) => {
      const field = event.target as HTMLInputElement
      // While the keyboard composes a word, a change of the field would make it write that word twice.
      if ((event as InputEvent).isComposing) return
      const place = field.selectionStart ?? field.value.length
      const [text, caret] = filtered(filter, field.value, place, earlier)
      earlier = ''
      if (text === field.value) return
      field.value = text
      field.setSelectionRange(caret, caret)
    }
    element.addEventListener('beforeinput', remember, { capture: true })
    element.addEventListener('compositionstart', remember)
    element.addEventListener('input', clean, { capture: true })
    element.addEventListener('compositionend', ({ target }) =>
      target?.dispatchEvent(new Event('input', { bubbles: true })),
    )
  },
}
