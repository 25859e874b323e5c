let read = () => new Date()

/** The one clock of the app, so that a test can stand on any day. */
export const now = () => read()

export const setClock = (clock: () => Date) => {
  read = clock
}
