import { expect, test } from 'vitest'
import { backend as createBackend } from '../../backend/backend'
import { DashboardListingPage } from '../../src/agent/dashboard/DashboardListingPage'
import { DashboardPage } from '../../src/agent/dashboard/DashboardPage'
import { now } from '../../src/core/clock'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { saleFrom } from '../sales'
import { begin, goOn } from '../selling'
import { signIn } from '../sign-in'
import { front, startApp } from '../start-app'

const entries = ['BuyPage', 'HorGetQuickQuotePincodePage', 'CbPincodePage']

test.each(entries.flatMap(entry => [1, 2, 3, 4].map(seed => [entry, seed] as const)))(
  'requests and answers that overtake one another end no session: %s, %d',
  async (entry, seed) => {
    let state = seed * 7919
    const random = () => {
      state = (state * 48271) % 2147483647
      return state / 2147483647
    }
    const backend = createBackend({ now })
    const journey = () => {
      // This insurer remembers only the two newest tokens.
      for (const { tokens } of backend.state.sessions) tokens.splice(0, tokens.length - 2)
      // Most take a moment, some much longer.
      return new Promise(resolve => setTimeout(resolve, random() < 0.2 ? 60 * random() : 0))
    }
    const sale = saleFrom(entry)
    const earlier = { texts: new Map(), secrets: new Map(), backend }
    const started = await startApp({ now: '2026-12-22', journey, earlier })
    const { app } = started
    await signIn(app, sale.user)
    await app.nav.push('DashboardPage')
    const dashboard = await front(app, DashboardPage)
    dashboard.onBlockClick(1)
    await front(app, DashboardListingPage)
    await begin(started, sale)
    await goOn(started, sale, ProposerPage)
    await goOn(started, sale, ResultPage)
    expect(backend.state.policies).toHaveLength(1)
  },
)
