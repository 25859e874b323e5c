/** A text that stands for itself, or a row as master data has them. */
export type Choice = string | { code: string; title: string }

export const codeOf = (choice: Choice) => (typeof choice === 'string' ? choice : choice.code)
export const titleOf = (choice: Choice) => (typeof choice === 'string' ? choice : choice.title)

const plain = (text = '') => text.trim().toLowerCase()

/** What a typed part of a title may mean; everything while nothing is typed. */
export const choicesLike = <Found extends Choice>(typed: string | undefined, choices: readonly Found[]) =>
  choices.filter(choice => plain(titleOf(choice)).includes(plain(typed)))

/** The choice whose whole title was typed. */
export const choiceCalled = <Found extends Choice>(typed: string | undefined, choices: readonly Found[]) =>
  choices.find(choice => plain(titleOf(choice)) === plain(typed))
