import dayjs from 'dayjs'
import { Hono } from 'hono'
import { csrf } from 'hono/csrf'
import { html } from 'hono/html'
import { rupees } from '../../src/core/amounts'
import { DEMO_PASSWORD, demoUsers } from '../data/agents'
import { productNamed } from '../products/products'
import type { Message, Policy, State } from '../records'
import { documentPath } from '../services/policies'
import { customerOf } from '../services/proposals'
import { freshState } from '../state'
import { type Html, page } from './page'

/** The front door of the local back end: who can sign in, what was sold, and what customers would receive. */
export function outbox(state: State, now: () => Date, root: string) {
  const app = new Hono()
  app.get('/', c => {
    const today = dayjs(now()).format('YYYY-MM-DD')
    const users = demoUsers.map(
      ({ username, name, rights }) => html`<li><strong>${username}</strong> ${name}<br>${rights}</li>`,
    )
    const proposals = openProposals(state).map(
      proposal => html`<li>
<strong>${customerOf(proposal).name}</strong><br>
${productNamed(state.quotes[proposal.QuotationID].productType).title}, ${rupees(proposal.offer.premium)}<br>
<small>Quote number ${state.quotes[proposal.QuotationID].RefrenceNo}, ${proposal.confirmed ? 'confirmed by the customer' : 'not confirmed yet'}</small><br>
<button formaction="${root}reject?id=${proposal.QuotationID}">Reject</button>
</li>`,
    )
    const renewed = new Set(state.policies.map(({ renews }) => renews))
    const isOver = ({ end, PolicyNo }: Policy) => Number(end < today || renewed.has(PolicyNo))
    const byEnd = state.policies.toSorted((a, b) => isOver(a) - isOver(b) || a.end.localeCompare(b.end))
    const policies = byEnd.map(
      policy => html`<li>
<strong>${policy.holder.name}</strong><br>
${policy.title}, ${day(policy.start)} to ${day(policy.end)}<br>
<small>Sold by ${policy.username}${renewed.has(policy.PolicyNo) ? ', renewed' : ''}</small>
<a href="${root}${documentPath(policy)}">${policy.PolicyNo}</a>
</li>`,
    )
    const messages = letters(state.outbox).map(
      ({ at, text, link, receivers }) => html`<li>
<small>${dayjs(at).format('DD-MM-YYYY HH:mm')}, ${receivers.join(' and ')}</small><br>
${text} ${link && html`<a href="${root}${link}">Open</a>`}
</li>`,
    )
    return c.html(
      page(
        'The insurer’s desk',
        html`<p>This stands in for the insurer on your own machine. Its rates are invented, and nothing is really sent or paid.</p>
${section('Who can sign in', users, html`<p>Everybody’s first password is <strong>${DEMO_PASSWORD}</strong></p>`, !messages.length)}
${section('Policies', policies, html`<p>Who must renew first comes first. The app asks for the number and the last day.</p>`)}
${section('Open proposals', proposals)}
${section('Messages to customers and agents', messages, '', true)}
<form method="post"><p>
<button formaction="${root}end-sessions">Sign everybody out</button>
<button formaction="${root}reset" onclick="return confirm('Forget all quotes, proposals, policies and new passwords?')">Start afresh</button>
</p></form>`,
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
  return app
}

const section = (title: string, rows: Html[], before: Html | string = '', isOpen = false) =>
  html`<details ${isOpen ? 'open' : ''}>
<summary>${title} (${rows.length})</summary>
${before}
<form method="post"><ul>${rows}</ul></form>
</details>`

const day = (date: string) => dayjs(date).format('DD-MM-YYYY')

/** The messages, newest first. One text that went to several people at once is listed once. */
function letters(outbox: Message[]) {
  const found: (Message & { receivers: string[] })[] = []
  for (const message of outbox.toReversed()) {
    const { at, text, link, kind, to } = message
    const last = found.at(-1)
    const receiver = `${kind} to ${to}`
    if (last?.at === at && last.text === text && last.link === link) last.receivers.unshift(receiver)
    else found.push({ ...message, receivers: [receiver] })
  }
  return found
}

const openProposals = ({ proposals, policies }: State) =>
  Object.values(proposals).filter(
    ({ QuotationID, rejected }) => !rejected && !policies.some(policy => policy.QuotationID === QuotationID),
  )
