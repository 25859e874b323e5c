import dayjs from 'dayjs'
import { Hono } from 'hono'
import { csrf } from 'hono/csrf'
import { html } from 'hono/html'
import { DEMO_PASSWORD, demoUsers } from '../data/agents'
import { timeText } from '../dates'
import type { State } from '../records'
import { freshState } from '../state'
import { page } from './page'

const DAYS_AHEAD = 60

/** What customers and agents would receive, and what the insurer decides: the front door of the local back end. */
export function outbox(state: State, now: () => Date, root: string) {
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
    const proposals = openProposals(state).map(
      ({ QuotationID, text }) => html`<li><strong>${QuotationID}</strong> ${JSON.parse(text).Client.FirstName}
<button formaction="${root}reject?id=${QuotationID}">Reject</button></li>`,
    )
    const due = fallingDue(state, now()).map(
      ({ PolicyNo, title, end }) => html`<li><strong>${PolicyNo}</strong><br>
${title}, ends on ${dayjs(end).format('DD-MM-YYYY')}</li>`,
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
${proposals.length ? html`<details><summary>Open proposals</summary><form method="post"><ul>${proposals}</ul></form></details>` : ''}
${due.length ? html`<details><summary>Policies that fall due</summary><ul>${due}</ul></details>` : ''}
${messages.length ? html`<ul>${messages}</ul>` : html`<p>Nothing has been sent yet.</p>`}`,
      ),
    )
  })
  // Other web sites must not press these buttons.
  app.post('/end-sessions', csrf(), c => {
    state.sessions = []
    return c.redirect(root)
  })
  app.post('/reject', csrf(), c => {
    const proposal = openProposals(state).find(({ QuotationID }) => QuotationID === c.req.query('id'))
    if (proposal) proposal.rejected = true
    return c.redirect(root)
  })
  app.post('/reset', csrf(), c => {
    Object.assign(state, freshState())
    return c.redirect(root)
  })
  app.get('/ABHAProcess/web/', c => c.html(page('Health account', 'Here a customer opens a health account.')))
  return app
}

const openProposals = ({ proposals, policies }: State) =>
  Object.values(proposals).filter(
    ({ QuotationID, rejected }) => !rejected && !policies.some(policy => policy.QuotationID === QuotationID),
  )

const fallingDue = ({ policies }: State, now: Date) =>
  policies.filter(({ end }) => Math.abs(dayjs(end).diff(now, 'day')) <= DAYS_AHEAD)
