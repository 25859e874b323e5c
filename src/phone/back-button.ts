let press = () => {}

/** The one handler; the latest replaces the earlier one. */
export function onBackButton(handler: () => void) {
  press = handler
}

/** What lies over the page keeps the button from it. */
const isCovered = () => document.querySelector('dialog, .q-dialog, .q-loading')

// A browser's back button must not leave the app: it would lose the journey in progress.
history.pushState(null, '')
addEventListener('popstate', () => {
  history.pushState(null, '')
  const webPage = document.querySelector('dialog')
  if (webPage) webPage.close()
  else if (!isCovered()) press()
})

// Escape stands for it too, where nothing is open that it closes.
addEventListener('keydown', event => {
  if (event.key === 'Escape' && !isCovered()) press()
})
