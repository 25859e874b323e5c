import type { Phone } from './phone'

/** The phone's facilities as a browser has them. */
export const browserPhone = {
  isAndroid: /android/i.test(navigator.userAgent),
  deviceId: 'browser',
  network: { online: true, onConnect() {}, onDisconnect() {} },
  setStatusBarColour() {},
  hideSplashScreen() {},
  onBackButton() {},
  keyboard: { show() {}, hide() {} },
} as unknown as Phone
