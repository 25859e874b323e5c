import { expect, test } from 'vitest'
import { HrwBuyPageResultPage } from '../../src/products/health-rellow/HrwBuyPageResultPage'
import { HrwProposerDetailsPage } from '../../src/products/health-rellow/HrwProposerDetailsPage'
import { goOn, sellUntil } from '../selling'
import { front, until } from '../start-app'

const sale = { entry: 'HrwBuyPage' }

test.each([
  ['saved by the proposer page', { BaseSubLimit: 'Standard', OptionalSubLimit: 'Opted' }],
  ['left after the first save', {}],
])('a proposal %s has its plan and its limits back', async (_, row) => {
  const started = await sellUntil(sale, HrwBuyPageResultPage)
  const { app } = started
  const { HRW } = app.service
  Object.assign(HRW, { selectedPlan: '2X', optSubLimitToggle: true })
  await started.page.loadDisplayMemberData()
  const { memberDetails, selectedCardArray } = await goOn(started, sale, HrwProposerDetailsPage)
  app.service.startJourney()
  await app.nav.push('HrwProposerDetailsPage', {
    buyPageMemberDetailsResult: memberDetails,
    buyPageCardDetailsResult: selectedCardArray,
    buyPageBeneficiaryDetails: [row],
    CoverType: '2X',
    fromDashboardListing: 'true',
  })
  await until(() => app.service.HRW.selectedPlan === '2X')
  expect(app.service.HRW).toEqual({ selectedPlan: '2X', BaseSubLimit: 'Standard', optSubLimitToggle: true })
})

test('a parent is not left alone beside the premiums', async () => {
  const members = ['Self', 'Father', 'Mother'].map((title, i) => ({
    title,
    born: i ? '02-02-1980' : '12-05-1999',
    name: title,
    occupation: 'HSWF',
    answers: i ? {} : { marriedStatus: 'Divorced' },
  }))
  const { page, app, toasts } = await sellUntil({ ...sale, members }, HrwBuyPageResultPage)
  page.edit()
  page.removeMember(page.tempMemberArray[2])
  page.generateQuote()
  expect(toasts.at(-1)).toMatch(/parent's 1 member/)
  expect((await front(app, HrwBuyPageResultPage)).membersInsured).toHaveLength(3)
})
