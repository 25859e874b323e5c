import { Hono } from 'hono'
import { csrf } from 'hono/csrf'
import { html } from 'hono/html'
import { DEMO_PASSWORD, demoUsers } from '../data/agents'
import { timeText } from '../dates'
import { freshState, type State } from '../state'
import { page } from './page'

/** What customers and agents would receive, and the demo users: the front door of the local back end. */
export function outbox(state: State, root: string) {
  const app = new Hono()
  app.get('/', c => {
    const messages = state.outbox.toReversed().map(
      ({ at, kind, to, text, link }) => html`<li>
<small>${timeText(new Date(at))}</small><br>
<strong>${kind} to ${to}</strong><br>
${text} ${link && html`<a href="${root}${link}">Open</a>`}
</li>`,
    )
    const users = demoUsers.map(
      ({ username, name, rights }) => html`<li><strong>${username}</strong> ${name}, ${rights}</li>`,
    )
    return c.html(
      page(
        'Outbox of the local back end',
        html`<details ${messages.length ? '' : 'open'}>
<summary>Users and sessions</summary>
<p>Everybody's first password is <strong>${DEMO_PASSWORD}</strong></p>
<ul>${users}</ul>
<form method="post">
<button formaction="${root}end-sessions">End all sessions</button>
<button formaction="${root}reset" onclick="return confirm('Forget all quotes, proposals and policies?')">Forget everything</button>
</form>
</details>
${messages.length ? html`<ul>${messages}</ul>` : html`<p>Nothing has been sent yet.</p>`}`,
      ),
    )
  })
  // Other web sites must not press these buttons.
  app.post('/end-sessions', csrf(), c => {
    state.sessions = []
    return c.redirect(root)
  })
  app.post('/reset', csrf(), c => {
    Object.assign(state, freshState())
    return c.redirect(root)
  })
  app.get('/ABHAProcess/web/', c => c.html(page('Health account', 'Here a customer opens a health account.')))
  return app
}
