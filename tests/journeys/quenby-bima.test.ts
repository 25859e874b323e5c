import { expect, test } from 'vitest'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { HorOfflineBuyPageResultPage } from '../../src/products/health-orvin/HorOfflineBuyPageResultPage'
import { QbGetQuickQuotePage } from '../../src/products/quenby-bima/QbGetQuickQuotePage'
import { describeFamily, elders, family, goOn, sellUntil } from '../selling'
import { front, startApp, until } from '../start-app'

const alone = [{ ...elders[0], answers: { marriedStatus: 'Single' } }]
const sale = { entry: 'QbBuyPage', members: alone }

test('a premium that has changed is only charged once the customer agrees', async () => {
  const started = await sellUntil(sale, ProposerPage)
  const { app, page, questions, answers, requests } = started
  await describeFamily(page, alone)
  const before = page.selectedCardArray
  // The back end prices for the waiver that the proposal holds.
  app.service.coPaymentVal = 'Y'
  requests.length = 0
  await page.proceedNomineeDetailsPage()
  expect(questions.at(-1)?.message).toMatch(/^It is ₹[\d,]+ now, no longer ₹[\d,]+\./)
  expect(page.selectedCardArray).toEqual(before)
  expect(requests.map(({ path }) => path)).toEqual(['QuotePurchase.svc/ENQ_Policy'])

  answers.push(true)
  await page.proceedNomineeDetailsPage()
  const { selectedCardArray: card } = await goOn(started, sale, NomineePage)
  expect(Number(card.CalculatedServiceResp.PremWithServTax)).toBeGreaterThan(
    Number(before.CalculatedServiceResp.PremWithServTax),
  )
  expect(card.discountAmount).not.toBe(before.discountAmount)
})

test('a spouse leaves with the marriage, and the policy is for one', async () => {
  const { page, app } = await sellUntil({ entry: 'QbBuyPage', members: elders }, PlanSelectionPage)
  expect(page.floater).toBe(true)
  app.nav.pop()
  const entry = app.nav.top as MemberEntryPage
  expect(entry).toBeInstanceOf(MemberEntryPage)
  entry.editMemberDetails(entry.membersShow[0])
  entry.form.marriedStatus = 'Divorced'
  entry.saveMemberDetails()
  expect(entry.membersInsured).toHaveLength(1)
  expect(entry.membersShow[1]).toMatchObject({ detailsSaved: false, age: '' })
  expect(entry.PolicyTypeSelected).toBe('QBI')
})

test('a whole family is still quoted by dates of birth, once its zone is known', async () => {
  const { app } = await startApp({ now: '2026-12-22' })
  await until(() => app.store.get('hor_premium_zone_1'), 'the zones')
  app.service.HOR_Add.zone = '1'
  await app.nav.push('QbGetQuickQuotePage')
  const page = await front(app, QbGetQuickQuotePage)
  page.selectFamilyInsuredSum('si002')
  for (const { title, born, answers } of family) {
    page.fillData(page.membersShow.find(card => card.title === title) ?? page.membersShow[0])
    Object.assign(page.form, { memberAge: born, enteredHeight: "5' 7", personWt: '70', ...answers })
    page.saveMemberDetails()
  }
  await page.getBuyResultClicked()
  const result = await front(app, HorOfflineBuyPageResultPage)
  expect(result.cards.map(({ option }) => option?.suminsured)).toEqual([500000, 1000000, 300000])
})
