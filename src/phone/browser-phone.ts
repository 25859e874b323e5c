import { openBrowser } from './browser-window'
import { camera } from './camera'
import { chooseFile } from './choose-file'
import type { Phone } from './phone'
import { secureStore } from './secure-store'

const DEVICE = 'device'

function deviceId(): string {
  const held = localStorage.getItem(DEVICE)
  if (held) return held
  const fresh = crypto.randomUUID?.() ?? String(Math.random())
  localStorage.setItem(DEVICE, fresh)
  return fresh
}

let pressBack = () => {}
// Escape stands for the hardware back button, where no dialog takes it.
addEventListener('keydown', event => {
  if (event.key === 'Escape' && !document.querySelector('dialog[open], .q-dialog')) pressBack()
})

/** The phone's facilities as a browser has them. */
export const browserPhone: Phone = {
  isAndroid: /android/i.test(navigator.userAgent),
  deviceId: deviceId(),
  network: {
    get online() {
      return navigator.onLine
    },
    onConnect: handler => addEventListener('online', handler),
    onDisconnect: handler => addEventListener('offline', handler),
  },
  camera,
  secureStore,
  openBrowser,
  keyboard: {
    show() {},
    hide: () => (document.activeElement as HTMLElement | null)?.blur(),
  },
  pickDate: async limits => (await import('./date-picker')).pickDate(limits),
  chooseFile,
  setStatusBarColour: colour =>
    document.querySelector('meta[name="theme-color"]')?.setAttribute('content', colour),
  // A browser has none, and turns with its window.
  hideSplashScreen() {},
  lockOrientation() {},
  dial: number => open(`tel:${number}`, '_self'),
  openAppStore: () => location.reload(),
  leaveApp: () => close(),
  onBackButton(handler) {
    pressBack = handler
  },
}
