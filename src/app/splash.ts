/** Ends the intro that covers the app at its start. */
export const hideSplash = () => globalThis.document?.getElementById('splash')?.remove()
