import { DashboardLists } from '../../src/agent/dashboard/DashboardLists'
import type { SavingPage } from '../../src/kits/proposal/SavingPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'
import type { Agent } from './agent'
import { compareSent } from './records'
import { register } from './registry'
import type { Detours } from './seller'

/** "Save & e-mail", where a page has it. The sale goes on afterwards, or on the next day from the dashboard. */
export function emailing(
  page: SavingPage<object>,
  agent: Agent,
  complete: () => unknown = () => undefined,
): Detours {
  const email = async () => {
    await complete()
    agent.answer(true)
    await page.onSaveAndEmail()
    page.thankyouPopup = true
  }
  return {
    ...(page.canEmail && { 'saved and e-mailed': email }),
    ...(page.canEmail &&
      !page.definition.product.notResumed &&
      agent.pick([true, false, false]) && {
        'saved and e-mailed, and continued on the next day': async () => {
          await email()
          agent.listen()
          compareSent(agent)
          await continueTomorrow(agent, page)
        },
      }),
  }
}

async function continueTomorrow(agent: Agent, page: SavingPage<object>) {
  const { sale, line, started: earlier, saved } = agent
  const started = await startApp({
    now: '2026-12-23',
    journey: line.journey,
    earlier,
    otherForms: earlier.otherForms,
  })
  const { app } = started
  await signIn(app, sale.user)
  app.nav.push('DashboardListingPage', { Type: 2 })
  const dashboard = await front(app, DashboardLists)
  await until(() => dashboard.list?.PageNumber, 'the list')
  const row = dashboard.list?.found.find(({ QuotationID }) => QuotationID === saved?.QuotationID)
  if (row) dashboard.callHalfFilledDetails(row)
  const { browsers } = started.phone
  await until(() => browsers.length || app.nav.top instanceof ProposerPage, 'the KYC check')
  // A quote may have been e-mailed before the KYC check.
  if (browsers.length) await started.phone.browser.press('Verify', register(page, agent))
  await front(app, ProposerPage)
  started.toasts.length = started.requests.length = 0
  // What the last page asks is saved by that page alone.
  if (page.kind !== 'confirmation') agent.family.forgetConsents()
  // A marital status that the product has no code for is saved as "Single".
  const { says } = agent.family.buyer
  const [{ maritalStatus }] = app.session.sale.members
  if (says.status === 'Divorced' && maritalStatus === 'Single') says.status = maritalStatus
  agent.started = started
  agent.begin()
}
