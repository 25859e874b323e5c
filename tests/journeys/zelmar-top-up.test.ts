import { expect, test } from 'vitest'
import type { MemberCard } from '../../src/core/members'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { DeductiblePicker } from '../../src/products/zelmar-top-up/DeductiblePicker'
import { LoadMorePage } from '../../src/products/zelmar-top-up/LoadMorePage'
import { TBuyPageResultPage } from '../../src/products/zelmar-top-up/TBuyPageResultPage'
import { TpquickquoteResultPage } from '../../src/products/zelmar-top-up/TpquickquoteResultPage'
import { family, goOn, sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, startApp } from '../start-app'
import { pickDeductible } from '../top-up'

const sale = { entry: 'TplandingPage', steps: { TplandingPage: pickDeductible } }
const forOthers = { ...sale, members: [{ ...family[0], title: 'Proposer' }, ...family.slice(1)] }

/** A signed-in agent who picked a deductible and a sum, on the page that asks for the members. */
async function atMembers(entry: string, deductible: number, sum: number) {
  const started = await startApp({ now: '2026-12-22' })
  await signIn(started.app)
  started.app.nav.push(entry)
  const picker = await front(started.app, DeductiblePicker)
  picker.selectDeductionClick(String(deductible))
  picker.selectSumInsured = String(sum)
  picker.proceedButtonClick()
  return { ...started, picker, page: await front(started.app, MemberEntryPage) }
}

function insure(page: MemberEntryPage, title: string, entries: object) {
  page.fillData(page.membersShow.find(card => card.title === title) as MemberCard)
  Object.assign(page.form, { enteredHeight: "5' 7", personWt: '70', ...entries })
  page.saveMemberDetails()
}

test('a quick quote names the premiums of the back end', async () => {
  const quick = await atMembers('TplandingofflinePage', 500000, 2000000)
  insure(quick.page, 'Self', { memberAge: 'ag005', marriedStatus: 'Married' })
  insure(quick.page, 'Spouse', { memberAge: 'ag004' })
  insure(quick.page, 'Son', { memberAge: 'ag001' })
  await quick.page.getBuyResultClicked()
  const table = await front(quick.app, TpquickquoteResultPage)

  const online = await atMembers('TplandingPage', 500000, 2000000)
  insure(online.page, 'Self', { memberAge: '12-05-1990', marriedStatus: 'Married' })
  insure(online.page, 'Spouse', { memberAge: '03-08-1992' })
  insure(online.page, 'Son', { memberAge: '01-02-2018' })
  await online.page.getBuyResultClicked()
  const plans = await front(online.app, TBuyPageResultPage)

  for (const { CMCode, frequencyCode } of plans.instalments) {
    await plans.onSelectChange(CMCode)
    table.installmentClicked(frequencyCode)
    for (const { code } of plans.tabs) {
      plans.showTab(code)
      table.years = Number(code)
      const premiums = plans.cardsOnShow.map(({ sumInsured, CalculatedServiceResp }) => ({
        sum: Number(sumInsured),
        pay: Number(CalculatedServiceResp.PremWithServTax),
      }))
      expect(premiums).toHaveLength(3)
      expect(table.premiums).toMatchObject([{ sum: 500000 }, { sum: 1000000 }, ...premiums])
    }
  }
})

test('who only buys the policy has a card, but is in no row', async () => {
  const started = await sellUntil(forOthers, ProposalReview)
  const saves = started.requests.filter(({ path }) => path.endsWith('Proceed_Policy'))
  expect(saves.map(({ record }) => record.stage)).toEqual(['1', '2', '3'])
  for (const { record } of saves) {
    const { BeneficiaryDetails: rows, MemberDetails: cards } = record.Risk
    expect(rows.map(({ Relation }: { Relation: string }) => Relation)).toEqual(['SPOU', 'SON'])
    expect(cards.map(({ title }: MemberCard) => title)).toEqual(['Proposer', 'Spouse', 'Son'])
    expect(record.Client).toMatchObject({ FirstName: 'Asha Rao', Gender: 'F' })
  }
  expect(saves[2].record.Risk.BeneficiaryDetails).toMatchObject([
    { NomineeName: 'Asha Rao', NomineeRelation: 'Spouse' },
    { NomineeName: 'Asha Rao', NomineeRelation: 'Mother' },
  ])

  // All the way back, and with the proposer insured after all.
  const { app } = started
  app.nav.top?.onBackClick()
  const proposer = await front(app, ProposerPage)
  expect(proposer.memberDetails[0]).toMatchObject({ title: 'Proposer', address: '4 Lake Road' })
  proposer.memberDetails[0].age = '12-05-1960'
  await proposer.proceedNomineeDetailsPage()
  expect(started.toasts.at(-1)).toMatch(/above 65 years/)
  proposer.memberDetails[0].age = '12-05-1990'
  proposer.onBackClick()
  const plans = await front(app, TBuyPageResultPage)
  await plans.onSelectChange('FULL')
  expect(plans.cardsOnShow).toHaveLength(3)
  const again = await goOn(started, forOthers, ProposerPage)
  expect(again.memberDetails[0]).toMatchObject({ title: 'Proposer', age: '12-05-1990' })
  again.onBackClick()
  plans.onBackClick()
  const members = await front(app, MemberEntryPage)
  insure(members, 'Self', { memberAge: '12-05-1990', marriedStatus: 'Married' })
  await members.getBuyResultClicked()
  const { memberDetails } = await goOn(started, sale, ProposerPage)
  expect(memberDetails.map(({ title }) => title)).toEqual(['Self', 'Spouse', 'Son'])
})

test('another sum than the picked one is priced again as it was chosen, and the plan does not outlive its sale', async () => {
  const started = await sellUntil(sale, TBuyPageResultPage)
  const { app, page, requests, questions } = started
  await page.onSelectChange('FULL')
  page.controls[0].choose('Vezav')
  const proposer = await goOn(started, { ...sale, sum: ['', 1000000] }, ProposerPage)
  const { UID } = proposer.selectedCardArray
  await goOn(started, sale, ProposalReview)
  expect(questions).toEqual([])
  const [{ record }] = requests.filter(({ path }) => path.endsWith('ENQ_Policy')).slice(-1)
  expect(record.Risk.BeneficiaryDetails[0]).toMatchObject({ Plantype: 'Vezav', SumInsured: 1000000 })
  expect(UID).toBeTruthy()

  app.service.startJourney()
  app.nav.push('TplandingPage')
  const next = await goOn(started, sale, TBuyPageResultPage)
  expect(next.controls[0].code).toBe('Zovorez')
})

test('age decides which deductible goes with which sum, also for one that is picked later', async () => {
  const { app, page, picker, toasts } = await atMembers('TplandingPage', 1000000, 2000000)
  await page.changePolicyType('HKI')
  insure(page, 'Father', { memberAge: '12-05-1968' })
  page.onBackClick()
  picker.selectDeductionClick('300000')
  picker.selectSumInsured = '500000'
  picker.proceedButtonClick()
  const again = await front(app, MemberEntryPage)
  expect(again.membersInsured).toMatchObject([{ title: 'Father', age: '12-05-1968' }])
  await again.getBuyResultClicked()
  expect(toasts.at(-1)).toMatch(/cannot be offered \(on app\) for the Father age/)
  again.onBackClick()

  // Of the three sums from 25 lakhs on, two want a higher deductible.
  picker.selectDeductionClick('1000000')
  picker.selectSumInsured = '2500000'
  picker.proceedButtonClick()
  await (await front(app, MemberEntryPage)).getBuyResultClicked()
  const plans = await front(app, TBuyPageResultPage)
  await plans.onSelectChange('FULL')
  expect(plans.cardsOnShow).toMatchObject([{ sumInsured: '2500000' }])
})

test('five children are the limit, whoever is insured with them', async () => {
  const { page, toasts } = await atMembers('TplandingPage', 300000, 500000)
  for (const title of ['Son', 'Son2', 'Son3', 'Son4', 'Son5']) {
    insure(page, title, { memberAge: '01-02-2018' })
    const son = page.membersShow.findLast(({ code }) => code === 'SON')
    if (son) page.addMemberClicked(son)
  }
  insure(page, 'Daughter', { memberAge: '01-02-2018' })
  expect(page.membersInsured).toHaveLength(5)
  expect(toasts.at(-1)).toBe('You can insure maximum 5 children with this Plan.')
})

const married = { memberAge: 'ag005', marriedStatus: 'Married' }
const single = { memberAge: 'ag005', marriedStatus: 'Single' }
const child = { memberAge: 'ag001' }

test.each<[string, [title: string, entries: object][], string | undefined]>([
  [
    'a parent and a child',
    [
      ['Father', married],
      ['Son', child],
    ],
    'You cannot fill Son and Parent details',
  ],
  [
    'a couple with a parent',
    [
      ['Self', married],
      ['Mother', married],
    ],
    'You cannot fill Self and Parent details',
  ],
  [
    'both parents',
    [
      ['Father', married],
      ['Mother', married],
    ],
    'You cannot fill both Parent details',
  ],
  [
    'children alone',
    [
      ['Son', child],
      ['Daughter', child],
    ],
    'Only one child is allowed',
  ],
  [
    'four children of one parent',
    [
      ['Self', single],
      ['Son', child],
      ['Son2', child],
      ['Son3', child],
      ['Daughter', child],
    ],
    'You can insure maximum 3 child with this Plan.',
  ],
  [
    'a couple with four children',
    [
      ['Self', married],
      ['Spouse', married],
      ['Son', child],
      ['Son2', child],
      ['Son3', child],
      ['Daughter', child],
    ],
    'You cannot insure 4 children',
  ],
  [
    'a spouse of somebody single',
    [
      ['Spouse', married],
      ['Self', single],
    ],
    'As your marital status is single, you cannot fill spouse details.',
  ],
  ['a child alone', [['Son', child]], undefined],
])('a quick quote for %s', async (_, members, toast) => {
  const { app, page, toasts } = await atMembers('TplandingofflinePage', 300000, 500000)
  toasts.length = 0
  for (const [title, entries] of members) {
    const last = page.membersShow.findLast(({ code }) => code === 'SON')
    if (/Son\d/.test(title) && last) page.addMemberClicked(last)
    insure(page, title, entries)
  }
  if (!toasts.length) await page.getBuyResultClicked()
  expect(toasts[0]).toBe(toast)
  expect(app.nav.topName).toBe(toast ? 'TpquickquotePage' : 'TpquickquoteResultPage')
})

test.each([
  ['12-05-1968', '2000000', '1500000', undefined],
  ['12-05-1968', '2000000', '2500000', /^1.*56-60/],
  ['12-05-1968', '3000000', '1000000', /^2.*56-60/],
  ['12-05-1968', '', '1000000', /^3.*56-60/],
  ['12-05-1960', '1000000', '1500000', /above 61/],
  ['31-02-1960', '1000000', '1500000', undefined],
])('born on %s, %s above %s: %s', async (memberAge, selectedAmount, selectedDeductable, toast) => {
  const { app, toasts } = await startApp({ now: '2026-12-22' })
  await signIn(app)
  app.nav.push('LoadMorePage')
  const page = await front(app, LoadMorePage)
  toasts.length = 0
  Object.assign(page, { memberAge, selectedAmount, selectedDeductable })
  page.onOtherDateChange()
  expect(toasts).toEqual(toast ? [expect.stringMatching(toast)] : [])
  expect(page.memberAge).toBe(toast || memberAge.startsWith('31') ? '' : memberAge)
})
