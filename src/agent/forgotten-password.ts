import type { App } from '../app/app'

const path = (method: string) => `Authenticate.svc/${method}`

/** Sends a request without sign-in. If it is granted, its token allows the next step. */
async function granted<Data>({ service }: App, method: string, record: object) {
  const answer = await service.ask<Data>(path(method), record, { signedOut: true })
  if (answer?.ReturnCode === '0') service.keepToken(answer.UserToken?.TokenId)
  return answer
}

/** Has a one-time password sent to the user's own number, which the answer tells. */
export const sendOneTimePassword = (app: App, username: string) =>
  granted<{ Mobile?: string } | null>(app, 'GenerateOTPForgotPassword', { username })

export const checkOneTimePassword = (app: App, username: string, OTP: string) =>
  granted(app, 'ValidateOTPForgotPassword', { username, OTP })

/** Works only after `checkOneTimePassword` has accepted the one-time password. */
export const setPassword = ({ service }: App, username: string, passwordNew: string) =>
  service.ask(path('ForgotPassword'), { username, passwordNew }, { signedOut: true })
