import { expect, test } from 'vitest'
import type { MemberCard } from '../../src/core/members'
import { Sale as AppSale } from '../../src/core/sale'
import { childLimit, chooseSum } from '../../src/kits/member-entry/checks'
import type { MemberEntryDefinition } from '../../src/kits/member-entry/definition'
import type { MemberForm } from '../../src/kits/member-entry/form'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { BuyLunorPage } from '../../src/products/health-lunor/BuyLunorPage'
import { QuickQuoteLunorPage } from '../../src/products/health-lunor/QuickQuoteLunorPage'
import { BuyPage } from '../../src/products/health-reriro/BuyPage'
import { BuyPageResultPage } from '../../src/products/health-reriro/BuyPageResultPage'
import { reriroMembers } from '../../src/products/health-reriro/members'
import { QuickQuotePage } from '../../src/products/health-reriro/QuickQuotePage'
import { buildCover } from '../covers'
import { family, type Sale, sellUntil, takeStep } from '../selling'
import { front, goBackTo, startApp, until } from '../start-app'

const pages = { BuyPage, QuickQuotePage, BuyLunorPage, QuickQuoteLunorPage }
type Name = keyof typeof pages
const entries = Object.keys(pages) as Name[]

const today = '2026-12-22'
/** Sums insured of both products. */
const [threeLakhs, fiveLakhs, tenLakhs, fifteenLakhs, twentyFiveLakhs] = [
  'si001',
  'si002',
  'si003',
  'si004',
  'si006',
]

/** A member entry in front of an agent; with a sum, for a family floater of it. */
async function entry(name: Name, sum?: string, quoted: MemberCard[] = []) {
  const started = await startApp({ now: today })
  const { app, toasts } = started
  await until(() => app.nav.topName === 'LoginPage')
  app.session.sale.quoted = quoted
  app.nav.push(name)
  const page: MemberEntryPage = await front(app, pages[name])
  if (sum) page.selectFamilyInsuredSum(sum)
  else page.changePolicyType(page.definition.policyTypes.individual)
  await until(() => page.individual === !sum)

  const card = (title: string) => {
    const found = page.membersShow.find(member => member.title === title)
    if (!found) throw new Error(`No card of ${title}`)
    return found
  }
  /** Enters somebody as agents do, a man of 36 where nothing else is said. */
  function insure(title: string, { another, ...values }: Partial<MemberForm> & { another?: boolean } = {}) {
    page.fillData(card(title))
    if (!page.memberPopup) return
    if (!sum) page.selectedAmount(values.slide ?? threeLakhs)
    const age = page.isQuickQuote ? 'ag005' : '12-05-1990'
    Object.assign(page.form, { enteredHeight: "5' 7", personWt: '70', memberAge: age })
    Object.assign(page.form, title === 'Self' && { marriedStatus: 'Single' }, values)
    page.saveMemberDetails({ another })
  }
  toasts.length = 0
  const saved = () => page.membersInsured.map(({ title }) => title)
  return { ...started, page, card, insure, saved, toast: () => toasts.at(-1) }
}

const above = (years: number) =>
  `Insured person's age is above ${years} years. We apologise that you cannot purchase on the app . Kindly contact our nearest branch office.`
const fiveLacs =
  'Maximum Sum Insured that can be offered (on app) for the insured person’s age is 5 Lacs. Kindly contact our nearest branch.'
const grownUp =
  "Dependent child's age is more than 25 years. We apologise that you cannot purchase on app . Kindly contact our nearest branch office."
const minor =
  "Insured person's age is less than 18 years. We apologise that you cannot purchase on app . Kindly contact our nearest branch office."

test.each<[Name, string, string, string, string | undefined]>([
  ['BuyPage', tenLakhs, 'Father', '22-12-1971', undefined],
  ['BuyPage', tenLakhs, 'Father', '22-12-1970', fiveLacs],
  ['BuyPage', fiveLakhs, 'Father', '22-12-1970', undefined],
  ['BuyPage', tenLakhs, 'Father', '22-12-1966', undefined],
  ['BuyPage', fiveLakhs, 'Father', '22-12-1965', above(60)],
  ['BuyPage', fiveLakhs, 'Son', '23-12-2000', undefined],
  ['BuyPage', fiveLakhs, 'Son', '22-12-2000', grownUp],
  ['BuyPage', fifteenLakhs, 'Son', '22-12-2000', undefined],
  ['BuyPage', fiveLakhs, 'Grand Parent', '23-12-2008', minor],
  ['BuyLunorPage', fiveLakhs, 'Spouse', '22-12-1971', undefined],
  ['BuyLunorPage', fiveLakhs, 'Spouse', '21-12-1971', above(55)],
  ['BuyLunorPage', fiveLakhs, 'Spouse', '23-12-2008', minor],
  ['BuyLunorPage', fiveLakhs, 'Son', '23-12-2001', undefined],
  ['BuyLunorPage', fiveLakhs, 'Son', '22-12-2001', grownUp],
  // The proposer was born on 15-06-1980.
  ['BuyLunorPage', twentyFiveLakhs, 'Son', '16-06-1998', undefined],
  [
    'BuyLunorPage',
    twentyFiveLakhs,
    'Son',
    '15-06-1998',
    "The maximum age for Insured person's should not be more than 28 years. Please contact nearest branch.",
  ],
])('%s, %s: %s born on %s', async (name, sum, title, birth, refusal) => {
  const { page, insure, card, toasts } = await entry(name, sum)
  insure('Self', { memberAge: '15-06-1980', marriedStatus: title === 'Spouse' ? 'Married' : 'Single' })
  page.fillData(card(title))
  page.form.memberAge = birth
  page.onOtherDateChange()
  expect(toasts).toEqual(refusal ? [refusal] : [])
  expect(page.form.memberAge).toBe(refusal ? '' : birth)
})

test.each(entries)('%s begins with the proposer, and with the sum that a family shares', async name => {
  const { page, card, toasts } = await entry(name)
  await page.changePolicyType(page.definition.policyTypes.floater)
  page.fillData(card('Spouse'))
  await Promise.resolve()
  page.fillData(card('Self'))
  expect(toasts).toEqual([
    "Please insure 'self' first before choosing other member/s.",
    'Please select sum insured amount.',
  ])
})

test('whoever has an own sum gets none of the third plan, whatever it is called', async () => {
  const { app, page, card, toast } = await entry('BuyLunorPage')
  const third = app.data?.Masters.PlanType_HU.find(({ plancode }) => plancode === 'P003')
  if (third) third.title = 'Crown'
  const [crown] = page.sumInsuredOptions.filter(({ title }) => title === 'Crown')
  page.fillData(card('Self'))
  page.selectedAmount(crown.sicode)
  expect([page.memberPopup, toast()]).toEqual([false, expect.stringMatching('medical underwriting')])
  await page.changePolicyType('HUF')
  page.selectFamilyInsuredSum(crown.sicode)
  expect(page.familySlide).toBe(crown.sicode)
})

test('a sum chosen after the date of birth is tested with it', async () => {
  const { page, card, toast } = await entry('BuyPage')
  page.fillData(card('Self'))
  page.form.memberAge = '22-12-1968'
  page.selectedAmount(fiveLakhs)
  expect(page.form).toMatchObject({ memberAge: '22-12-1968', slide: fiveLakhs })
  page.selectedAmount(tenLakhs)
  expect(toast()).toBe(fiveLacs)
  expect(page.form.memberAge).toBe('')
})

const valid = { memberAge: '12-05-1990', enteredHeight: "5' 7", personWt: '70', marriedStatus: 'Single' }

test.each<[Partial<MemberForm>, string]>([
  [{ memberAge: '', personWt: '' }, "Please select member's age."],
  [{ memberAge: '12-05' }, "Please select valid member's age."],
  [{ memberAge: '23-12-2026' }, 'Please enter valid Date of Birth.'],
  [{ enteredHeight: '', personWt: '' }, 'Please select height to proceed.'],
  [{ enteredHeight: "5' 13" }, 'Please enter valid height'],
  [{ personWt: '' }, 'Please enter weight to proceed'],
  [{ personWt: '00' }, 'Please enter valid Weight'],
  [{ marriedStatus: '' }, 'Please select marital status'],
  [{ slide: '' }, 'Please select insurance amount.'],
  [
    { personWt: '52' },
    "Insured person's BMI is either obese or underweight. We apologise that you cannot purchase on app . Kindly contact our nearest branch office.",
  ],
])('a member with %j is not saved', async (values, refusal) => {
  const { page, card, saved, toasts } = await entry('BuyPage')
  page.fillData(card('Self'))
  Object.assign(page.form, valid, { slide: threeLakhs }, values)
  page.saveMemberDetails()
  expect(toasts).toEqual([refusal])
  expect(saved()).toEqual([])
  Object.assign(page.form, valid, { slide: threeLakhs })
  page.saveMemberDetails()
  expect(saved()).toEqual(['Self'])
})

test.each<[string, string, string | undefined]>([
  ['Married', 'Son', 'Please provide spouse details as your marital status is Married.'],
  ['Married', 'Spouse', undefined],
  [
    'Live-In Partner',
    'Son',
    'Please provide Live-In Partner details as your marital status is Live-In Partner.',
  ],
  ['Live-In Partner', 'Live-In Partner', undefined],
  ['Single', 'Spouse', 'As your marital status is single, you cannot fill spouse details.'],
  ['Widow / Widower', 'Spouse', 'As your marital status is widow / widower, you cannot fill spouse details.'],
  ['Divorced', 'Son', undefined],
])('a proposer who is %s adds a %s', async (marriedStatus, title, refusal) => {
  for (const name of ['BuyPage', 'QuickQuotePage'] as const) {
    const { page, insure, card, toasts } = await entry(name, fiveLakhs)
    insure('Self', { marriedStatus })
    page.fillData(card(title))
    expect(toasts).toEqual(refusal ? [refusal] : [])
    expect(page.memberPopup).toBe(!refusal)
  }
})

test.each(entries)(
  '%s: of several sons only the newest can be removed, and nobody stays without the proposer',
  async name => {
    const { page, insure, card, saved, toast } = await entry(name, fiveLakhs)
    insure('Self')
    const son = { memberAge: page.isQuickQuote ? 'ag001' : '12-05-2012' }
    insure('Son', { ...son, another: true })
    expect(toast()).toBe(' You can now take policy for another son.')
    insure('Son2', son)
    page.addMemberClicked(card('Son2'))
    insure('Daughter', son)
    insure('Son3', son)
    expect(saved()).toEqual(['Self', 'Son1', 'Son2', 'Son3', 'Daughter'])
    const offers = (flag: 'removeDelete' | 'showAddAnotherBtn') =>
      page.membersShow.filter(({ code, [flag]: isSet }) => code === 'SON' && isSet).map(({ title }) => title)
    expect([offers('removeDelete'), offers('showAddAnotherBtn')]).toEqual([['Son3'], ['Son3']])

    page.addMemberClicked(card('Son3'))
    page.clearMemberDetails(card('Son3'))
    expect([saved(), offers('removeDelete'), offers('showAddAnotherBtn')]).toEqual([
      ['Self', 'Son1', 'Son2', 'Daughter'],
      ['Son2'],
      ['Son2'],
    ])
    expect(page.membersShow.map(({ title }) => title)).not.toContain('Son3')

    page.clearMemberDetails(card('Self'))
    expect(saved()).toEqual([])
    expect(card('Son')).toMatchObject({ age: '', insuredCode: '' })
  },
)

test.each(entries)('%s: an edited member stays the one that is insured', async name => {
  const { page, insure, card, saved } = await entry(name, fiveLakhs)
  insure('Self', { marriedStatus: 'Married' })
  insure('Spouse')
  page.editMemberDetails(card('Self'))
  page.form.memberSmokes = true
  page.hidePopup()
  expect(card('Self').smokingText).toBe('')
  page.editMemberDetails(card('Self'))
  page.form.memberSmokes = true
  page.saveMemberDetails()
  expect(saved()).toEqual(['Self', 'Spouse'])
  expect(page.membersInsured[0].smokingText).toBe('Smoking')
})

type Entry = Awaited<ReturnType<typeof entry>>
const couple = ({ insure }: Entry, values: Partial<MemberForm> = {}) => {
  insure('Self', { marriedStatus: 'Married', ...values })
  insure('Spouse', values)
}
const minimum = 'Minimum two beneficiaries are required for FLOATER policy.'
const noSpouse = 'Please enter spouse details.'
const child = { memberAge: '12-05-2012' }
const six = ({ page, insure, card }: Entry) => {
  insure('Self')
  insure('Daughter', child)
  for (const title of ['Son', 'Son2', 'Son3', 'Son4']) {
    insure(title, child)
    page.addMemberClicked(card(title))
  }
}

test.each<[Name, string | undefined, string, (entry: Entry) => void, string | undefined]>([
  ['BuyPage', fiveLakhs, 'with nobody', () => {}, minimum],
  ['BuyPage', undefined, 'with nobody', () => {}, "Please insure atleast 'self' to proceed."],
  ['BuyPage', fiveLakhs, 'alone', ({ insure }) => insure('Self', { marriedStatus: 'Married' }), minimum],
  ['BuyPage', undefined, 'alone', ({ insure }) => insure('Self', { marriedStatus: 'Married' }), noSpouse],
  [
    'BuyPage',
    fiveLakhs,
    'with a higher sum than when they were entered',
    entry => {
      couple(entry, { memberAge: '12-05-1968' })
      entry.page.selectFamilyInsuredSum(tenLakhs)
    },
    'The chosen Sum Insured cannot be offered (on app) for the Self,Spouse age. Kindly contact our nearest branch.',
  ],
  [
    'BuyPage',
    undefined,
    'with more than the proposer',
    entry => {
      couple(entry, { slide: tenLakhs })
      entry.page.editMemberDetails(entry.card('Self'))
      entry.page.selectedAmount(threeLakhs)
      entry.page.saveMemberDetails()
    },
    'Please Check the Sum Insured for member Spouse',
  ],
  [
    'BuyPage',
    fiveLakhs,
    'with a sibling',
    entry => {
      couple(entry)
      entry.insure('Sibling')
    },
    'Merrow Plan includes only immediate family members.',
  ],
  ['BuyPage', fiveLakhs, 'as a couple', couple, undefined],
  [
    'BuyPage',
    fiveLakhs,
    'with the spouse of a single person',
    entry => {
      couple(entry)
      entry.page.editMemberDetails(entry.card('Self'))
      entry.page.form.marriedStatus = 'Single'
      entry.page.saveMemberDetails()
    },
    'As your marital status is single, you cannot fill spouse details.',
  ],
  [
    'BuyLunorPage',
    twentyFiveLakhs,
    'with a grown-up son, for a lower sum than before',
    ({ page, insure }) => {
      insure('Self', { memberAge: '12-05-1975' })
      insure('Son', { memberAge: '12-05-1998' })
      page.selectFamilyInsuredSum(fiveLakhs)
    },
    'The chosen Sum Insured cannot be offered (on app) for the Son age. Kindly contact our nearest branch.',
  ],
  [
    'QuickQuoteLunorPage',
    twentyFiveLakhs,
    'with a grown-up son, for a lower sum than before',
    ({ page, insure }) => {
      insure('Self', { memberAge: 'ag008' })
      insure('Son', { memberAge: 'ag004' })
      page.selectFamilyInsuredSum(fiveLakhs)
    },
    'The chosen Sum Insured cannot be offered (on app) for the Son age. Kindly contact our nearest branch.',
  ],
  ['QuickQuotePage', fiveLakhs, 'alone', ({ insure }) => insure('Self'), minimum],
  [
    'QuickQuotePage',
    undefined,
    'alone',
    ({ insure }) => insure('Self', { marriedStatus: 'Married' }),
    noSpouse,
  ],
  ['QuickQuotePage', undefined, 'alone', ({ insure }) => insure('Self'), undefined],
  ['BuyLunorPage', fiveLakhs, 'alone', ({ insure }) => insure('Self'), minimum],
  [
    'BuyLunorPage',
    fiveLakhs,
    'alone at 36',
    ({ insure }) => insure('Self', { marriedStatus: 'Married' }),
    undefined,
  ],
  [
    'BuyLunorPage',
    fiveLakhs,
    'alone at 50 and a day',
    ({ insure }) => insure('Self', { marriedStatus: 'Married', memberAge: '21-12-1976' }),
    noSpouse,
  ],
  [
    'BuyLunorPage',
    undefined,
    'from abroad',
    ({ insure }) => insure('Self', { proposerNationality: 'N' }),
    'We regret to inform, you cannot buy this policy online. Please contact our branch for further details.',
  ],
  ['BuyLunorPage', tenLakhs, 'as six', six, 'You can insure maximum 5 members.'],
  ['BuyLunorPage', fifteenLakhs, 'as six', six, undefined],
  [
    'QuickQuoteLunorPage',
    undefined,
    'alone from 51 on',
    ({ insure }) => insure('Self', { marriedStatus: 'Married', memberAge: 'ag008' }),
    noSpouse,
  ],
])('%s, %s: a quote %s', async (name, sum, _, enter, refusal) => {
  const opened = await entry(name, sum)
  enter(opened)
  await opened.page.getBuyResultClicked()
  expect(opened.toasts).toEqual(refusal ? [refusal] : [])
  expect(opened.app.nav.topName).toBe(refusal ? name : opened.page.definition.next)
})

test('sums that need a medical examination cannot be chosen', async () => {
  for (const [name, sum] of [
    ['BuyPage', 'si007'],
    ['BuyLunorPage', 'si007'],
    ['BuyLunorPage', 'si009'],
  ] as const) {
    const { page, toast } = await entry(name, fiveLakhs)
    page.selectFamilyInsuredSum(sum)
    expect(toast()).toMatch('medical underwriting')
    expect(page.familySlide).toBe(fiveLakhs)
  }
})

test('a quote made before signing in comes along', async () => {
  const quoted = await entry('QuickQuotePage', tenLakhs)
  couple(quoted, { memberSmokes: true })
  quoted.insure('Son', { memberAge: 'ag001', another: true })
  quoted.insure('Son2', { memberAge: 'ag001' })
  quoted.insure('Father', { memberAge: 'ag010' })
  await quoted.page.getBuyResultClicked()
  const { members } = quoted.app.session.sale
  expect(members).toMatchObject([
    {
      age: 'ag005',
      ageText: '36-40 years',
      smoking: true,
      insuredCode: tenLakhs,
      insuredPlanTypeText: 'MERROW',
    },
    { code: 'SPOU', DeductibleDiscount: '0', PolicyType: 'HKF' },
    { title: 'Son1' },
    { title: 'Son2' },
    { title: 'Father' },
  ])

  const { page, card } = await entry('BuyPage', undefined, members)
  const quotedAges = page.membersShow.filter(member => page.isWaiting(member)).map(({ ageText }) => ageText)
  expect(quotedAges).toEqual(['36-40 years', '36-40 years', '0-17 years', '0-17 years', '61-65 years'])
  page.fillData(card('Self'))
  expect(page.form).toMatchObject({ memberSmokes: true, marriedStatus: 'Married', memberAge: '' })
})

test('without a network no quote is asked', async () => {
  const opened = await entry('BuyPage', fiveLakhs)
  couple(opened)
  opened.app.service.globeNetworkStatus = 0
  await opened.page.getBuyResultClicked()
  expect(opened.page).toMatchObject({
    serviceResponsePopup: false,
    serviceMessage: opened.app.service.InternetDownMessage,
  })
  expect(opened.app.nav.top).toBe(opened.page)
})

test('after a member was changed or removed, only the new premiums can be bought', async () => {
  const opened = await entry('BuyPage', fiveLakhs)
  const { app, backend, page, card, insure, requests } = opened
  const [username] = Object.keys(backend.state.agents)
  backend.state.sessions.push({ username, tokens: ['a-token-of-this-agent'], started: today })
  app.session.setAll({ UserId: username, TokenId: 'a-token-of-this-agent' })
  const priced = async () => {
    await page.getBuyResultClicked()
    const premiums = await front(app, BuyPageResultPage)
    await until(() => premiums.cardsOnShow.length === 3)
    return premiums
  }
  couple(opened)
  insure('Son', child)
  const before = await priced()
  before.selectSumInsured(before.cards[0])
  before.onBackClick()

  page.clearMemberDetails(card('Son'))
  page.editMemberDetails(card('Self'))
  page.form.memberAge = '12-05-1972'
  page.saveMemberDetails()
  requests.length = 0
  const after = await priced()
  expect(after.insuranceDetailsToSend).toBeUndefined()
  expect(
    requests[0].record.Risk.BeneficiaryDetails.map(({ Relation, InsuredDob }: any) => [Relation, InsuredDob]),
  ).toEqual([
    ['SELF', '12-05-1972'],
    ['SPOU', '12-05-1990'],
  ])
})

test('another type of policy starts with other members, once the agent agrees', async () => {
  const opened = await entry('BuyLunorPage', fiveLakhs)
  const { page, questions, answers, saved } = opened
  couple(opened)
  answers.push(false, true)
  await page.changePolicyType('HUI')
  expect([page.PolicyTypeSelected, saved()]).toEqual(['HUF', ['Self', 'Spouse']])
  await page.changePolicyType('HUI')
  expect(saved()).toEqual([])
  expect(page.membersShow.map(({ title }) => title)).toContain('Father-In-Law')
  expect(questions[0].message).toBe(
    'If you opt for this Policy, the members will be unselected from the Family Floater policy.',
  )
})

test.each<[Name, string, string, string, string]>([
  ['QuickQuotePage', fiveLakhs, 'ag005', 'Father', '>=81'],
  ['QuickQuotePage', fiveLakhs, 'ag005', 'Son', '18-25'],
  ['QuickQuoteLunorPage', fiveLakhs, 'ag005', 'Spouse', '56-60'],
  ['QuickQuoteLunorPage', tenLakhs, 'ag008', 'Son', '18-25'],
  ['QuickQuoteLunorPage', twentyFiveLakhs, 'ag008', 'Son', '31-35'],
  ['QuickQuoteLunorPage', twentyFiveLakhs, 'ag003', 'Son', '0-17'],
])('%s, %s, a proposer of %s: the oldest age of a %s is %s', async (name, sum, memberAge, title, oldest) => {
  const { page, insure, card } = await entry(name, sum)
  insure('Self', { memberAge, marriedStatus: title === 'Spouse' ? 'Married' : 'Single' })
  page.fillData(card(title))
  expect(page.bands.at(-1)?.title).toBe(oldest)
})

test('a parent-in-law can have any age, however the insurer writes the relation', async () => {
  const { page, insure, card } = await entry('QuickQuoteLunorPage')
  insure('Self')
  const father = card('Father-In-Law')
  father.code = 'Father in law'
  page.fillData(father)
  expect(page.bands.at(-1)?.title).toBe('>=81')
})

test('a brother is announced, a father may be 55 today, and the sum of a quick quote serves one sale', async () => {
  const { app, page, insure, card, saved, toasts } = await entry('BuyLunorPage')
  insure('Self')
  insure('Father', { memberAge: '22-12-1971' })
  insure('Brother')
  expect(saved()).toEqual(['Self', 'Father', 'Brother'])
  page.addMemberClicked(card('Brother'))
  expect(toasts).toEqual([' You can now take policy for another Brother.'])

  const sums = [tenLakhs, ''].map(insuredCode => {
    app.session.sale = new AppSale()
    if (insuredCode) app.session.sale.quoted = [{ ...card('Self'), PolicyType: 'HUF', insuredCode }]
    const next = new BuyLunorPage(app, {})
    next.load()
    return next.familySlide
  })
  expect(sums).toEqual([tenLakhs, ''])
})

test('one sum can be for all under both types, which can follow from the persons; answers find their way back', async () => {
  const { app, toasts } = await entry('BuyPage', fiveLakhs)
  class OtherPage extends BuyPage {
    override readonly definition: MemberEntryDefinition = {
      ...reriroMembers,
      sums: 'one',
      typeOf: members => (members.length > 1 ? 'XXF' : 'XXI'),
      policyTypes: { individual: 'XXI', floater: 'XXF' },
      card: { medicalDeclarationCover: true },
      asks: ['subLimits', 'occupation'],
      answers: ({ occupationCode, annualIncome }) => ({
        Occupation: occupationCode,
        AnnualIncome: annualIncome,
      }),
      entered: ({ Occupation = '' }) => ({ occupationCode: Occupation }),
      proceed: [chooseSum],
    }
  }
  app.session.sale = new AppSale()
  const page = new OtherPage(app, {})
  app.nav.show(page)
  toasts.length = 0
  await page.getBuyResultClicked()
  page.selectFamilyInsuredSum(fiveLakhs)
  const [self, spouse] = ['SELF', 'SPOU'].map(code => page.membersShow.find(card => card.code === code))
  if (!self || !spouse) throw new Error('No cards')
  page.editMemberDetails(self)
  Object.assign(page.form, valid, { marriedStatus: 'Married', occupationCode: 'STUD' })
  page.saveMemberDetails()
  page.form.occupationCode = 'TEAC'
  await until(() => toasts.length === 2)
  page.saveMemberDetails()
  page.form.annualIncome = '500000'
  await until(() => toasts.length === 3)
  page.saveMemberDetails()
  expect(toasts).toEqual([
    'Please select sum insured amount.',
    'Invalid occupation for Self.',
    'Please enter annual income.',
  ])
  expect([page.PolicyTypeSelected, page.sums]).toEqual(['XXI', 'one'])
  page.editMemberDetails(page.membersInsured[0])
  expect(page.form).toMatchObject({ occupationCode: 'TEAC', annualIncome: '500000' })
  page.hidePopup()

  page.editMemberDetails(spouse)
  Object.assign(page.form, valid, { occupationCode: 'HSWF' })
  page.saveMemberDetails()
  await page.getBuyResultClicked()
  expect(page.membersInsured).toMatchObject([
    { PolicyType: 'XXF', insuredCode: fiveLakhs, medicalDeclarationCover: true },
    { PolicyType: 'XXF', insuredCode: fiveLakhs, Occupation: 'HSWF' },
  ])
  page.clearMemberDetails(page.membersInsured[0])
  expect(page.membersShow[0]).toMatchObject({ detailsSaved: false, medicalDeclarationCover: true })
})

test('nobody is offered another child beyond the limit', async () => {
  const { app, toasts } = await entry('BuyPage', fiveLakhs)
  class OtherPage extends BuyPage {
    override readonly definition = { ...reriroMembers, tap: [childLimit(2, 2)] }
  }
  app.session.sale = new AppSale()
  const page = new OtherPage(app, {})
  page.load()
  page.selectFamilyInsuredSum(fiveLakhs)
  const save = (title: string, another = false) => {
    const card = page.membersShow.find(member => member.title === title)
    if (!card) throw new Error(`No card of ${title}`)
    page.editMemberDetails(card)
    const memberAge = title === 'Self' ? valid.memberAge : '12-05-2015'
    Object.assign(page.form, valid, { memberAge, marriedStatus: 'Single' })
    page.saveMemberDetails({ another })
    return card
  }
  toasts.length = 0
  save('Self')
  page.addMemberClicked(save('Son'))
  save('Son2', true)
  const titles = page.membersShow.filter(({ code }) => code === 'SON').map(({ title }) => title)
  expect(titles).toEqual(['Son1', 'Son2'])
  expect(toasts).toEqual(["Since you have opted for Family Plan, you can't insure more than 2 child members"])
})

test.each([{ entry: 'BuyYrvPage', steps: { BuyYrvCoverPage: buildCover } }, { entry: 'BuyMerrowPage' }])(
  'whoever goes back to $entry from the review finds no habits that nobody has',
  async sale => {
    const { page, app } = await sellUntil(sale, ProposalReview)
    page.openTab('Insured')
    const entry = goBackTo(app, MemberEntryPage)
    entry.editMemberDetails(entry.membersShow[0])
    expect(entry.form).toMatchObject({ memberSmokes: false, memberTobbacco: false })
  },
)

test.each([
  ['BuyYrvPage', 'family', 4, 'si001', 'si002'],
  ['BuyNerelPage', 'family', 5, 'si002', 'si003'],
  ['BuyNerelPage', 'person', 5, 'si002', undefined],
])(
  '%s: a %s of 56 to 59 can have %d lakhs, and hears so when more is chosen',
  async (entry, kind, lacs, sum, more) => {
    const elderly = family.slice(0, 2).map(person => ({ ...person, born: '12-05-1968' }))
    const sale: Sale = { entry, members: elderly, sum: [sum, lacs * 1e5] }
    const started = await sellUntil(sale, MemberEntryPage)
    const { page, app, toasts } = started
    if (kind === 'person') await page.changePolicyType(page.definition.policyTypes.individual)
    await takeStep(started, sale)
    await until(() => app.nav.topName === page.definition.next, page.definition.next)
    if (!more) return
    app.nav.pop()
    page.selectFamilyInsuredSum(more)
    await page.getBuyResultClicked()
    expect([app.nav.top, toasts.at(-1)]).toEqual([page, fiveLacs.replace('5', String(lacs))])
  },
)
