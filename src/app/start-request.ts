import type { App } from './app'

/** What a starting app tells of itself. */
export const startRequest = ({ phone }: App) => ({
  appid: '',
  device: phone.deviceId,
  os: 'android',
  fireware: '',
})
