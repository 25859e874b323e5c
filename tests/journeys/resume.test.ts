import { expect, test } from 'vitest'
import { DashboardListingPage } from '../../src/agent/dashboard/DashboardListingPage'
import type { Page } from '../../src/app/page'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { buildCover } from '../covers'
import { goOn, type Sale, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'

/** A line for each product whose proposals can be continued. */
const products: (Sale & { title: string })[] = [
  { title: 'Health Reriro', entry: 'BuyPage' },
  { title: 'Health Lunor', entry: 'BuyLunorPage' },
  { title: 'Zudav Health', entry: 'BuyYrvPage', steps: { BuyYrvCoverPage: buildCover } },
]

/** Where the agent stopped: each page but the first follows a save. */
const pages: [string, abstract new (...values: any[]) => Page][] = [
  ['proposer', ProposerPage],
  ['nominee', NomineePage],
  ['review', ProposalReview],
  ['confirmation', ConfirmationPage],
  ['payment', PaymentPage],
]

const cases = products.flatMap(sale => pages.map(([left, page]) => ({ ...sale, left, page })))

test.each(cases)('$title, left on the $left page, is sold the next day', async ({ page, ...sale }) => {
  const earlier = await sellUntil(sale, page)
  const started = await startApp({ now: '2026-12-23', earlier })
  const { app, backend } = started
  await signIn(app)
  // What the last customer left behind must not go along.
  app.session.set('ckyc_number', 'another')
  app.session.set('ReferenceNo', 'another')
  app.nav.push('DashboardListingPage', { Type: 2 })
  const list = await front(app, DashboardListingPage)
  await until(() => list.list?.ended, 'the list')
  const { found } = list.lists.policy_incomplete
  expect(found).toMatchObject([{ FirstName: 'Asha Rao', Title: sale.title, PolicyNo: '' }])

  await list.callHalfFilledDetails(found[0])
  await front(app, ProposerPage)
  const result = await goOn(started, sale, ResultPage)
  expect(result.ending).toBe('paid')
  expect(backend.state.policies).toMatchObject([{ title: sale.title, holder: { name: 'Asha Rao' } }])
})
