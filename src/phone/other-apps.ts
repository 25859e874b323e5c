// Another app over this one leaves no field, and coming back enters none, though the browser says so: what was begun
// there is still to be finished.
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
