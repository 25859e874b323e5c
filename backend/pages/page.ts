import type { Context as Request } from 'hono'
import { html } from 'hono/html'
import {
  agentOf,
  type Context,
  decipheredRecord,
  newToken,
  Refusal,
  SESSION_OVER,
  sessionOf,
} from '../protocol'
import type { State } from '../records'

export type Html = ReturnType<typeof html>

/** A plain web page for a phone. */
export const page = (title: string, content: Html | string) => html`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0 auto; max-width: 26rem; padding: 1.5rem 1rem; font: 1rem/1.5 system-ui, sans-serif; color: #222 }
  h1 { font-size: 1.25rem; color: #752127 }
  ul { padding: 0; list-style: none }
  li { padding: .75rem 0; border-top: 1px solid #ddd; overflow-wrap: anywhere }
  summary { padding: .75rem 0; font-weight: 600 }
  a { display: block; width: fit-content; padding: .6rem 0; color: #752127 }
  label, button { display: block; margin-top: .75rem }
  input, button { box-sizing: border-box; width: 100%; min-height: 2.75rem; padding: .5rem .75rem; font: inherit;
    border: 1px solid #999; border-radius: .5rem; background: #fff }
  form > button:first-of-type { margin-top: 1.5rem; border-color: #752127; background: #752127; color: #fff }
</style>
<h1>${title}</h1>
${content}
</html>`

/** A form that is sent to its own address. `buttons` has the text of each button, by the value that it sends. */
export const form = (
  hidden: Record<string, string>,
  fields: Html | string,
  buttons: Record<string, string>,
) =>
  html`<form method="get">
${Object.entries(hidden).map(([name, value]) => html`<input type="hidden" name="${name}" value="${value}">`)}
${fields}
${Object.entries(buttons).map(
  ([value, text]) => html`<button name="outcome" value="${value}">${text}</button>`,
)}
</form>`

/** Who opened a web page from the app, and the record that came along. */
export function visit(c: Request, state: State, now: Date) {
  const query = c.req.query()
  // The app does not escape the plus signs of Base64 texts: they arrive as blanks.
  for (const name of ['request', 'tokenID']) query[name] = (query[name] ?? '').replaceAll(' ', '+')
  const [token] = Buffer.from(query.tokenID, 'base64').toString().split('~')
  // A page's buttons go on working after the app has used newer tokens.
  const session = query.outcome
    ? state.sessions.find(({ visits }) => visits?.includes(token))
    : sessionOf(state, token, now)
  if (!session) throw new Refusal(SESSION_OVER)
  if (!query.outcome) session.visits = [...(session.visits ?? []), token]
  const context: Context = { state, now, session, agent: agentOf(session, state), baseUrl: '' }
  return {
    query,
    context,
    record: decipheredRecord(query.request, token),
    /** Leads to the page by whose name the app knows the outcome. */
    returnTo: (name: string) => c.redirect(`${name}?tokenID=${newToken(session)}`),
  }
}

export function refusal(error: Error, c: Request) {
  if (!(error instanceof Refusal)) throw error
  return c.html(page('This is not possible', error.message), 400)
}
