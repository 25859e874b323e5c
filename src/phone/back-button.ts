let press = () => {}

/** The one handler; the latest replaces the earlier one. */
export function onBackButton(handler: () => void) {
  press = handler
}

// A browser's back button must not leave the app: it would lose the journey in progress.
history.pushState(null, '')
addEventListener('popstate', () => {
  history.pushState(null, '')
  const webPage = document.querySelector('dialog')
  if (webPage) webPage.close()
  else press()
})

// Escape stands for it too, unless a field has a use for it. It closes a web page by itself.
addEventListener('keydown', event => {
  if (event.key !== 'Escape' || document.querySelector('dialog')) return
  event.stopImmediatePropagation()
  if (!event.defaultPrevented) press()
})
