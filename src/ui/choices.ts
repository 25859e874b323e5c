/** A text that stands for itself, or a row as master data has them. */
export type Choice = string | { code: string; title: string }

export const codeOf = (choice: Choice) => (typeof choice === 'string' ? choice : choice.code)
export const titleOf = (choice: Choice) => (typeof choice === 'string' ? choice : choice.title)
