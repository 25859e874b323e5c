import { onBackButton } from './back-button'
import { openBrowser } from './browser-window'
import { camera } from './camera'
import { chooseFile } from './choose-file'
import { deviceId } from './device-id'
import { keepApp, openNewest } from './kept-app'
import { openOutside } from './open-outside'
import './other-apps'
import type { Phone } from './phone'
import { pickDate } from './pick-date'
import { secureStore } from './secure-store'

/** The phone's facilities as a browser has them. */
export const browserPhone: Phone = {
  platform: 'A',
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
  openOutside,
  pickDate,
  onBackButton,
  choosePdf: () => chooseFile('application/pdf'),
  keyboard: {
    // The browser opens the keyboard by itself when a field gets the focus.
    show() {},
    hide() {
      const field = document.activeElement as HTMLElement | null
      if (field?.matches('input, textarea') && matchMedia('(pointer: coarse)').matches) field.blur()
    },
  },
  setStatusBarColour: colour =>
    document.querySelector('meta[name="theme-color"]')?.setAttribute('content', colour),
  // A browser has no splash screen, and turns with its window.
  hideSplashScreen() {},
  lockOrientation() {},
  dial: number => open(`tel:${number}`, '_self'),
  copy: text => navigator.clipboard.writeText(text),
  keepApp,
  openAppStore: openNewest,
  leaveApp() {
    // A browser closes only windows that a script has opened.
    close()
    location.replace('about:blank')
  },
}
