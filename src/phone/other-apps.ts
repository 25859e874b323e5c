// When another app covers this one, the browser reports that a field was left, and on return that it was entered.
// Neither is true for the user, whose entry is still unfinished: so both events are stopped.
let covered: EventTarget | null = null

addEventListener(
  'focusout',
  event => {
    covered = event.target === document.activeElement ? event.target : null
    if (covered) event.stopImmediatePropagation()
  },
  true,
)
addEventListener(
  'focusin',
  event => {
    if (event.target === covered) event.stopImmediatePropagation()
    covered = null
  },
  true,
)
