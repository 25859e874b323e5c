let press = () => {}

/** The one handler; the latest replaces the earlier one. */
export function onBackButton(handler: () => void) {
  press = handler
}

// A browser's back button must not leave the app: it would lose the journey in progress. It passes over steps that were
// laid without a tap, and may be pressed again before the next one: several lie ready.
const STEPS = 10
const layOut = ({ isTrusted }: Event) => {
  // What closes on that button is clicked by the app itself.
  for (let step = history.state; isTrusted && step < STEPS; ) history.pushState(++step, '')
}
addEventListener('click', layOut, true)
// Those of an earlier start would load the app anew.
history.replaceState(0, '')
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
