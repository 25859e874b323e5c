import { expect, test } from 'vitest'
import { resume } from '../../src/agent/dashboard/resume'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { VehicleDetails } from '../../src/products/motor/VehicleDetails'
import { VehicleExtras } from '../../src/products/motor/VehicleExtras'
import { VehicleNumber } from '../../src/products/motor/VehicleNumber'
import { VehicleQuote } from '../../src/products/motor/VehicleQuote'
import { begin, family, goOn, type Sale, sellUntil, takeStep } from '../selling'
import { front, goBackTo, type PageClass, type Started, until } from '../start-app'
import { bikeSale, carSale } from '../vehicles'

const kinds = { bike: [bikeSale, 'B104'], car: [carSale, 'C203'] } as const

type Way = (started: Started, sale: Sale) => unknown
const backTo =
  (page: PageClass): Way =>
  ({ app }) =>
    void goBackTo(app, page)

const fromHome: Way = (started, sale) => begin(started, sale)
const continued: Way = async (started, sale) => {
  const [{ QuotationID, UID, pID }] = Object.values(started.backend.state.proposals)
  await resume(started.app, { QuotationID, UID, PID: pID }, () => expect.unreachable())
  await front(started.app, ProposerPage)
  await begin(started, sale)
}

/** How the next customer's sale begins, and what is told of that vehicle. */
const ways: [string, Way, { isPlatedLater?: true; isOther?: true }][] = [
  ['from the home page', fromHome, {}],
  ['from the home page, after the first was continued', continued, { isPlatedLater: true }],
  ['with another number', backTo(VehicleNumber), {}],
  ['without a number', backTo(VehicleNumber), { isPlatedLater: true }],
  ['with another model', backTo(VehicleDetails), { isOther: true }],
  ['with the same details', backTo(VehicleDetails), {}],
  ['at the same premium', backTo(VehicleQuote), {}],
]
const ends: [string, PageClass][] = [
  ['quoted', ProposerPage],
  ['proposed', NomineePage],
  ['confirmed', PaymentPage],
]
const cases = Object.entries(kinds).flatMap(([kind, [saleOf, otherModel]]) =>
  [false, true].flatMap(isNew =>
    ends.flatMap(([stage, end]) =>
      ways.map(([way, start, { isPlatedLater, isOther }]) => {
        const age = isNew && { regDate: '01-11-2026' }
        const next = { ...age, regNo: 'MH01ZZ9999', engine: 'ENG99999', isPlatedLater }
        const first = saleOf({ ...age, isPlatedLater: isNew })
        const second = saleOf({ ...next, ...(isOther && { model: otherModel }) })
        return [`${isNew ? 'new' : 'used'} ${kind}`, stage, way, end, start, first, second] as const
      }),
    ),
  ),
)

test.each(cases)(
  'who buys a %s after one was %s, %s, gets nothing of the first customer’s',
  async (_, _stage, _way, end, start, first, second) => {
    const started = await sellUntil(first, end)
    const { proposals, policies } = started.backend.state
    const [[id, { text }]] = Object.entries(proposals)
    await start(started, second)
    const sale = { ...second, members: [{ ...family[0], name: 'Ravi Iyer' }] }
    const { answers } = await goOn(started, sale, VehicleExtras)
    const { regNo, hypothecationDetails, accepted } = answers
    expect(JSON.stringify([regNo, hypothecationDetails, accepted])).not.toMatch(/MH01AS1234|ENG12345|AG\/77/)
    expect((await goOn(started, sale, ResultPage)).ending).toBe('paid')
    expect(proposals[id].text).toBe(text)
    expect(policies).toMatchObject([{ registrationNo: 'MH01ZZ9999', holder: { name: 'Ravi Iyer' } }])
  },
)

test('whom only the registry tells from the first customer gets a proposal of their own', async () => {
  const checked = (name: string, dob: string) => ({ ...carSale(), registry: { name, gender: 'M', dob } })
  const started = await sellUntil(checked('Arun Rao', '02-02-1985'), PaymentPage)
  const { proposals } = started.backend.state
  const [[id, { text }]] = Object.entries(proposals)
  const page = goBackTo(started.app, VehicleQuote)
  // Under the name that the popup begins with.
  const next = { ...checked('Ravi Iyer', '12-05-1990'), members: [{ ...family[0], name: 'Arun Rao' }] }
  await takeStep(started, next)
  await until(() => page.serviceMessage, 'what has to be done')
  expect(page.serviceMessage).toMatch(/^This is another customer/)
  await page.buyPopUpOpen()
  expect(page.buyer.contact.name).toBe('Ravi Iyer')
  const { member } = await goOn(
    started,
    { ...next, members: [{ ...family[0], name: 'Ravi Iyer' }] },
    ProposerPage,
  )
  expect([member.proposerName, Object.keys(proposals).length, proposals[id].text]).toEqual([
    'Ravi Iyer',
    2,
    text,
  ])
})
