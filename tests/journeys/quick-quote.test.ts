import { expect, test } from 'vitest'
import { computed, ref } from 'vue'
import { LoginPage } from '../../src/agent/LoginPage'
import type { App } from '../../src/app/app'
import type { MemberForm } from '../../src/kits/member-entry/form'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { PincodePage } from '../../src/kits/pincode/PincodePage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import type { QuickQuoteDefinition } from '../../src/kits/quick-quote/definition'
import { QuickQuoteResult } from '../../src/kits/quick-quote/QuickQuoteResult'
import { usualTerms } from '../../src/kits/quick-quote/terms'
import { everySum } from '../../src/kits/quoting/series'
import { QuickQuoteResultLunorPage } from '../../src/products/health-lunor/QuickQuoteResultLunorPage'
import { HorGetQuickQuotePincodePage } from '../../src/products/health-orvin/HorGetQuickQuotePincodePage'
import { reriro } from '../../src/products/health-reriro/product'
import { QuickQuoteResultPage } from '../../src/products/health-reriro/QuickQuoteResultPage'
import { QuenbyChoice } from '../../src/products/quenby-bima/QuenbyChoice'
import { OptionalCovers } from '../../src/products/zadido-dazar/OptionalCovers'
import { CoverBuilder } from '../../src/products/zudav-health/CoverBuilder'
import { HealthYRVService } from '../../src/products/zudav-health/HealthYRVService'
import { codeOf } from '../../src/ui/choices'
import { passCovers } from '../covers'
import { enterPincode } from '../pincode'
import { logIn, signIn } from '../sign-in'
import { front, goBackTo, type PageClass, startApp, until } from '../start-app'

const fiveLakhs = 'si002'
const pointOfSale = '20011004'

/** By title: the age, and what else is entered. */
type Family = Record<string, Partial<MemberForm> & { years: number }>

const couple: Family = {
  Self: { years: 36, marriedStatus: 'Married', memberSmokes: true, gender: 'female' },
  Spouse: { years: 34, gender: 'male', memberTobbacco: true, optSubLimitToggle: true },
}
const threeGenerations: Family = { ...couple, Son: { years: 8 }, Father: { years: 58 } }

const elder: Family = { Self: { years: 66, marriedStatus: 'Single', memberSmokes: true } }
const elders: Family = {
  Self: { years: 66, marriedStatus: 'Married', memberSmokes: true },
  Spouse: { years: 61, memberSmokes: true },
}

/** Enters a family as an agent does, by age band or by date of birth. */
async function quote(app: App, isFloater: boolean, family: Family, deductible: string) {
  const page = await front(app, MemberEntryPage)
  // The tables that come with the app are read while the sign-in page is already open.
  await until(() => page.sumInsuredOptions.length)
  if (!isFloater && !page.individual) await page.changePolicyType(page.definition.policyTypes.individual)
  if (page.sums === 'one') {
    page.selectFamilyInsuredSum(fiveLakhs)
    page.selectdeductSumInsured = deductible
  }
  for (const [title, { years, ...answers }] of Object.entries(family)) {
    page.fillData(page.membersShow.find(card => card.title === title) ?? page.membersShow[0])
    if (!isFloater) page.selectedAmount(fiveLakhs)
    const memberAge = page.bands.find(({ min, max }) => min <= years && years <= max)?.ageCode
    Object.assign(page.form, { enteredHeight: "5' 7", personWt: '70', ...answers })
    Object.assign(page.form, { memberAge: memberAge ?? `12-05-${2026 - years}` })
    if (!isFloater) page.form.selectdeductSumInsured = deductible
    page.saveMemberDetails()
  }
  await page.getBuyResultClicked()
  await passCovers(app.nav.top)
}

/** Enters what a quick quote did not ask. All else is as it was told and chosen there. */
async function addDetails(app: App, family: Family) {
  const page = await front(app, MemberEntryPage)
  for (const [title, { years }] of Object.entries(family)) {
    page.fillData(page.membersShow.find(card => card.title === title) ?? page.membersShow[0])
    const memberAge = `12-05-${2026 - years}`
    Object.assign(page.form, { memberAge, enteredHeight: "5' 7", personWt: '70' })
    page.saveMemberDetails()
  }
  await page.getBuyResultClicked()
  const { top } = app.nav
  if (top instanceof CoverBuilder) await top.proceedClick()
  if (top instanceof OptionalCovers) await top.proceedPremiumPage()
  const premiums = await front(app, PlanSelectionPage)
  await until(() => premiums.cardsOnShow.length, 'the premiums')
  return premiums
}

/** Changes every choice beside the premiums that has another answer. */
function changeControls({ controls }: QuickQuoteResult) {
  for (const { code, choices, choose } of controls)
    choose(choices.map(codeOf).find(other => other !== code) ?? code)
}

/** The persons who are marked as quoted before. */
const quotedHere = (page: MemberEntryPage) =>
  page.membersShow.filter(card => page.isWaiting(card)).map(({ title }) => title)

/** By way to pay, term and sum insured. */
type Premiums = Record<string, number>

function pricedOnThePhone(page: QuickQuoteResult): Premiums {
  const premiums: Premiums = {}
  for (const { frequencyCode, CMCode } of page.instalments) {
    page.onSelectChange(frequencyCode)
    for (const term of page.terms) {
      page.years = Number(term)
      for (const { years, pay, option } of page.cards) {
        premiums[`${CMCode} ${years} ${option?.suminsured ?? 500000}`] = pay
      }
    }
  }
  return premiums
}

async function pricedByTheBackEnd(page: PlanSelectionPage): Promise<Premiums> {
  const premiums: Premiums = {}
  for (const { CMCode } of page.floater ? page.instalments : page.instalments.slice(0, 1)) {
    await page.onSelectChange(CMCode)
    for (const { code } of page.tabs) {
      page.showTab(code)
      for (const { Request, CalculatedServiceResp } of page.cardsOnShow) {
        const [{ SumInsured }] = [Request.BeneficiaryDetails.Member].flat()
        const way = Request.Installments === 'YEARLY' ? 'ANNUALLY' : Request.Installments
        premiums[`${way} ${Request.Duration} ${SumInsured}`] = Number(CalculatedServiceResp.PremWithServTax)
      }
    }
  }
  return premiums
}

// Health Reriro leaves the deductible to the quick quote.
test.each([
  ['QuickQuotePage', 'BuyPage', 'floater', couple, '0'],
  ['QuickQuotePage', 'BuyPage', 'floater', threeGenerations, '0', 'HY'],
  ['QuickQuotePage', 'BuyPage', 'individual', threeGenerations, '0'],
  ['QuickQuoteLunorPage', 'BuyLunorPage', 'floater', { ...couple, Son: { years: 8 } }, '25000'],
  ['QuickQuoteLunorPage', 'BuyLunorPage', 'individual', couple, '10000', 'A'],
  ['QuickQuoteYrvPage', 'BuyYrvPage', 'floater', { ...couple, Son: { years: 8 } }, '25000'],
  ['QuickQuoteYrvPage', 'BuyYrvPage', 'floater', { ...couple, Father: { years: 55 } }, '0'],
  ['QuickQuoteYrvPage', 'BuyYrvPage', 'individual', couple, '10000'],
  ['QuickQuoteNerelPage', 'BuyNerelPage', 'floater', { ...couple, Son: { years: 8 } }, '0', 'A'],
  ['QuickQuoteNerelPage', 'BuyNerelPage', 'individual', couple, '0'],
  ['QuickQuoteHealthMerrowPage', 'BuyMerrowPage', 'floater', { ...couple, Son: { years: 8 } }, '0'],
  ['QuickQuoteHealthMerrowPage', 'BuyMerrowPage', 'individual', couple, '0'],
  ['HrwBuyOfflinePage', 'HrwBuyPage', 'floater', { ...couple, Son: { years: 8 } }, '0'],
  ['HrwBuyOfflinePage', 'HrwBuyPage', 'individual', couple, '0', 'M'],
  ['QbOfflineBuyPage', 'QbBuyPage', 'floater', elders, '0', 'Q'],
  ['QbOfflineBuyPage', 'QbBuyPage', 'individual', elder, '0'],
] as const)(
  '%s goes on in %s after sign-in, and a %s costs the same',
  async (quick, buy, kind, family, deductible, way: string = 'OT') => {
    const { app, toasts } = await startApp({ now: '2026-12-22' })
    await front(app, LoginPage)
    await app.nav.push(quick)
    await quote(app, kind === 'floater', family, deductible)
    const quickQuote = await front(app, QuickQuoteResult)
    changeControls(quickQuote)
    const onThePhone = pricedOnThePhone(quickQuote)
    quickQuote.onSelectChange(way)
    quickQuote.years = 2
    const [last] = [...quickQuote.cards.keys()].slice(0, 2).reverse()
    quickQuote.selectSumInsured(last)
    const { pay, option } = quickQuote.cards[last]
    quickQuote.proceedQuickQuote()
    await logIn(app)

    const entry = await front(app, MemberEntryPage)
    expect(app.nav.topName).toBe(buy)
    expect(entry).toMatchObject({
      // Where the type of policy follows from who is insured, it is individual until somebody is entered.
      individual: kind === 'individual' || !!entry.definition.typeOf,
      familySlide: entry.sums === 'one' ? (option?.sicode ?? fiveLakhs) : '',
    })
    const titles = quickQuote.memberArray.map(({ title }) => title)
    expect(quotedHere(entry)).toEqual(titles)
    await entry.getBuyResultClicked()
    expect(toasts.at(-1)).toBe(`Please enter the missing details of ${titles.join(', ')}.`)
    entry.fillData(entry.membersShow[0])
    expect(entry.form).toMatchObject({
      memberSmokes: true,
      marriedStatus: (family as Family).Self.marriedStatus,
      memberAge: '',
    })
    entry.hidePopup()

    const premiums = await addDetails(app, family)
    const chosen = premiums.cardsOnShow.filter(card => premiums.wasChosen(card))
    expect(chosen.map(({ CalculatedServiceResp: { PremWithServTax } }) => Number(PremWithServTax))).toEqual([
      pay,
    ])
    // Next to another sum stand others than before.
    const prices = Object.entries(await pricedByTheBackEnd(premiums)).filter(([name]) => name in onThePhone)
    expect(prices.length).toBeGreaterThan(2)
    expect(onThePhone).toMatchObject(Object.fromEntries(prices))
  },
)

test('a partner who was quoted is the one who is entered, however the pages spell the relation', async () => {
  const { app } = await startApp({ now: '2026-12-22' })
  await front(app, LoginPage)
  await app.nav.push('QuickQuoteHealthMerrowPage')
  const pair = (spelling: string): Family => ({
    Self: { ...couple.Self, marriedStatus: spelling },
    [spelling]: couple.Spouse,
  })
  await quote(app, true, pair('Live-in Relationship'), '0')
  ;(await front(app, QuickQuoteResult)).proceedQuickQuote()
  await logIn(app)
  expect(quotedHere(await front(app, MemberEntryPage))).toEqual(['Self', 'Live-In Partner'])
  await quote(app, true, pair('Live-In Partner'), '0')
  expect(app.session.sale.quoted).toEqual([])
})

test('whoever was quoted is named also where another type of policy has no place for him', async () => {
  const { app, questions, answers } = await startApp({ now: '2026-12-22' })
  await front(app, LoginPage)
  await app.nav.push('QuickQuoteYrvPage')
  const family: Family = { ...couple, Brother: { years: 30 } }
  await quote(app, false, family, '0')
  ;(await front(app, QuickQuoteResult)).proceedQuickQuote()
  await logIn(app)
  const entry = await front(app, MemberEntryPage)
  await entry.changePolicyType(entry.definition.policyTypes.floater)
  expect(quotedHere(entry)).toEqual(['Self', 'Spouse'])
  answers.push(false, true)
  await quote(app, true, couple, '0')
  expect([app.nav.top, questions.at(-1)?.ok]).toEqual([entry, 'Go on without Brother'])
  await entry.getBuyResultClicked()
  expect(app.nav.top).not.toBe(entry)
})

test.each(['floater', 'individual'])(
  'a %s of Health Orvin is priced by the place, before sign-in and after it',
  async kind => {
    const healthy: Family = {
      Self: { years: 36, marriedStatus: 'Married' },
      Spouse: { years: 34 },
      Son: { years: 8 },
    }
    const premiums = ['400001', '682001'].map(async pincode => {
      const { app } = await startApp({ now: '2026-12-22' })
      await front(app, LoginPage)
      await until(() => app.store.get('hor_premium_zone_1'), 'the zones')
      await app.nav.push('HorOfflineGetQuickQuotePincodePage')
      await enterPincode(await front(app, PincodePage), pincode)
      await quote(app, kind === 'floater', healthy, '0')
      const quickQuote = await front(app, QuickQuoteResult)
      // The member page alone knows who can have which sum.
      expect(quickQuote.hasOwnSums).toBe(false)
      changeControls(quickQuote)
      const onThePhone = pricedOnThePhone(quickQuote)
      quickQuote.proceedQuickQuote()
      await logIn(app)
      const place = await front(app, HorGetQuickQuotePincodePage)
      await place.proceedButtonClick()
      // Another look at the place loses nothing of the quote.
      goBackTo(app, PincodePage)
      await place.proceedButtonClick()
      expect(quotedHere(await front(app, MemberEntryPage))).toEqual(['Self', 'Spouse', 'Son'])
      const byTheBackEnd = await pricedByTheBackEnd(await addDetails(app, healthy))
      expect(Object.keys(byTheBackEnd).length).toBeGreaterThan(2)
      expect(onThePhone).toMatchObject(byTheBackEnd)
      return byTheBackEnd['FULL 1 500000']
    })
    const [mumbai, kochi] = await Promise.all(premiums)
    expect(mumbai).toBeGreaterThan(kochi)
  },
)

test('a Health Lunor quick quote goes to all who have an address, and to nobody without one', async () => {
  const { app, requests, toasts } = await startApp()
  await front(app, LoginPage)
  await app.nav.push('QuickQuoteLunorPage')
  await quote(app, true, couple, '0')
  const page = await front(app, QuickQuoteResultLunorPage)
  requests.length = toasts.length = 0
  page.share()
  await page.sendQuote()
  page.mobiles = ['98765']
  await page.sendQuote()
  expect(toasts).toEqual(['Please enter valid email id', 'Please enter valid mobile no'])
  expect(requests).toEqual([])

  page.customerName = 'Asha Rao'
  page.emails = ['asha@example.in', '', 'arun@example.in']
  await page.sendQuote()
  expect([requests.length, page.isSent]).toEqual([1, false])
  page.mobiles = ['9876543210']
  await page.sendQuote()
  expect(requests.map(({ record }) => record)).toMatchObject([
    { emailto: ['asha@example.in', 'arun@example.in'], pname: 'Asha Rao' },
    { mobile: ['9876543210'], pname: 'Asha Rao' },
  ])
  expect([page.reply, page.isSent]).toEqual([
    'The quote has been sent by e-mail. The quote has been sent by SMS.',
    true,
  ])
})

test.each([
  ['QuickQuotePage', 'BuyPage', '20011001', 3],
  ['QuickQuotePage', 'BuyPage', pointOfSale, 2],
  ['QuickQuoteLunorPage', 'BuyLunorPage', pointOfSale, 3],
])(
  'from %s who is signed in goes on in %s with the quote; %s sees %d sums',
  async (quick, buy, user, sums) => {
    const { app } = await startApp({ now: '2026-12-22' })
    await signIn(app, user)
    await app.nav.push(quick)
    await quote(app, true, couple, '0')
    const page = await front(app, QuickQuoteResult)
    expect(page.cards).toHaveLength(sums)
    page.selectSumInsured(1)
    const chosen = page.cards[1].option?.sicode
    page.proceedQuickQuote()
    const entry = await front(app, MemberEntryPage)
    expect([app.nav.topName, entry.familySlide]).toEqual([buy, chosen])
  },
)

test('choices beside the premiums price anew, and members can be taken out until two are left', async () => {
  const { app, toasts } = await startApp({ now: '2026-12-22' })
  const share = ref('1')
  class OtherQuotePage extends QuickQuoteResultPage {
    override readonly definition: QuickQuoteDefinition = {
      ...reriro,
      yearly: members => members.length * 100 * Number(share.value),
      termRule: { ...usualTerms, oneYear: true },
      series: everySum,
      removesMembers: true,
      buyPage: 'BuyPage',
      controls: [
        {
          label: 'Share',
          choices: ['1', '2'],
          read: () => share.value,
          write(_, code) {
            share.value = code
          },
        },
      ],
    }
  }
  await front(app, LoginPage)
  await app.nav.push('QuickQuotePage')
  await quote(app, true, { ...couple, Son: { years: 8 } }, '0')
  const page = new OtherQuotePage(app, {})
  const shown = computed(() => [page.terms.length, page.controls[0].code, page.cards[0]?.pay])
  expect(shown.value).toEqual([1, '1', 354])
  page.controls[0].choose('2')
  expect(shown.value).toEqual([1, '2', 708])

  page.change.edit()
  toasts.length = 0
  for (const member of page.change.members.slice(1)) page.change.removeMember(member)
  expect(toasts).toEqual(['Minimum two beneficiaries are required for FLOATER policy.'])
  page.generateQuote()
  expect(shown.value).toEqual([1, '2', 472])
})

test.each([
  ['QuickQuoteHealthMerrowPage', couple],
  ['HrwBuyOfflinePage', couple],
  ['QuickQuoteNerelPage', couple],
  ['QbOfflineBuyPage', elders],
])(
  '%s: what is chosen beside the premiums stays over a look at the members, goes along to the sale, and ends with it',
  async (quick, family) => {
    const { app } = await startApp({ now: '2026-12-22' })
    await signIn(app)
    const codesOn = async (pageClass: PageClass<QuickQuoteResult | PlanSelectionPage>) =>
      (await front(app, pageClass)).controls.map(({ code }) => code)
    const lookAtMembers = async () => {
      await goBackTo(app, MemberEntryPage).getBuyResultClicked()
      await passCovers(app.nav.top)
    }
    await app.nav.begin(quick)
    await quote(app, true, family, '0')
    const first = await codesOn(QuickQuoteResult)
    const page = await front(app, QuickQuoteResult)
    changeControls(page)
    const chosen = await codesOn(QuickQuoteResult)
    expect(chosen).not.toEqual(first)
    await lookAtMembers()
    expect(await codesOn(QuickQuoteResult)).toEqual(chosen)

    await page.proceedQuickQuote()
    await quote(app, true, family, '0')
    expect(await codesOn(PlanSelectionPage)).toEqual(chosen)
    await lookAtMembers()
    expect(await codesOn(PlanSelectionPage)).toEqual(chosen)

    await app.nav.begin(quick)
    await quote(app, true, family, '0')
    expect(await codesOn(QuickQuoteResult)).toEqual(first)
  },
)

test('the optional sub-limit of a quick quote goes with a sum that does not allow it', async () => {
  const { app, toasts } = await startApp({ now: '2026-12-22' })
  await front(app, LoginPage)
  await app.nav.begin('HrwBuyOfflinePage')
  await quote(app, true, couple, '0')
  const priceFor = async (sum: string) => {
    const members = goBackTo(app, MemberEntryPage)
    members.selectFamilyInsuredSum(sum)
    await members.getBuyResultClicked()
    return (await front(app, QuickQuoteResult)).cards[0].pay
  }
  const [low, high] = [await priceFor(fiveLakhs), await priceFor('si005')]
  await priceFor(fiveLakhs)
  const page = await front(app, QuickQuoteResult)
  page.controls.find(({ label }) => label === 'Optional sub-limit')?.choose('Y')
  expect(page.cards[0].pay).toBeLessThan(low)
  expect(await priceFor('si005')).toBe(high)
  expect(toasts.at(-1)).toMatch('has been taken out')
})

test.each([true, false])(
  'a married customer alone has a quick quote, from a floater: %s',
  async isFloater => {
    const { app } = await startApp({ now: '2026-12-22' })
    await front(app, LoginPage)
    await app.nav.push('QuickQuoteNerelPage')
    await quote(app, isFloater, { Self: couple.Self }, '0')
    expect((await front(app, QuickQuoteResult)).cards.length).toBeGreaterThan(0)
  },
)

test('a quick quote for lower sums has no covers of the higher ones, which come back with these', async () => {
  const { app, toasts } = await startApp({ now: '2026-12-22' })
  await front(app, LoginPage)
  await app.nav.push('QuickQuoteNerelPage')
  await quote(app, false, couple, '0')
  const page = await front(app, QuickQuoteResult)
  const before = page.cards[0].pay
  const insureFor = (sum: string) => {
    page.change.edit()
    for (const member of page.change.members) page.change.selectedMemberValue(member, sum)
    page.generateQuote()
    return page.cards[0].pay
  }
  expect(insureFor('si001')).toBeLessThan(before)
  expect(page.memberArray).toMatchObject([{ AccidentCare: '0' }, { AccidentCare: '0' }])
  expect(toasts.at(-1)).toMatch('have been taken out')
  expect(insureFor(fiveLakhs)).toBe(before)
})

test('the sum that everybody shares can be changed beside the premiums, for another one of the same plan', async () => {
  const { app } = await startApp({ now: '2026-12-22' })
  await front(app, LoginPage)
  await app.nav.push('QuickQuoteYrvPage')
  await quote(app, false, couple, '0')
  const page = await front(app, QuickQuoteResult)
  const before = page.cards[0].pay
  expect(page.sharesSum).toBe(true)
  page.change.edit()
  const offered = page.change.insurenceAmtToShow(page.change.members[0])
  expect(new Set(offered.map(({ title }) => title))).toEqual(new Set(['Medi']))
  page.change.changePlan('si003')
  page.generateQuote()
  expect(page.memberArray.map(({ insuredCode }) => insuredCode)).toEqual(['si003', 'si003'])
  expect(page.cards[0].pay).toBeGreaterThan(before)
})

test.each(['QuickQuotePage', 'QuickQuoteLunorPage'])(
  '%s: a deductible goes with a sum that does not offer it, and comes back with the old one',
  async quick => {
    const { app } = await startApp({ now: '2026-12-22' })
    await front(app, LoginPage)
    await app.nav.push(quick)
    await quote(app, false, couple, '10000')
    const page = await front(app, QuickQuoteResult)
    const priceFor = (...sums: string[]) => {
      page.change.edit()
      for (const sum of sums) page.change.selectedMemberValue(page.change.members[0], sum)
      page.generateQuote()
      return [page.cards[0].pay, page.withoutDeductible]
    }
    const before = priceFor()
    expect(before[1]).toEqual([])
    expect(priceFor('si004')[1]).toEqual(['Self'])
    expect(priceFor(fiveLakhs)).toEqual(before)
    expect(priceFor('si004', fiveLakhs)).toEqual(before)
  },
)

test('whoever was quoted instalments, or a term, that the sale does not have hears it there', async () => {
  const told = ['Q', 'OT'].map(async way => {
    const { app, toasts } = await startApp({ now: '2026-12-22' })
    await signIn(app)
    await app.nav.push('QuickQuoteHealthMerrowPage')
    await quote(app, true, couple, '0')
    const page = await front(app, QuickQuoteResult)
    page.onSelectChange(way)
    page.years = 3
    page.selectSumInsured(0)
    page.proceedQuickQuote()
    await addDetails(app, couple)
    await until(() => /on offer here/.test(`${toasts.at(-1)}`), 'the word')
    return toasts.at(-1)
  })
  expect(await Promise.all(told)).toEqual([
    'The instalments of your quick quote are not on offer here.',
    'The longest term on offer here is 2 years.',
  ])
})

test('the covers of a quick quote for Zudav Health go along to the sale', async () => {
  const { app } = await startApp({ now: '2026-12-22' })
  await signIn(app)
  await app.nav.push('QuickQuoteYrvPage')
  await quote(app, true, couple, '0')
  const { covers } = app.ofSale(HealthYRVService)
  const page = await front(app, QuickQuoteResult)
  page.proceedQuickQuote()
  await front(app, MemberEntryPage)
  expect(covers.BaseCover.OPDCover).toBe('2000')
  expect(app.ofSale(HealthYRVService).covers).toEqual(covers)
})

test.each([
  ['QuickQuoteYrvPage', couple],
  ['HorOfflineGetQuickQuotePincodePage', couple],
  ['QbOfflineBuyPage', elders],
])(
  'a signed-in agent who comes back from the sale finds the quote of %s as it was',
  async (quick, family) => {
    const { app } = await startApp({ now: '2026-12-22' })
    await signIn(app)
    await until(() => app.store.get('hor_premium_zone_1'), 'the zones')
    await app.nav.begin(quick)
    if (app.nav.top instanceof PincodePage) await enterPincode(app.nav.top)
    await quote(app, true, family, '0')
    const page = await front(app, QuickQuoteResult)
    const before = pricedOnThePhone(page)
    await page.proceedQuickQuote()
    app.ofSale(QuenbyChoice).coPaymentVal = 'another'
    app.nav.top?.onBackClick()
    expect(pricedOnThePhone(page)).toEqual(before)
  },
)
