import { ask } from '../ui/ask'
import MessagePopup from '../ui/MessagePopup.vue'

/** In a window of its own: there the browser has its viewers for documents. */
export function openOutside(address: string) {
  if (openWindow(address)) return
  // After a long answer the browser takes the window for an unwanted one.
  ask<void>(MessagePopup, answer => ({
    title: 'Ready to open',
    message: 'Your browser opens it after one more tap.',
    cancel: 'Cancel',
    ok: 'Open',
    onOk() {
      openWindow(address)
      answer()
    },
    onCancel: answer,
  }))
}

/** False where the browser holds it back. */
function openWindow(address: string): boolean {
  const page = open(address)
  // What came from outside must not reach the app.
  if (page) page.opener = null
  return !!page
}
