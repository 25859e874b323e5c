import { expect, test } from 'vitest'
import { DashboardListingPage } from '../../src/agent/dashboard/DashboardListingPage'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { BuyingPage } from '../../src/kits/plans/BuyingPage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import type { CbPincodePage } from '../../src/products/combined/CbPincodePage'
import type { DeductiblePicker } from '../../src/products/zelmar-top-up/DeductiblePicker'
import { chooseTopUp, combinedSale } from '../combined'
import { sold, tapOn } from '../differences'
import { enterPincode } from '../pincode'
import { continued, everySale } from '../sales'
import { begin, family, goOn, type Sale, sellUntil, takeStep } from '../selling'
import { front, goBack, type Started, until } from '../start-app'
import { pick } from '../top-up'
import { bikeSale, carSale } from '../vehicles'

/** Somebody else who buys the same. */
const strangerOf = <Kind extends Sale>(sale: Kind): Kind => ({
  ...sale,
  members: (sale.members ?? family).map(person => ({ ...person, name: person.name.replace('Rao', 'Iyer') })),
  contact: { email: 'iyer@example.in', mobile: '9111111111', address: '7 Iyer Street' },
})
const ofStranger = /iyer|9111111111/i

/** Every text that looks like a number, as a number. */
const loose = (text: string) => text.replace(/"((?:0|[1-9]\d{0,12})(?:\.\d*[1-9])?)"(?!:)/g, '$1')

/** Has the back end answer with numbers where text was agreed. */
function answerLoosely({ app: { service } }: Started) {
  const [call, decipher] = [service.callService.bind(service), service.decryptAES.bind(service)]
  service.callService = async (...request) => JSON.parse(loose(JSON.stringify(await call(...request))))
  service.decryptAES = text => loose(decipher(text))
}

test.each(everySale)('$title, from $entry: no detour changes what is sold', async sale => {
  const straight = await sellUntil(sale, ResultPage)
  const started = await sellUntil(strangerOf(sale), PaymentPage)
  const { app, requests } = started
  answerLoosely(started)
  requests.length = 0
  await begin(started, sale)
  await goOn(started, sale, ProposerPage)
  while (!(app.nav.top instanceof PaymentPage)) {
    const page = app.nav.top
    await takeStep(started, sale)
    await until(() => app.nav.top !== page, `what follows ${app.nav.topName}`)
    const reached = app.nav.topName
    for (const _ of [1, 2]) if (!(app.nav.top instanceof ProposerPage)) app.nav.top?.onBackClick()
    while (app.nav.topName !== reached) {
      const { top, topName, pages } = app.nav
      const { length } = pages
      await Promise.all([tapOn(started, sale), tapOn(started, sale)])
      await until(() => app.nav.top !== top, `what follows ${topName} again`)
      expect(pages.length, `pages after two taps on ${topName}`).toBe(length + 1)
    }
  }
  await goOn(started, sale, ResultPage)
  expect(sold(started)).toEqual(sold(straight))
  expect(requests.filter(({ record }) => ofStranger.test(JSON.stringify(record)))).toEqual([])
})

test.each(continued)('$title, from $entry: taken up twice, with nothing entered again', async sale => {
  const straight = await sellUntil(sale, ResultPage)
  const started = await sellUntil(sale, PaymentPage)
  const { app } = started
  for (const _ of ['left again', 'sold']) {
    await app.nav.push('DashboardListingPage', { Type: 2 })
    const list = await front(app, DashboardListingPage)
    await until(() => list.list?.ended, 'the list')
    expect(list.list?.found).toHaveLength(1)
    await list.callHalfFilledDetails(list.list?.found[0] as never)
    await front(app, ProposerPage)
    while (!(app.nav.top instanceof PaymentPage)) {
      const { top, topName } = app.nav
      await tapOn(started, sale)
      await until(() => app.nav.top !== top, `what follows ${topName}`)
    }
  }
  await goOn(started, sale, ResultPage)
  expect(sold(started)).toEqual(sold(straight))
})

test.each(everySale)('$title, from $entry: two who buy the same leave nothing to each other', async sale => {
  const straight = await sellUntil(sale, ResultPage)
  const { registry = {} } = sale
  const stranger = { ...strangerOf(sale), registry: { ...registry, gender: 'M' } }
  const started = await sellUntil(stranger, PaymentPage)
  const { app, requests, page, backend } = started
  const { text } = backend.state.proposals[page.QuotationID]
  goBack(app, page => page instanceof BuyingPage)
  requests.length = 0
  await goOn(started, sale, ResultPage)
  expect(sold(started)).toEqual(sold(straight))
  expect(requests.filter(({ record }) => ofStranger.test(JSON.stringify(record)))).toEqual([])
  // The first customer may still pay, perhaps by a link.
  expect(backend.state.proposals[page.QuotationID].text).toBe(text)
})

/** Corrects what the registry says, and declines messages by WhatsApp. */
async function correctAndDecline(sale: Sale) {
  const started = await sellUntil(sale, ProposerPage)
  Object.assign(started.page.memberDetails[0], { proposerName: 'Asha Rao', Gender: 'F' })
  const page = await goOn(started, sale, ConfirmationPage)
  return Object.assign(page, { termsConditionFive: false, adhaar: '123456789012' }) && started
}

test.each(everySale)('$title, from $entry: another look at the premiums undoes no answer', async sale => {
  const straight = await correctAndDecline(sale)
  await goOn(straight, sale, ResultPage)
  const misspelt = { ...sale, registry: { name: 'Asha Rau', gender: 'M' } }
  const started = await correctAndDecline(misspelt)
  goBack(started.app, page => page instanceof BuyingPage)
  await (started.app.nav.top as BuyingPage).loadDisplayMemberData()
  await goOn(started, misspelt, ResultPage)
  expect(sold(started)).toEqual(sold(straight))
})

/** Where another customer chooses otherwise before the premiums. */
const otherChoices: Record<string, Partial<Sale>> = {
  'Two-wheeler': bikeSale({ regNo: 'MH01ZZ9999', model: 'B101', regDate: '01-02-2022' }),
  Car: carSale({ regNo: 'MH01ZZ9999', model: 'C202', regDate: '01-02-2022' }),
  'Zelmar Top-up': { steps: { TplandingPage: (page: DeductiblePicker) => pick(page, 5, 10) } },
  Combo: {
    steps: {
      ...combinedSale(chooseTopUp).steps,
      CbPincodePage: (page: CbPincodePage) => enterPincode(page, '682001'),
    },
  },
}

test.each(everySale)(
  '$title, from $entry: sold as it was chosen after a look at another sale',
  async sale => {
    const straight = await sellUntil(sale, ResultPage)
    const started = await sellUntil(sale, BuyingPage)
    const { app, page } = started
    const other = { ...strangerOf(sale), ...otherChoices[sale.title] }
    await begin(started, other)
    const theirs = await goOn(started, other, BuyingPage)
    if (theirs instanceof PlanSelectionPage) {
      for (const { choices, code, choose } of theirs.controls) {
        const codes = choices.map(choice => (typeof choice === 'string' ? choice : choice.code))
        choose(codes.find(other => other !== code) ?? code)
      }
    }
    goBack(app, top => top === page)
    // If the page was left while premiums were still coming, a tap fetches the missing ones.
    if (page instanceof PlanSelectionPage && page.pricing.incomplete) await page.loadDisplayMemberData()
    await goOn(started, sale, ResultPage)
    expect(sold(started)).toEqual(sold(straight))
  },
)
