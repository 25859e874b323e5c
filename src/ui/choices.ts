/** One of several choices: a text that is code and title at once, or a row of master data. */
export type Choice = string | { code: string; title: string }

export const codeOf = (choice: Choice) => (typeof choice === 'string' ? choice : choice.code)
export const titleOf = (choice: Choice) => (typeof choice === 'string' ? choice : choice.title)

const plain = (text = '') => text.trim().toLowerCase()

/** The choices whose titles contain the typed text; all of them while nothing is typed. */
export const choicesLike = <Found extends Choice>(typed: string | undefined, choices: readonly Found[]) =>
  choices.filter(choice => plain(titleOf(choice)).includes(plain(typed)))

/** The choice whose whole title was typed. */
export const choiceCalled = <Found extends Choice>(typed: string | undefined, choices: readonly Found[]) =>
  choices.find(choice => plain(titleOf(choice)) === plain(typed))
