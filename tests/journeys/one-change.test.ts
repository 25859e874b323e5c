import { expect, test } from 'vitest'
import { DashboardListingPage } from '../../src/agent/dashboard/DashboardListingPage'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { QuickQuoteResult } from '../../src/kits/quick-quote/QuickQuoteResult'
import type { ShownControl } from '../../src/kits/quoting/product'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { TpquickquoteResultPage } from '../../src/products/zelmar-top-up/TpquickquoteResultPage'
import { codeOf } from '../../src/ui/choices'
import { type Correction, corrections } from '../corrections'
import { passCovers } from '../covers'
import { differences, lastRecord, sold, tapUntil } from '../differences'
import { continued, everySale, saleFrom, sales } from '../sales'
import { begin, family, goOn, insure, type Sale, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, goBack, goBackTo, type Started, startApp, until } from '../start-app'

// Nothing here knows a rule of the app: a sale is compared with itself, and with the same sale on another way.

const pageOf = ({ app }: Started, { at }: Correction) => app.nav.pages.findLast(page => page instanceof at)

const isAsked = (started: Started, correction: Correction) => {
  const page = pageOf(started, correction)
  return page && (!correction.isAsked || correction.isAsked(page))
}

/** Goes back, answers a question otherwise, and goes on to the payment with nothing entered again. */
async function correct(
  started: Started,
  sale: Sale,
  correction: Correction,
  value: string | number | boolean,
) {
  const page = pageOf(started, correction)
  goBack(started.app, top => top === page)
  await until(() => !started.screen.isLocked, 'the page')
  await correction.answer(page, value, started, sale)
  await tapUntil(started, sale, PaymentPage)
}

/** Everybody is insured for a sum of their own. */
const individually = (entry: string): Sale & { title: string } => ({
  entry,
  title: `${saleFrom(entry).title}, individually`,
  steps: {
    ...saleFrom(entry).steps,
    async [entry](page: MemberEntryPage, sale: Required<Sale>, { answers }: Started) {
      answers.push(true)
      await page.changePolicyType(page.definition.policyTypes.individual)
      await insure(page, sale)
    },
  },
})
const individual = ['BuyPage', 'BuyLunorPage', 'BuyYrvPage', 'BuyNerelPage', 'BuyMerrowPage'].map(
  individually,
)

test.each([...everySale, ...individual])(
  '$title, from $entry: one change makes one difference',
  async usual => {
    const straight = sold(await sellUntil(usual, ResultPage))
    const sale: Sale = { ...usual }
    const started = await sellUntil(sale, PaymentPage)
    const first = lastRecord(started)
    const faults: Record<string, unknown> = {}
    for (const [name, correction] of Object.entries(corrections)) {
      if (!isAsked(started, correction)) continue
      const { other, follows = [], read } = correction
      const page = pageOf(started, correction)
      const before = read(page)
      const after = typeof other === 'function' ? other(page) : other
      await correct(started, sale, correction, after)
      const found = differences(first, lastRecord(started))
      const others = found.filter(
        ([path, was, is]) =>
          !follows.some(place => place.test(path)) &&
          (!before || String(was).replaceAll(String(before), String(after)) !== is),
      )
      if (others.length || !found.length) faults[name] = others
      await correct(started, sale, correction, before)
      const left = differences(first, lastRecord(started))
      if (left.length) faults[`${name}, and back`] = left
    }
    expect(faults).toEqual({})
    await tapUntil(started, sale, ResultPage)
    expect(sold(started)).toEqual(straight)
  },
)

/** What can be corrected both in one sitting and on the next day. */
const late = [
  'the name',
  'the spouse’s name',
  'the PAN',
  'the home',
  'the nominee',
  'the e-mail address',
  'an engine',
]

async function correctLate(started: Started, sale: Sale) {
  for (const name of late) {
    const correction = corrections[name]
    if (isAsked(started, correction)) await correct(started, sale, correction, correction.other as string)
  }
  return lastRecord(started)
}

test.each(continued)(
  '$title, from $entry: continued the next day, it takes the same corrections',
  async sale => {
    const evening = await sellUntil(sale, PaymentPage)
    const started = await startApp({ now: '2026-12-23', earlier: evening })
    const { app } = started
    await signIn(app, sale.user)
    await app.nav.push('DashboardListingPage', { Type: 2 })
    const page = await front(app, DashboardListingPage)
    await until(() => page.list?.ended, 'the list')
    await page.callHalfFilledDetails(page.list?.found[0] as never)
    await front(app, ProposerPage)
    await tapUntil(started, sale, PaymentPage)
    const record = await correctLate(started, sale)
    expect(record).toEqual(await correctLate(await sellUntil(sale, PaymentPage), sale))
  },
)

const families = sales.filter(
  ({ entry, members = family }) =>
    /^(Buy|Hrw|Hor|GetQuick|Cb)/.test(entry) && members.length === family.length,
)

test.each(families)('$title, from $entry: whoever leaves takes nothing of the others along', async whole => {
  const couple = { ...whole, members: (whole.members ?? family).slice(0, 2) }
  const started = await sellUntil(whole, PaymentPage)
  const page = goBackTo(started.app, MemberEntryPage)
  page.clearMemberDetails(page.membersShow.find(({ title }) => title === 'Son') as never)
  await tapUntil(started, couple, PaymentPage)
  expect(lastRecord(started)).toEqual(lastRecord(await sellUntil(couple, PaymentPage)))
})

/** What a quick quote asks for, too, beside who is insured. */
const told = { memberSmokes: true }

test.each(sales.filter(({ quick }) => quick))(
  '$title: $quick goes on in $entry as the same sale',
  async sale => {
    const { quick = '', entry, steps } = sale
    const members = (sale.members ?? family).map((person, i) =>
      i === 1 ? { ...person, answers: { ...person.answers, ...told } } : person,
    )
    const chooseOther = (page: { controls: ShownControl[] }) => {
      for (const { choices, code, choose } of page.controls.slice(0, 1))
        choose(choices.map(codeOf).find(other => other !== code) ?? code)
    }
    const straight = await sellUntil({ ...sale, members }, PlanSelectionPage)
    await until(() => !straight.screen.isLocked, 'the premiums')
    chooseOther(straight.page)
    // Two elders need a PAN for more than a year.
    const term = members.length > 2 ? straight.page.tabs.at(-1)?.code : undefined
    await until(() => !straight.screen.isLocked, 'other premiums')
    if (term) straight.page.showTab(term)
    await goOn(straight, sale, PaymentPage)

    const started = await startApp({ now: '2026-12-22' })
    const { app } = started
    await signIn(app)
    await begin(started, { entry: quick })
    // Some quick quotes begin with the same questions as their sale.
    await steps?.[entry]?.(app.nav.top, sale as Required<Sale>, started)
    const page = await front(app, MemberEntryPage)
    if (page.sums === 'one') page.selectFamilyInsuredSum('si002')
    for (const { title, born, answers } of members) {
      if (!page.membersShow.some(card => card.title === title)) page.addMemberClicked(page.membersShow[0])
      page.fillData(page.membersShow.find(card => card.title === title) as never)
      const years = 2026 - Number(born.slice(6))
      const memberAge = page.bands.find(({ min, max }) => min <= years && years <= max)?.ageCode
      Object.assign(page.form, answers, { memberAge })
      page.saveMemberDetails()
    }
    await page.getBuyResultClicked()
    await passCovers(app.nav.top)
    const quote = await front<QuickQuoteResult | TpquickquoteResultPage>(
      app,
      entry === 'TplandingPage' ? TpquickquoteResultPage : QuickQuoteResult,
    )
    if (quote instanceof TpquickquoteResultPage) quote.planChanged('Vezav')
    else chooseOther(quote)
    if (term) quote.years = Number(term)
    quote.proceedQuickQuote()
    await until(() => app.nav.top !== quote, entry)
    // What was told before is not entered again.
    await goOn(started, { ...sale, members: members.map(({ answers, ...person }) => person) }, PaymentPage)
    expect(lastRecord(started)).toEqual(lastRecord(straight))
  },
)
