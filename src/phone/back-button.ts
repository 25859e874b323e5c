let press = () => {}

/** The one handler; the latest replaces the earlier one. */
export function onBackButton(handler: () => void) {
  press = handler
}

// A browser's back button must not leave the app: the journey in progress would be lost. So the history gets steps for
// it to go back through. The browser skips steps that were added without a tap, and the button may be pressed several
// times between two taps: so each tap fills them up again.
const STEPS = 10
const layOut = ({ isTrusted }: Event) => {
  // The app itself clicks the buttons by which a press of the back button closes popups: those clicks do not count.
  for (let step = history.state; isTrusted && step < STEPS; ) history.pushState(++step, '')
}
addEventListener('click', layOut, true)
// Steps of an earlier start do not count: going back to them would load the app anew.
history.replaceState(0, '')
addEventListener('popstate', () => {
  const webPage = document.querySelector('dialog')
  if (webPage) webPage.close()
  else press()
})

// Escape does the same as the back button, unless a field has a use for it. An open web page closes on it by itself.
addEventListener('keydown', event => {
  if (event.key !== 'Escape' || document.querySelector('dialog')) return
  event.stopImmediatePropagation()
  if (!event.defaultPrevented) press()
})
