import { expect, test } from 'vitest'
import { startApp } from '../../../tests/start-app'
import type { PlanCard } from '../../core/records'
import { ProposalPage } from './ProposalPage'

const savePath = 'Test.svc/Proceed_Policy'

class TestPage extends ProposalPage {
  readonly kind = 'review'
  readonly definition = {
    product: {
      title: 'Test',
      savePath: () => savePath,
      thirdGender: 'Others',
      salutation: { MX: [], MS: [] },
    },
  }
  refusal?: string

  override load() {
    const Member = { Relation: 'SELF', InsuredDob: '05/11/1984 00:00:00' }
    this.sale.purchase.card = {
      QuotationID: 'Q1',
      UID: 'U1',
      CalculatedServiceResp: { PremWithServTax: '16,200.55' },
      Request: { BeneficiaryDetails: { Member: [Member] } },
    } as PlanCard
  }

  override emailRefusal() {
    return this.refusal
  }
}

async function openPage() {
  const started = await startApp()
  const page = new TestPage(started.app, {})
  started.app.nav.show(page)
  started.app.session.set('TokenId', 'a token of the session')
  const sent = () => started.requests.filter(({ path }) => /Proceed_Policy|Eproposal/.test(path))
  return { ...started, page, sent }
}

const accepted = { ReturnCode: '0', Data: { pID: 'P1' } }

test.each([
  ['807', 807],
  ['500', 500],
  ['12', 400],
  [undefined, 400],
])('a save answered %s shows the service popup with status %i', async (code, status) => {
  const { page, faults, sent } = await openPage()
  faults.set(savePath, code ? { ReturnCode: code, ReturnMsg: 'Not today' } : 'unreachable')
  await page.onSaveAndEmail()
  expect(page).toMatchObject({
    serviceResponsePopup: false,
    serviceMessage: code ? 'Not today' : 'Something went wrong! Please try again.',
    serviceCodeStatus: status,
    thankyouPopup: true,
  })
  expect(sent()).toHaveLength(1)
})

test('a saved proposal is e-mailed, then the page says thanks', async () => {
  const { page, faults, sent } = await openPage()
  faults.set(savePath, accepted)
  faults.set('RODazave.svc/Eproposal', accepted)
  await page.onSaveAndEmail()
  expect(sent()[1]).toEqual({
    path: 'RODazave.svc/Eproposal',
    record: { QuotationID: 'Q1', UID: 'U1' },
  })
  expect(page.thankyouPopup).toBe(false)
})

test('nothing is sent for a refused e-mail, or while an insured person has no card', async () => {
  const { page, toasts, sent } = await openPage()
  page.refusal = 'Please save your changes first'
  await page.onSaveAndEmail()
  expect(toasts).toEqual(['Please save your changes first'])

  page.refusal = undefined
  page.memberDetails[0].code = 'SPOU'
  await page.onSaveAndEmail()
  expect(page).toMatchObject({ serviceResponsePopup: false, serviceCodeStatus: 400 })
  expect(sent()).toEqual([])
})

test.each(['', '0.00', 'N/A', undefined])('nothing is sold for %s rupees', async PremWithServTax => {
  const { page, sent } = await openPage()
  Object.assign(page.selectedCardArray.CalculatedServiceResp, { PremWithServTax })
  await page.onSaveAndEmail()
  expect(page.serviceMessage).toMatch(/premium of this proposal is not known/)
  expect(sent()).toEqual([])
})

test.each([
  ['is emptied', null],
  ['holds nothing', undefined],
])('a save that was granted is saved, though its answer %s', async (_, Data) => {
  const { page, faults, sent } = await openPage()
  faults.set(savePath, { ReturnCode: '0', Data })
  await page.onSaveAndEmail()
  expect(sent()).toHaveLength(2)
})
