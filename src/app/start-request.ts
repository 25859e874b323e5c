import type { App } from './app'

/** What the app tells the back end about itself when it starts. */
export const startRequest = ({ phone }: App) => ({
  appid: '',
  device: phone.deviceId,
  os: 'android',
  fireware: '',
})
