import { ask } from '../ui/ask'
import MessagePopup from '../ui/MessagePopup.vue'

/** Opens an address in a window of its own, where the browser has its viewers for documents. */
export function openOutside(address: string) {
  if (openWindow(address)) return
  // If the tap was too long ago, the browser blocks the window as an unwanted one.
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

/** False if the browser has blocked the window. */
function openWindow(address: string): boolean {
  const page = open(address)
  // A page from outside must not reach the app.
  if (page) page.opener = null
  return !!page
}
