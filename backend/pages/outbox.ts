import { Hono } from 'hono'
import { html } from 'hono/html'
import { DEMO_PASSWORD, demoUsers } from '../data/agents'
import { freshState, type State } from '../state'
import { page } from './page'

/** What customers and agents would receive, and the demo users: the front door of the local back end. */
export function outbox(state: State) {
  const app = new Hono()
  app.get('/', c => {
    const messages = state.outbox.toReversed().map(
      ({ at, kind, to, text, link }) => html`<li>
<strong>${kind} to ${to}</strong> <small>${at.slice(0, 16).replace('T', ' ')}</small><br>
${text} ${link && html`<a href="${link}">Open</a>`}
</li>`,
    )
    return c.html(
      page(
        'Outbox of the local back end',
        html`${messages.length ? html`<ul>${messages}</ul>` : html`<p>Nothing has been sent yet.</p>`}
<form method="post" action="end-sessions"><button>End all sessions</button></form>
<form method="post" action="reset"><button>Forget everything</button></form>
<h2>Who can sign in</h2>
<p>Everybody's first password is ${DEMO_PASSWORD}</p>
<ul>${demoUsers.map(({ username, name, rights }) => html`<li>${username}: ${name}, ${rights}</li>`)}</ul>`,
      ),
    )
  })
  app.post('/end-sessions', c => {
    state.sessions = []
    return c.redirect('./')
  })
  app.post('/reset', c => {
    Object.assign(state, freshState())
    return c.redirect('./')
  })
  app.get('/ABHAProcess/web/', c => c.html(page('Health account', 'Here a customer opens a health account.')))
  return app
}
