import { expect, test } from 'vitest'
import { NO_ANSWER } from '../../src/core/answer'
import type { MemberCard } from '../../src/core/members'
import { Sale } from '../../src/core/sale'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { DeductiblePicker } from '../../src/products/zelmar-top-up/DeductiblePicker'
import { TBuyPageResultPage } from '../../src/products/zelmar-top-up/TBuyPageResultPage'
import { TpquickquoteResultPage } from '../../src/products/zelmar-top-up/TpquickquoteResultPage'
import { lastRecord } from '../differences'
import { family, goOn, sellUntil, takeStep } from '../selling'
import { front } from '../start-app'
import { atMembers, insure, pick, pickDeductible } from '../top-up'

const sale = { entry: 'TplandingPage', steps: { TplandingPage: pickDeductible } }
const forOthers = { ...sale, members: [{ ...family[0], title: 'Proposer' }, ...family.slice(1)] }

test('who only buys the policy has a card, but is in no row', async () => {
  const started = await sellUntil(forOthers, ProposalReview)
  const saves = started.requests.filter(({ path }) => path.endsWith('Proceed_Policy'))
  expect(saves.map(({ record }) => record.stage)).toEqual(['1', '2', '3'])
  for (const { record } of saves) {
    const { BeneficiaryDetails: rows, MemberDetails: cards } = record.Risk
    expect(rows.map(({ Relation }: { Relation: string }) => Relation)).toEqual(['SPOU', 'SON'])
    expect(cards.map(({ title }: MemberCard) => title)).toEqual(['Proposer', 'Spouse', 'Son'])
    expect(record.Client).toMatchObject({ FirstName: 'Asha Rao', Gender: 'F' })
    // Nobody was asked for a marital status, but a spouse is insured.
    if (record.stage !== '1') expect(record.Client.MaritalStatus).toBe('M')
  }
  // Only the insured are numbered, by the proposer page, too.
  const rows = started.requests.flatMap(({ record }) => record.Risk?.BeneficiaryDetails ?? [])
  expect(new Set(rows.map(({ Relation, MemberId }) => `${Relation} ${MemberId}`))).toEqual(
    new Set(['SPOU 1', 'SON 2']),
  )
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
  proposer.member.age = '23-12-2008'
  proposer.onDateChange()
  expect([proposer.member.age, started.toasts.at(-1)]).toEqual(['', expect.stringMatching(/below 18 years/)])
  proposer.member.age = '12-05-1990'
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

  app.session.sale = new Sale()
  app.nav.push('TplandingPage')
  const next = await goOn(started, sale, TBuyPageResultPage)
  expect(next.controls[0].code).toBe('Zovorez')
})

test('of one insured person the save without a nominee page tells as much as of several', async () => {
  const members = forOthers.members.filter(({ title }) => title !== 'Spouse')
  const { requests } = await sellUntil({ ...forOthers, members }, ProposalReview)
  const { record } = requests.findLast(({ path }) => path.endsWith('Proceed_Policy')) ?? {}
  expect(record.Risk.BeneficiaryDetails).toMatchObject([
    { MemberId: expect.any(Number), DeductibleDiscount: '0', RelationName: 'Son', NomineeRelation: 'Mother' },
  ])
})

test.each([
  ['is not in the answer', '3'],
  ['comes with other numbers', '1'],
])('a premium that %s when it is asked for again stays in its quotation', async (_, Duration) => {
  const started = await sellUntil(sale, ProposerPage)
  const { page, faults, requests } = started
  const { UID, QuotationID, ReferenceNo, Request, CalculatedServiceResp } = page.selectedCardArray
  const Result_topup = { Root: { Policy: { OutputRes: CalculatedServiceResp, InputParameters: Request } } }
  const PurchaseResponse = { Installment: 'FULL', Duration, UID: 'another', Result_topup }
  faults.set('QuotePurchase.svc/ENQ_Policy', {
    ReturnCode: '0',
    Data: { QuotationID: 'another', PurchaseResponse },
  })
  faults.set('QuotePurchase.svc/Proceed_Policy', { ReturnCode: '0', Data: { pID: '1' } })
  await goOn(started, sale, NomineePage)
  const { record } = requests.findLast(({ path }) => path.endsWith('Proceed_Policy')) ?? {}
  expect(record).toMatchObject({ QuotationID, UID: Duration === '1' ? 'another' : UID })
  expect(record.Risk.CardDetails).toMatchObject({ QuotationID, ReferenceNo })
})

test('priced again without a number, a premium is bought where it costs the same, else asked for once more', async () => {
  const started = await sellUntil(sale, ProposerPage)
  const { app, page, faults, requests } = started
  const { UID, Request: InputParameters, CalculatedServiceResp: OutputRes } = page.selectedCardArray
  const costs = (PremWithServTax: unknown) => {
    const Result_topup = {
      Root: { Policy: { OutputRes: { ...OutputRes, PremWithServTax }, InputParameters } },
    }
    const PurchaseResponse = { Installment: 'FULL', Duration: '1', Result_topup }
    faults.set('QuotePurchase.svc/ENQ_Policy', { ReturnCode: '0', Data: { PurchaseResponse } })
  }
  costs('99999')
  await takeStep(started, sale)
  expect([app.nav.top, page.serviceMessage]).toEqual([page, NO_ANSWER])
  costs(OutputRes.PremWithServTax)
  page.serviceResponseOkButton()
  page.proceedNomineeDetailsPage()
  await front(app, NomineePage)
  expect(requests.at(-1)?.record.UID).toBe(UID)
})

test('the review tells a state cess apart, and the genders that are sent', async () => {
  const started = await sellUntil(sale, ProposerPage)
  const { page, faults, answers } = started
  const { QuotationID, UID, Request, DurationYears: Duration, CalculatedServiceResp } = page.selectedCardArray
  const OutputRes = { ...CalculatedServiceResp, PremWithServTax: '5050.50', KeralaCess: '50.25' }
  const Result_topup = { Root: { Policy: { OutputRes, InputParameters: Request } } }
  faults.set('QuotePurchase.svc/ENQ_Policy', {
    ReturnCode: '0',
    Data: { QuotationID, PurchaseResponse: [{ Installment: 'FULL', Duration, UID, Result_topup }] },
  })
  answers.push(true)
  page.memberDetails[0].Gender = 'T'
  const review = await goOn(started, sale, ProposalReview)
  expect(review.KeralaCESSPopUP).toBe(false)
  expect(review.cess).toEqual({ previousAmount: 5000, keralaCESSAmount: 50, revisedAmount: '5050.50' })

  review.openTab('Insured')
  expect(review.memberDetails.map(({ genderText }) => genderText)).toEqual(['Others', 'Female', 'Male'])
  const { record } = started.requests.findLast(({ path }) => path.endsWith('Proceed_Policy')) ?? {}
  expect(record.Risk.BeneficiaryDetails).toMatchObject([
    { InsuredGender: 'T' },
    { InsuredGender: 'F' },
    { InsuredGender: 'M' },
  ])
})

test('a quick quote goes on as the same sale', async () => {
  const sum: [string, number] = ['', 1000000]
  const straight = await sellUntil(
    { ...sale, steps: { TplandingPage: (page: DeductiblePicker) => pick(page, 5, 10) } },
    TBuyPageResultPage,
  )
  straight.page.controls[0].choose('Vezav')
  straight.page.showTab('2')
  await goOn(straight, { ...sale, sum }, PaymentPage)

  const started = await atMembers('TplandingofflinePage', 5, 20)
  const { app, page } = started
  insure(page, 'Self', { memberAge: 'ag005', marriedStatus: 'Married' })
  insure(page, 'Spouse', { memberAge: 'ag004' })
  insure(page, 'Son', { memberAge: 'ag001' })
  await page.getBuyResultClicked()
  const quote = await front(app, TpquickquoteResultPage)
  quote.planChanged('Vezav')
  Object.assign(quote, { years: 2, siAmount: 1000000 })
  quote.proceedQuickQuote()
  const picker = await front(app, DeductiblePicker)
  await picker.proceedButtonClick()
  // What was told before is not entered again.
  const members = family.map(({ answers, ...person }) => person)
  await goOn(started, { ...sale, sum, members }, PaymentPage)
  expect(lastRecord(started)).toEqual(lastRecord(straight))
})
