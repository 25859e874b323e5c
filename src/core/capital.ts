/** A word of the back end's as it is shown, however it is written there. */
export const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()
