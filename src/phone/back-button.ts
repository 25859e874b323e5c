let press = () => {}

/** The one handler; the latest replaces the earlier one. */
export function onBackButton(handler: () => void) {
  press = handler
}

// A browser's back button must not leave the app: it would lose the journey in progress. It passes over steps that were
// laid without a tap since it was last pressed, so that several lie ready.
const STEPS = 10
function layOut() {
  for (let step = history.state ?? 0; step < STEPS; ) history.pushState(++step, '')
}
history.replaceState(0, '')
layOut()
addEventListener('pointerup', layOut, true)
addEventListener('popstate', () => {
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
