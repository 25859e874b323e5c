import { expect, test } from 'vitest'
import type { MemberCard } from '../../src/core/members'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { codeOf } from '../../src/ui/choices'
import { continued, saleFrom } from '../sales'
import { continueLatest, family, goOn, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { startApp } from '../start-app'

test.each([
  ['BuyPage', 'Please enter your pan'],
  ['HorGetQuickQuotePincodePage', 'Please enter your pan'],
  ['PremiumBuyPage', 'Enter your pan'],
  ['BuyLunorPage', undefined],
  ['HrwBuyPage', undefined],
  ['TplandingPage', undefined],
])('sold from %s, another nominee of a proposer without a PAN: %s', async (entry, refusal) => {
  const { page, toasts } = await sellUntil(saleFrom(entry), ProposalReview)
  const { proposer } = page
  page.openTab('Insured')
  page.onEditClick(proposer)
  proposer.nominee = 'Ravi Rao'
  Object.assign(page.editing?.nominee ?? {}, { nomineeDate: '02-02-1985' })
  toasts.length = 0
  page.saveInsuredDetails(proposer)
  expect([toasts[0], !!page.editing]).toEqual([refusal, !!refusal])
})

test('another relation brings the name of whoever is insured under it, and leaves one that was typed', async () => {
  const { page } = await sellUntil(saleFrom('BuyPage'), ProposalReview)
  page.openTab('Insured')
  const named = (member: MemberCard, relation: string, typed = member.nominee) => {
    page.onEditClick(member)
    member.nominee = typed
    member.NomineeRelation = relation
    page.editing?.setNomineeRelation()
    const { insuredDate } = page.editing ?? {}
    const { nominee } = member
    page.cancelEdit()
    return [nominee, insuredDate]
  }
  const [asha, , son] = page.memberDetails
  expect(named(asha, 'Son')).toEqual(['Kiran Rao', '01-02-2018'])
  expect(named(asha, 'Brother')).toEqual(['', undefined])
  expect(named(asha, 'Brother', 'Ravi Rao')).toEqual(['Ravi Rao', undefined])
  expect(named(son, 'Father')).toEqual(['', undefined])
  expect(named(son, 'Mother')).toEqual(['Asha Rao', '12-05-1990'])
})

test("an unmarried proposer's father can name his wife and his son", async () => {
  const [asha, , son] = family
  const members = [
    { ...asha, answers: { marriedStatus: 'Single' } },
    son,
    { ...son, title: 'Son2', name: 'Rohan Rao' },
    { ...son, title: 'Father', born: '01-02-1968', name: 'Mohan Rao', occupation: 'RETR' },
  ]
  const { page } = await sellUntil({ ...saleFrom('BuyPage'), members }, ProposalReview)
  page.openTab('Insured')
  const offered = [page.proposer, page.memberDetails[3]].map(member => {
    page.onEditClick(member)
    const { relations } = page
    page.cancelEdit()
    return ['Spouse', 'Son'].map(relation => relations.includes(relation))
  })
  expect(offered).toEqual([
    [false, false],
    [true, true],
  ])
})

test('whoever has named somebody else can name the proposer again', async () => {
  const [asha, partner] = family
  const members = [
    { ...asha, answers: { marriedStatus: 'Live-In Partner' } },
    { ...partner, title: 'Live-In Partner' },
  ]
  const { page } = await sellUntil({ ...saleFrom('BuyLunorPage'), members }, ProposalReview)
  const [, arun] = page.memberDetails
  page.openTab('Insured')
  page.onEditClick(arun)
  Object.assign(arun, { NomineeRelation: 'Brother', nominee: 'Ravi Rao' })
  Object.assign(page.editing?.nominee ?? {}, { nomineeDate: '02-02-1985' })
  page.saveInsuredDetails(arun)
  page.onEditClick(arun)
  expect(page.relations).toContain('Live-In Partner')
})

test('a corrected e-mail address goes out under both its names', async () => {
  const { page, requests } = await sellUntil(saleFrom('TplandingPage'), ProposalReview)
  page.openTab('Contact')
  page.onEditContactDetails()
  page.proposer.proposerEmail = 'rao@example.in'
  page.saveContactData()
  page.openTab('Insured')
  await page.proceedVerifyPage()
  const [proposer] = requests.at(-1)?.record.Risk.MemberDetails ?? []
  expect(proposer).toMatchObject({ proposerEmail: 'rao@example.in', email: 'rao@example.in' })
})

test.each([
  ['BuyPage', ''],
  ['BuyLunorPage', '₹10,000'],
  ['BuyYrvPage', '₹10,000'],
])('of a deductible chosen on %s, the review shows what was priced: “%s”', async (entry, shown) => {
  const sale = saleFrom(entry)
  const started = await sellUntil(sale, PlanSelectionPage)
  for (const member of started.page.membersInsured) member.DeductibleDiscount = '10000'
  await started.page.loadDisplayMemberData()
  const review = await goOn(started, sale, ProposalReview)
  expect(review.memberDetails.map(member => review.insuredFacts(member).Deductible)).toEqual(
    Array(3).fill(shown),
  )
})

test('a woman insured as the wife of a woman is one on the review too', async () => {
  const [asha, partner] = family
  const members = [asha, { ...partner, name: 'Leela Rao', answers: { gender: 'female' } }]
  const { page } = await sellUntil({ ...saleFrom('BuyNerelPage'), members }, ProposalReview)
  page.openTab('Insured')
  expect(page.memberDetails.map(member => page.insuredFacts(member).Gender)).toEqual(['Female', 'Female'])
})

test.each<[string, Record<string, string>]>([
  ['BuyYrvPage', { Plan: 'Medi', Maternity: '₹50,000', 'Accidental death': 'Spouse ₹2,00,000' }],
  ['HorGetQuickQuotePincodePage', { Plan: 'Platinum' }],
  ['HrwBuyPage', { Plan: '2X', 'Optional sub-limit': 'With, for less' }],
  ['QbBuyPage', { 'Co-payment': 'Not waived' }],
  ['TplandingPage', { Plan: 'Vezav', Deductible: '₹3,00,000' }],
  ['BuyMerrowPage', { 'Consumables, such as gloves': 'Covered' }],
  [
    'BuyNerelPage',
    {
      'The customer pays of each bill': '30%',
      'Critical illness': 'Self ₹3,00,000\nSpouse ₹3,00,000',
      'Accidental Care': 'Self ₹5,00,000\nSpouse ₹5,00,000\nSon ₹5,00,000',
    },
  ],
])(
  'what was chosen beside the premiums of %s stands on the review, also the next day',
  async (entry, chosen) => {
    const sale = saleFrom(entry)
    const earlier = await sellUntil(sale, PlanSelectionPage)
    for (const { choices, choose } of earlier.page.controls) choose(codeOf(choices[choices.length - 1]))
    const { policyFacts } = await goOn(earlier, sale, ProposalReview)
    expect(policyFacts).toMatchObject(chosen)
    if (!continued.includes(sale)) return

    const started = await startApp({ now: '2026-12-23', earlier })
    await signIn(started.app)
    await continueLatest(started)
    expect((await goOn(started, sale, ProposalReview)).policyFacts).toEqual(policyFacts)
  },
)
