let read = () => new Date()

/** The only clock of the app, so that tests can choose the day. */
export const now = () => read()

export const setClock = (clock: () => Date) => {
  read = clock
}
