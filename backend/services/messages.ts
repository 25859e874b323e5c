import type { Context } from '../protocol'
import type { Contact, Message } from '../records'

export type Moment = Pick<Context, 'state' | 'now'>

/** Tells one or several people the same. The link is a path of this back end, or a whole address. */
export function send(
  kind: Message['kind'],
  receivers: string | string[],
  text: string,
  { state, now }: Moment,
  link?: string,
) {
  for (const to of [receivers].flat().filter(Boolean)) {
    state.outbox.push({ at: now.toISOString(), kind, to, text, link })
  }
}

/** Tells a customer by e-mail and by SMS, as far as both are known. */
export function tell(
  { email = '', mobile = '' }: Partial<Contact>,
  text: string,
  moment: Moment,
  link?: string,
) {
  send('e-mail', email, text, moment, link)
  send('SMS', mobile, text, moment, link)
}
