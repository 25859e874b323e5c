import { expect, test } from 'vitest'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { OptionalCovers } from '../../src/products/zadido-dazar/OptionalCovers'
import { chooseCovers } from '../covers'
import { family, sellUntil } from '../selling'
import { until } from '../start-app'

const sale = { entry: 'BuyNerelPage', steps: { BuyNerelCoverPage: chooseCovers } }

test('a cover that was chosen for a higher sum goes with it, and the agent is told', async () => {
  const { page, requests, toasts } = await sellUntil(sale, PlanSelectionPage)
  const priced = async () => {
    await until(() => page.cardsOnShow.length, 'the premiums')
    const rows: any[] = requests.at(-1)?.record.Risk.BeneficiaryDetails
    return rows.map(({ CriticalCare, AccidentCare }) => `${CriticalCare}, ${AccidentCare}`)
  }
  expect(await priced()).toEqual(['300000, 500000', '300000, 500000', '0, 500000'])
  toasts.length = 0

  page.change.edit()
  page.change.changePlan('si001')
  page.generateQuote()
  expect(toasts).toEqual([expect.stringMatching('have been taken out')])
  expect(await priced()).toEqual(['300000, 0', '300000, 0', '0, 0'])
})

test('a slip costs nobody a cover: with the first amount, or the right age, all come back', async () => {
  const { page, toasts } = await sellUntil(sale, OptionalCovers)
  const covers = () =>
    page.memberArray.map(({ CriticalCare, AccidentCare }) => `${CriticalCare}, ${AccidentCare}`)
  await chooseCovers(page)
  page.onBackClick()
  const chosen = covers()
  expect(chosen).toEqual(['300000, 500000', '300000, 500000', '0, 500000'])
  toasts.length = 0
  page.choose('AccidentCare', '0')
  expect([covers().at(-1), toasts.length]).toEqual(['0, 0', 1])
  page.choose('AccidentCare', '500000')
  expect(covers()).toEqual(chosen)

  const [asha] = page.memberArray
  const { age } = asha
  for (const [birth, expected] of [
    ['12-05-1970', ['0, 500000', '0, 500000', '0, 500000']],
    [age, chosen],
  ] as const) {
    asha.age = birth
    page.enter()
    expect(covers()).toEqual(expected)
  }
})

test('of a father and his daughter nobody can leave, since both are needed for a family', async () => {
  const [asha, , kiran] = family
  const members = [
    { ...asha, answers: { marriedStatus: 'Single', gender: 'male' } },
    { ...kiran, title: 'Daughter' },
  ]
  const { page, toasts } = await sellUntil({ ...sale, members }, PlanSelectionPage)
  page.change.edit()
  toasts.length = 0
  page.change.removeMember(page.change.members[1])
  expect(toasts).toEqual(['Minimum two beneficiaries are required for FLOATER policy.'])
})

test('a family is insured for one year or two', async () => {
  const { page } = await sellUntil(sale, PlanSelectionPage)
  expect(page.tabs.map(({ code }) => code)).toEqual(['1', '2'])
})

test('a gender is asked wherever the relation does not tell it, for it is priced', async () => {
  const { page, app } = await sellUntil(sale, MemberEntryPage)
  app.data?.Masters.Members_YRV.push(
    { code: 'CHLD', title: 'Child' },
    { code: 'GRPA', title: 'Grand Parent' },
  )
  await page.changePolicyType('HNI')
  const genders = page.membersShow.map(card => {
    page.editMemberDetails(card)
    return [card.title, page.form.gender]
  })
  expect(Object.fromEntries(genders)).toMatchObject({
    ...{ Self: '', Spouse: '', Son: 'male', Daughter: 'female', Father: 'male', Mother: 'female' },
    ...{ Child: '', 'Grand Parent': '' },
  })
})

test('only the relations that it insures are on offer, whoever else the shared list names', async () => {
  const { page, app } = await sellUntil(sale, MemberEntryPage)
  app.data?.Masters.Members_YRV.push({ code: 'NEPH', title: 'Nephew' })
  await page.changePolicyType('HNI')
  const titles = page.membersShow.map(({ title }) => title)
  expect(titles).toContain('Father')
  expect(titles).not.toContain('Nephew')
})
