import { type Context, Refusal } from '../protocol'
import { send } from './messages'

/** Four digits; the same each time, so that a demonstration never has to look them up. */
const CODE = process.env.ONE_TIME_PASSWORD ?? '1234'
const MAX_TRIES = 5
const TEN_MINUTES = 6e5

/** Sends a one-time password, in place of an earlier one for the same purpose. */
export function sendOneTimePassword(purpose: string, to: string, context: Context) {
  context.state.oneTimePasswords[purpose] = { code: CODE, sent: context.now.toISOString(), tries: 0 }
  send('SMS', to, `Your one-time password is ${CODE}.`, context)
}

/** A right password can be used once. Wrong ones are refused with the code `wrong`, the fifth with `tooOften`. */
export function checkOneTimePassword(
  purpose: string,
  code: string,
  { state, now }: Context,
  [wrong, tooOften]: [string, string],
) {
  const sent = state.oneTimePasswords[purpose]
  if (!sent || now.getTime() - Date.parse(sent.sent) > TEN_MINUTES) {
    throw new Refusal('This OTP is no longer valid. Please ask for a new one.')
  }
  if (sent.code !== code && ++sent.tries < MAX_TRIES) throw new Refusal('Invalid OTP.', wrong)
  delete state.oneTimePasswords[purpose]
  if (sent.code !== code) throw new Refusal('Too many wrong tries. Please start again.', tooOften)
}
