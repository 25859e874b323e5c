import type { ObjectDirective } from 'vue'

export type Filter = (text: string) => string

export const digitsOnly: Filter = text => text.replace(/\D/g, '')

export const lettersOnly: Filter = text => text.replace(/[^a-z ]/gi, '').replace(/ +/g, ' ')

/** Letters and digits, as registers write them. */
export const capitals: Filter = text => text.replace(/[^a-z\d]/gi, '').toUpperCase()

/** Fourteen digits as printed on a health account card: "12-3456-7890-1234". */
export const digitGroups: Filter = text => {
  const digits = digitsOnly(text)
  return [digits.slice(0, 2), digits.slice(2, 6), digits.slice(6, 10), digits.slice(10, 14)]
    .filter(Boolean)
    .join('-')
}

/** A date as it is typed: the dashes come by themselves. */
export const dateGroups: Filter = text => {
  const digits = digitsOnly(text)
  return [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4, 8)].filter(Boolean).join('-')
}

/** The text after a filter, with the place of the caret in it. */
export function filtered(filter: Filter, text: string, caret: number): [text: string, caret: number] {
  return [filter(text), filter(text.slice(0, caret)).length]
}

/** Filters what is typed before the field reads it, so that the bound value never holds anything else. */
export const vTyped: ObjectDirective<HTMLElement, Filter | undefined> = {
  mounted(element, { value: filter }) {
    if (!filter) return
    const listener = ({ target }: Event) => {
      const field = target as HTMLInputElement
      const [text, caret] = filtered(filter, field.value, field.selectionStart ?? field.value.length)
      if (text === field.value) return
      field.value = text
      field.setSelectionRange(caret, caret)
    }
    element.addEventListener('input', listener, { capture: true })
  },
}
