import { expect, test } from 'vitest'
import { LoginPage } from '../../src/agent/LoginPage'
import type { ServicePage } from '../../src/app/service-page'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { BuyingPage } from '../../src/kits/plans/BuyingPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { AccidentMembers } from '../../src/products/accident-orvin/AccidentMembers'
import { CoverChoice } from '../../src/products/accident-orvin/CoverChoice'
import { CbBaseProductHealthReriroPage } from '../../src/products/combined/CbBaseProductHealthReriroPage'
import { accidentSale, templateSale } from '../accident'
import { chooseAll, combinedSale } from '../combined'
import { saleFrom } from '../sales'
import { goOn, type Sale, sellUntil, takeStep } from '../selling'
import { signIn } from '../sign-in'
import { type Fault, front, type PageClass, patience, startApp, until } from '../start-app'
import { wexorSale } from '../wexor'

/** What each request meets before it is granted. */
const faults: Fault[] = ['lost', { ReturnCode: '1', ReturnMsg: 'Not now.' }]

const sales: (Sale & { title: string })[] = [
  { title: 'Health Reriro', entry: 'BuyPage' },
  wexorSale,
  accidentSale(),
  combinedSale(chooseAll),
]

test.each(sales)('$title is sold although no request is granted at first', async sale => {
  const started = await startApp({ now: '2026-12-22' })
  const { app, toasts, requests } = started
  await signIn(app, sale.user)
  const before = requests.length
  started.faults.get = path => faults[requests.slice(before).filter(sent => sent.path === path).length - 1]
  await app.nav.push(sale.entry)

  while (!(app.nav.top instanceof PaymentPage)) {
    const page = app.nav.top as ServicePage
    const said = toasts.length
    const isTold = () =>
      !page.serviceResponsePopup ||
      toasts.slice(said).some(toast => !toast.includes('Successful')) ||
      (page instanceof ProposerPage && page.lookup.status === 'failed')
    // What a step waits for may never come.
    patience.limit = 500
    await takeStep(started, sale).catch(() => undefined)
    patience.limit = 8000
    await until(() => app.nav.top !== page || isTold(), `a word on ${app.nav.topName}`)
    if (app.nav.top !== page) continue
    page.serviceResponseOkButton()
    if (page instanceof BuyingPage) await page.loadDisplayMemberData()
    if (page instanceof CbBaseProductHealthReriroPage) await page.getPremium()
  }

  started.faults.get = () => undefined
  await goOn(started, sale, ResultPage)
  expect(started.backend.state.policies).toHaveLength(1)
})

test.each<[string, Sale, PageClass, path: string]>([
  ['who is insured against accidents', accidentSale(), AccidentMembers, 'QuotePurchase.svc/ENQ_Policy'],
  ['their covers', accidentSale(), CoverChoice, 'QuotePurchase.svc/ENQ_Policy'],
  ['ready-made covers', templateSale, AccidentMembers, 'QuoteEnquiry.svc/GetPADetailsTemplate'],
  ["a top-up's proposer", saleFrom('TplandingPage'), ProposerPage, 'QuotePurchase.svc/Proceed_Policy'],
  ["Health Wexor's proposer", wexorSale, ProposerPage, 'QuotePurchase.svc/Proceed_Policy'],
])('after %s, a session that is over leads to sign-in at once', async (_, sale, page, path) => {
  const started = await sellUntil(sale, page)
  started.faults.set(path, { ReturnCode: '807', ReturnMsg: 'Please sign in again.' })
  await takeStep(started, sale)
  await front(started.app, LoginPage)
  expect(started.toasts.at(-1)).toBe('Please sign in again.')
})
