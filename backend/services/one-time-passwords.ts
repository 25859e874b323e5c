import { type Context, Refusal } from '../protocol'

/** Four digits; the same each time, so that a demonstration never has to look them up. */
const CODE = process.env.ONE_TIME_PASSWORD ?? '1234'
const MAX_TRIES = 5

/** Sends a one-time password, in place of an earlier one for the same purpose. */
export function sendOneTimePassword(purpose: string, to: string, { state, now }: Context) {
  state.oneTimePasswords[purpose] = { code: CODE, tries: 0 }
  state.outbox.push({ at: now.toISOString(), kind: 'SMS', to, text: `Your one-time password is ${CODE}.` })
}

/** Takes the password back when it is right; a wrong one counts, and the fifth ends it. */
export function checkOneTimePassword(purpose: string, code: string, { state }: Context, wrong: string) {
  const sent = state.oneTimePasswords[purpose]
  if (sent && sent.code === code) {
    delete state.oneTimePasswords[purpose]
    return
  }
  if (!sent || ++sent.tries >= MAX_TRIES) {
    delete state.oneTimePasswords[purpose]
    throw new Refusal('Too many wrong tries. Please start again.', '870')
  }
  throw new Refusal('Invalid OTP.', wrong)
}
