/*
 * Drives the sale of one health product through its pages and checks what is shown, what is sent
 * and what the back end ends up with. Several tests let sellUntil walk a sale to a given page, act
 * there, and let goOn take the same journey further; others start with atQuote, which stops at the
 * premiums. The started app hands out lists that grow while it runs (requests, toasts, questions),
 * so the moment of reading matters. An entry in faults replaces the answer of one service until it
 * is cleared.
 */
import { expect, test } from 'vitest'
import { LoginPage } from '../../src/agent/LoginPage'
import { HealthDeclaration } from '../../src/kits/declaration/HealthDeclaration'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PaymentPage } from '../../src/kits/payment/PaymentPage'
import { ResultPage } from '../../src/kits/result/ResultPage'
import type { WexorCard } from '../../src/products/health-wexor/card'
import { QuickquoteOfflinePage } from '../../src/products/health-wexor/QuickquoteOfflinePage'
import { ReviewPage } from '../../src/products/health-wexor/ReviewPage'
import { WexproposerdetailsPage } from '../../src/products/health-wexor/WexproposerdetailsPage'
import { WexquickquotePage } from '../../src/products/health-wexor/WexquickquotePage'
import { medicalHistory, onOneLine } from '../proposals'
import { describeFamily, family, goOn, sellUntil } from '../selling'
import { logIn, signIn } from '../sign-in'
import { front, type Started, startApp, until } from '../start-app'
import { buyWexor, insureForSums, wexorSale } from '../wexor'

const enquiry = 'QuotePurchase.svc/ENQ_Policy'
const save = 'QuotePurchase.svc/Proceed_Policy'
const [self, spouse, son] = family
/**
 * The title Proposer in place of her own makes the buyer someone who pays without being insured.
 * The spread copies self, so the shared family stays unchanged for the other tests.
 */
const forOthers = (...others: typeof family) => ({
  ...wexorSale,
  members: [{ ...self, title: 'Proposer' }, ...others],
})

/**
 * Gives the bodies of the saves in the order they were sent, so an index is a step of the sale:
 * the first is sent at the quote.
 */
const savesOf = ({ requests }: Pick<Started, 'requests'>) =>
  requests.filter(({ path }) => path === save).map(({ record }) => record)

async function atQuote(user?: string) {
  const started = await startApp({ now: '2026-12-22' })
  await signIn(started.app, user)
  started.app.nav.push('WexquickquotePage')
  const page = await front(started.app, WexquickquotePage)
  // Reads the latest enquiry at the moment of the call, so call it again after a change. A row
  // becomes number, relation and sum, as in '1 FATHER 25000'; before the first enquiry the result
  // is undefined.
  const priced = () =>
    started.requests
      .filter(({ path }) => path === enquiry)
      .at(-1)
      ?.record.Risk.BeneficiaryDetails.map((row: any) => `${row.MemberId} ${row.Relation} ${row.SumInsured}`)
  return { ...started, page, priced }
}

/**
 * These pieces are JSON text and not objects because the saves are compared as strings. That way
 * the order of the members counts, and the number 1 differs from the text "1".
 */
const nobody = '"NomineeName":"","NomineeRelation":"","AnualIncome":""'
const noAge = '"NomineeAge":"","AppointeeName":"","AptRelWithominee":""'
const body = '"AnualIncome":"","Height":"160","Weight":"60"'
const rest = '"AppointeeName":"","AptRelWithominee":"","MedicalLoading":"0","PreExstDisease":"N"'
const kiran =
  '"InsuredName":"Kiran Rao","InsuredDob":"01-02-2018","InsuredGender":"M","InsuredOccpn":"STDN","CoverType":"MERROW","SumInsured":"10000","DeductibleDiscount":"0"'
const asha =
  '"InsuredName":"Asha Rao","InsuredDob":"12-05-1990","InsuredGender":"F","InsuredOccpn":"SVCM","CoverType":"MERROW","SumInsured":"25000","DeductibleDiscount":"0"'
const uncle = '"NomineeName":"Ravi Rao"'
/**
 * The rows once the nominees are known: the son's nominee is his mother, hers is the uncle, and
 * NomineeAge holds a birth date. Stages 3 and 6 are derived from these. In stage 3 the son's
 * MemberId is the number 1 and his nominee's age is "36"; in stage 6 SON2 becomes SON and
 * RelationName is dropped. A string given to replace changes just the first match, which suffices
 * because what is sought occurs at most once in a row.
 */
const reviewed = [
  `"MemberId":"1",${kiran},"Relation":"SON2","NomineeName":"Asha Rao","RelationName":"Son2","NomineeRelation":"Mother",${body},"NomineeAge":"12-05-1990",${rest}`,
  `"MemberId":"2",${asha},"Relation":"SELF",${uncle},"RelationName":"Proposer","NomineeRelation":"Uncle",${body},"NomineeAge":"02-02-1985",${rest}`,
]

/** A woman and her second son, who was chosen first: by stage, the cards that go along and the rows. */
const examples: Record<string, [cards: string[], rows: string[]]> = {
  1: [
    ['Son2', 'Self'],
    [
      `"MemberId":"1","InsuredName":"","InsuredDob":"","InsuredGender":"M","InsuredOccpn":"","CoverType":"MERROW",
      "SumInsured":"10000","DeductibleDiscount":"","Relation":"SON2",${nobody},"Height":"","Weight":"",${noAge},
      "MedicalLoading":"","PreExstDisease":"N"`,
      `"MemberId":"2","InsuredName":"","InsuredDob":"","InsuredGender":"M","InsuredOccpn":"","CoverType":"MERROW",
      "SumInsured":"25000","DeductibleDiscount":"","Relation":"SELF",${nobody},"Height":"","Weight":"",${noAge},
      "MedicalLoading":"","PreExstDisease":"N"`,
    ],
  ],
  2: [
    ['Proposer', 'Son2'],
    [
      `"MemberId":"1",${kiran},"Relation":"SON2",${nobody},"Height":"160","Weight":"60","NomineeAge":"",${rest}`,
      `"MemberId":"2",${asha},"Relation":"SELF",${nobody},"Height":"160","Weight":"60","NomineeAge":"",${rest}`,
    ],
  ],
  3: [
    ['Proposer', 'Son2'],
    [reviewed[0].replace('"MemberId":"1"', '"MemberId":1').replace('"12-05-1990"', '"36"'), reviewed[1]],
  ],
  4: [['Proposer', 'Son2'], reviewed],
  5: [['Proposer', 'Son2'], reviewed],
  6: [
    ['Proposer', 'Son2'],
    reviewed.map(row => row.replace('SON2', 'SON').replace(/"RelationName":"\w+",/, '')),
  ],
}

// The son is priced before his mother, while the cards show her first from stage 2 on. Each of the
// six saves must still keep the MemberId of the pricing, 1 for him and 2 for her.
test('every save names the insured persons as they were priced', async () => {
  const sale = {
    ...wexorSale,
    members: [self, { ...son, title: 'Son2' }],
    steps: {
      async WexquickquotePage(page: WexquickquotePage) {
        await insureForSums(page, ['Son2', 'Self'])
        await buyWexor(page)
      },
      // The gender is set before the family is described, and it shows in what follows: the first
      // save still says MR, the next ones MRS, and the son's nominee is his Mother.
      async WexproposerdetailsPage(page: WexproposerdetailsPage, { members }: { members: typeof family }) {
        page.member.Gender = 'F'
        await describeFamily(page, members)
        await page.proceedNomineeDetailsPage()
      },
      async WexornomineedeclarationPage(page: NomineePage) {
        const titles = page.rellationArrayMembers.map(({ title }) => title)
        expect(titles).toEqual(['Son', 'Daughter', 'Father', 'Mother', 'Uncle', 'Aunt', 'Son2'])
        Object.assign(page, { nomineeRelation: 'Uncle', nomineeName: 'Ravi Rao', nomineeDate: '02-02-1985' })
        await page.proceedNext()
      },
    },
  }
  const started = await sellUntil(sale, PaymentPage)
  const saved = savesOf(started).map(({ stage, Risk }) => [
    stage,
    [
      Risk.MemberDetails.map(({ title }: any) => title),
      Risk.BeneficiaryDetails.map((row: object) => JSON.stringify(row)),
    ],
  ])
  // Object.entries gives whole-number keys in ascending order, so the stages line up with the
  // order of the saves, and gives them as text, as the app sends them. The stage 1 rows are broken
  // over several lines above, hence onOneLine.
  const expected = Object.entries(examples).map(([stage, [cards, rows]]) => [
    stage,
    [cards, rows.map(row => onOneLine(`{${row},${medicalHistory}}`))],
  ])
  expect(saved).toEqual(expected)

  // At the first save just the contact from the quote is known. Hence the birth date is empty and
  // the client is MR and M, although the buyer is later described as a woman.
  const [first, ...later] = savesOf(started)
  expect(first.Client).toMatchObject({
    Salutation: 'MR',
    FirstName: 'Asha Rao',
    DOB: '',
    Gender: 'M',
    CKYCNo: '',
    Address1: { AddrLine1: '', MobileNo: '9876543210', EmailAddr: 'asha@example.in' },
  })
  // toMatchObject overlooks surplus members, so the absence of one needs its own check.
  expect(first.Client).not.toHaveProperty('CKYCRefNo')
  expect(later.map(({ Client }) => Client.Salutation)).toEqual(['MRS', 'MRS', 'MRS', 'MRS', 'MS'])
  // The premium goes along in the back end's own form.
  expect(Object.keys(first.Risk.CardDetails).sort()).toEqual([
    'Duration',
    'Installment',
    'Result_wexor',
    'UID',
  ])
})

test('who buys for others without being insured is asked for neither nominee nor health', async () => {
  const sale = forOthers(son)
  const started = await sellUntil(sale, ReviewPage)
  const { page, backend } = started
  page.openTab('Insured')
  expect(page.shownMembers.map(({ title }) => title)).toEqual(['Son'])
  expect(page.policyFacts).toMatchObject({ 'Sum insured': '₹10,000', Insured: 'Son' })

  const [, proposed, nominated] = savesOf(started)
  expect([proposed.stage, nominated.stage]).toEqual(['2', '3'])
  expect(proposed.Client).toMatchObject({ FirstName: 'Asha Rao', DOB: '12-05-1990' })
  const kiranRao = {
    InsuredName: 'Kiran Rao',
    InsuredDob: '01-02-2018',
    InsuredOccpn: 'STDN',
    Relation: 'SON',
  }
  expect(proposed.Risk.BeneficiaryDetails).toMatchObject([{ ...kiranRao, MemberId: '1', NomineeName: '' }])
  // An array given to toMatchObject has to match in length too, so this also proves that the
  // proposer has no row. Born in 1990, she is 36 once her birthday in 2026 has passed.
  expect(nominated.Risk.BeneficiaryDetails).toMatchObject([
    {
      ...kiranRao,
      MemberId: 1,
      RelationName: 'Son',
      NomineeName: 'Asha Rao',
      NomineeRelation: 'Father',
      NomineeAge: '36 years',
    },
  ])
  // In the second enquiry, too, only the son is priced.
  const again = started.requests.filter(({ path }) => path === enquiry).at(-1)?.record.Risk.BeneficiaryDetails
  // The son is number 2 in this enquiry although his is the only row, while in the saves above he
  // is number 1.
  expect(again).toMatchObject([{ code: 'SON', MemberId: 2 }])

  await goOn(started, sale, ResultPage)
  expect(backend.state.policies).toMatchObject([
    { holder: { name: 'Asha Rao' }, covers: [{ title: 'Kiran Rao' }] },
  ])
})

// Goes back to the quote three times: to change a sum, to take the buyer out and add a son, and to
// put another son in his place. Entries belong to a person, so they stay with whoever stays and go
// with the son who is removed.
test('members can be changed after a way back, and who stays keeps what was entered', async () => {
  const started = await sellUntil({ ...wexorSale, members: [self, spouse] }, WexproposerdetailsPage)
  const { app, page } = started
  await describeFamily(page, [self, spouse])
  await page.proceedNomineeDetailsPage()
  const nominee = await front(app, NomineePage)
  nominee.nomineeRelation = 'Spouse'
  // This call takes the nominee from the insured spouse: no name is entered here, yet Arun Rao is
  // expected below.
  nominee.setNomineeRelation()
  nominee.onBackClick()
  page.onBackClick()

  const quote = await front(app, WexquickquotePage)
  // On return the premiums are fetched anew and the buyer's form opens by itself, with the contact
  // filled in.
  await until(() => quote.buyer.open, 'the premiums')
  expect(quote).toMatchObject({ buyer: { open: true, contact: { name: 'Asha Rao' } } })
  quote.closeModalPop()
  // Another sum changes no person: the nominee stays.
  await quote.updateMembersArray('SELF', 50000)
  await buyWexor(quote)
  const again: WexproposerdetailsPage = await front(app, WexproposerdetailsPage)
  expect(again.memberDetails).toMatchObject([
    { title: 'Proposer', SumInsured: '50000', address: '4 Lake Road', nominee: 'Arun Rao' },
    { title: 'Spouse', SumInsured: '25000', proposerName: 'Arun Rao', age: '03-08-1992' },
  ])
  again.onBackClick()

  const once: WexquickquotePage = await front(app, WexquickquotePage)
  await until(() => once.buyer.open, 'the premiums')
  // Once removed here the buyer still pays, so her card stays first with an empty SumInsured and
  // keeps address, birth date and nominee.
  await once.deleteSection('SELF')
  await once.updateMembersArray('SON', 10000)
  await buyWexor(once)
  const last: WexproposerdetailsPage = await front(app, WexproposerdetailsPage)
  expect(last.memberDetails).toMatchObject([
    { title: 'Proposer', SumInsured: '', address: '4 Lake Road', age: '12-05-1990', nominee: 'Arun Rao' },
    { title: 'Spouse', proposerName: 'Arun Rao' },
    { title: 'Son', proposerName: '', age: '' },
  ])
  last.memberDetails[2].proposerName = 'Kiran Rao'
  last.onBackClick()

  // Another son takes the place of the first.
  const other: WexquickquotePage = await front(app, WexquickquotePage)
  await until(() => other.buyer.open, 'the premiums')
  // Removing and adding gives the same relation SON but a new person, so his name has to be empty
  // while the other two keep theirs.
  await other.deleteSection('SON')
  await other.updateMembersArray('SON', 10000)
  await buyWexor(other)
  const { memberDetails }: WexproposerdetailsPage = await front(app, WexproposerdetailsPage)
  expect(memberDetails.map(({ proposerName }) => proposerName)).toEqual(['Asha Rao', 'Arun Rao', ''])
})

test.each([
  ['670001', true],
  ['695001', true],
  ['700001', false],
])('at pincode %s, a cess is taken: %s', async (pincode, isTaken) => {
  const started = await sellUntil(wexorSale, WexproposerdetailsPage)
  const { app, page, answers, questions } = started
  await describeFamily(page)
  page.memberDetails[0].pincode = pincode
  await page.changePinCode()
  await page.proceedNomineeDetailsPage()
  expect(questions.map(({ message }) => message)).toEqual(
    isTaken ? ['It is ₹1,402 now, no longer ₹1,388. Does the customer agree?'] : [],
  )
  if (!isTaken) return expect(app.nav.top).toBeInstanceOf(NomineePage)

  // The one save is that of the quote: nothing more is stored until the customer has agreed to the
  // higher amount.
  expect([app.nav.top, savesOf(started).length]).toEqual([page, 1])
  answers.push(true)
  await page.proceedNomineeDetailsPage()
  const review = await goOn(started, wexorSale, ReviewPage)
  expect(review).toMatchObject({
    KeralaCESSPopUP: false,
    cess: { previousAmount: 1388, keralaCESSAmount: 14, revisedAmount: 1402 },
  })
  const payment = await goOn(started, wexorSale, PaymentPage)
  expect(payment.amount).toBe(1402)
  payment.choose('float')
  // The customer pays whole rupees, 1388 + 14 = 1402, while the service gets the amount with
  // paise: 1401.56, which rounds to 1402.
  expect(started.requests.at(-1)?.record).toMatchObject({ PolicyAmt: '1401.56', contractType: 'HLI' })
})

test('every change is priced, and only the last prices can be bought', async () => {
  // This user is an employee, whose discount is part of the amount below: (461 + 254) * 3 * 0.85 *
  // 0.925 * 1.18 is about 1990.08, rounded to 1990.
  const { app, page, priced, toasts, faults } = await atQuote('30011001')
  await insureForSums(page, ['Father', 'Self', 'Son'])
  expect(priced()).toEqual(['1 FATHER 25000', '2 SELF 25000', '3 SON 10000'])
  // The choice outlives a change of members: after the father is removed and the rest are priced
  // again, ptTitle is still '3'.
  page.listClick('3')
  await page.deleteSection('FATHER')
  expect(priced()).toEqual(['1 SELF 25000', '2 SON 10000'])
  // An employee pays 15 per cent less.
  expect(page.insuranceDetailsToSend).toMatchObject({
    ptTitle: '3',
    CalculatedServiceResp: { PremWithServTax: Math.round((461 + 254) * 3 * 0.85 * 0.925 * 1.18) },
  })

  const OOPS = 'Oops! There seems to be a technical issue at our end. Please try again later.'
  faults.set(enquiry, { ReturnCode: '500', ReturnMsg: 'Object reference not set' })
  await page.updateMembersArray('SPOUSE', 10000)
  expect(page).toMatchObject({ serviceMessage: OOPS, incomplete: true, insuranceDetailsToSend: undefined })
  // While the prices are incomplete a click chooses nothing and the way on stays closed. That the
  // click left no trace shows below, where ptTitle is '3' again and not '1'.
  page.listClick('1')
  page.navigateToNextPage()
  expect(page.buyer.open).toBe(false)
  faults.set(enquiry, 'lost')
  await page.calculatePremium()
  expect(toasts.at(-1)).toBe(OOPS)

  faults.clear()
  await page.calculatePremium()
  expect(page.insuranceDetailsToSend?.ptTitle).toBe('3')
  // One after another, since a removal prices those who are left. After the last there is nobody
  // to price, and cards and choice are both empty.
  for (const relation of ['SELF', 'SPOUSE', 'SON'] as const) await page.deleteSection(relation)
  expect([page.cards, page.insuranceDetailsToSend]).toEqual([[], undefined])
  expect(app.nav.top).toBe(page)
})

test.each([
  ['prices nothing', { Installment: 'FULL', Result_wexor: { Root: { Policy: null } } }],
  [
    'knows instalments alone',
    { Installment: 'MONTHLY', Result_wexor: { Root: { Policy: { Parameters: { TotalPremium: '52.10' } } } } },
  ],
  [
    'gives a premium no number',
    {
      ...{ Installment: 'FULL', UID: null },
      Result_wexor: { Root: { Policy: { Parameters: { TotalPremium: '52.10' } } } },
    },
  ],
])('an answer that %s leaves nothing to buy, and can be asked for again', async (_, entry) => {
  const { page, faults } = await atQuote()
  // The entry is spread last, so its members win: in the third case UID becomes null, which leaves
  // a premium without a number.
  const PurchaseResponse = [{ UID: 'U1', Duration: '1', ...entry }]
  const Data = { RefrenceNo: 'R1', QuotationID: 'Q1', PurchaseResponse }
  faults.set(enquiry, { ReturnCode: '0', Data })
  await page.updateMembersArray('SELF', 25000)
  expect(page).toMatchObject({ incomplete: true, cards: [], insuranceDetailsToSend: undefined })
  faults.clear()
  await page.calculatePremium()
  expect(page.cards).toHaveLength(3)
})

test('a quotation without a reference can be bought: no registry asks for it', async () => {
  const { page, faults } = await atQuote()
  await page.updateMembersArray('SELF', 25000)
  // The entries come from a regular answer, so what the replaced answer lacks is just RefrenceNo.
  const PurchaseResponse = page.cards.map(card => (card as WexorCard).entry)
  faults.set(enquiry, { ReturnCode: '0', Data: { QuotationID: 'Q1', PurchaseResponse } })
  await page.calculatePremium()
  expect(page.cards).toHaveLength(3)
})

test('the proposal begins only once the customer has the quote', async () => {
  const started = await atQuote()
  const { app, page, faults } = started
  await insureForSums(page, ['Spouse', 'Self'])
  faults.set('RODazave.svc/SendQuotationBySMS', { ReturnCode: '400', ReturnMsg: 'The number is blocked.' })
  await buyWexor(page)
  expect([app.nav.top, page.serviceMessage]).toEqual([page, 'The number is blocked.'])
  faults.clear()
  await buyWexor(page)
  const { memberDetails } = await front(app, WexproposerdetailsPage)
  expect(memberDetails).toMatchObject([
    { title: 'Proposer', code: 'SELF', maritalStatus: 'Married', proposerEmail: 'asha@example.in' },
    { title: 'Spouse', proposerName: '' },
  ])
  // Index 1 is the save of the second attempt: the first attempt had saved as well before its
  // message was refused.
  expect(savesOf(started)[1].Risk.BeneficiaryDetails).toMatchObject([
    { Relation: 'SPOUSE' },
    { Relation: 'SELF' },
  ])
})

test('the customer is sent the proposal by e-mail, from most pages by a service of this product', async () => {
  const sale = { ...wexorSale, members: [self] }
  const started = await sellUntil(sale, WexproposerdetailsPage)
  const { page, requests } = started
  // Empties the list in place, because the app keeps adding to the same array, and returns the
  // names of the services called during the work, in order.
  const sent = async (work: () => Promise<unknown>) => {
    requests.length = 0
    await work()
    return requests.map(({ path }) => path.split('/')[1])
  }
  await describeFamily(page, [self])
  expect(await sent(() => page.onSaveAndEmail())).toEqual(['Proceed_Policy', 'Wexor_Eproposal'])
  expect(page.thankyouPopup).toBe(false)
  const nominee = await goOn(started, sale, NomineePage)
  Object.assign(nominee, { nomineeRelation: 'Uncle', nomineeName: 'Ravi Rao', nomineeDate: '02-02-1985' })
  expect(await sent(() => nominee.onSaveAndEmail())).toEqual(['Proceed_Policy', 'Eproposal'])
})

test('any six digits are a cheque, an earlier balance stays, and the customer reads whole rupees', async () => {
  const started = await sellUntil({ ...wexorSale, members: [self] }, PaymentPage)
  const { app, page, phone, faults, toasts } = started
  const visits = phone.browsers.length
  await page.CheckAgentFloat()
  const balance = page.floatMessage
  faults.set('RODazave.svc/GetAgentFloatStatus', { ReturnCode: '500', ReturnMsg: 'Not now.' })
  await page.CheckAgentFloat()
  expect(toasts.at(-1)).toBe('Not now.')
  expect(page).toMatchObject({ showAgentFloat: true, floatMessage: balance })

  // Six zeros pass as a number, which shows in the next complaint being about the date.
  page.cheque.chequeNumber = '000000'
  await page.submitCheque()
  expect(toasts.at(-1)).toBe('Please enter cheque date.')

  const Data = { PremiumAmount: '544.50', PolicyNo: 'HWX1' }
  faults.set('Payment.svc/GetPaymentDetails', { ReturnCode: '0', Data })
  page.openBrowser()
  await until(() => phone.browsers.length > visits, 'the gateway')
  await phone.browser.press('Pay')
  const { data } = await front(app, ResultPage)
  expect(data.PremiumAmount).toBe(545)
})

test('the agent hears at once who cannot be insured', async () => {
  const started = await sellUntil({ ...wexorSale, members: [self, son] }, WexproposerdetailsPage)
  const { page, toasts } = started
  // Returns the date if the page keeps it. A refused date is cleared, and then the limit is cut
  // out of the latest toast, as in 'above 65'. Waiting on null lets callbacks already due run
  // before the next date is set.
  const enter = async (age: string) => {
    await null
    page.member.age = age
    page.onDateChange()
    return page.member.age || toasts.at(-1)?.match(/above \d+|below \d+/)?.[0]
  }
  // Ages are counted in whole years on 22 December 2026. Someone born on 22-12-1961 is 65 that day
  // and passes, a year earlier makes 66, and 23-12-2008 reaches 18 one day too late.
  expect(await enter('22-12-1961')).toBe('22-12-1961')
  expect(await enter('22-12-1960')).toBe('above 65')
  expect(await enter('23-12-2008')).toBe('below 18')
  // page.member follows this index, so the limits are now the son's: 22-12-2000 makes 26, while a
  // day later is still 25.
  page.activeMemberIndex = 1
  expect(await enter('22-12-2000')).toBe('above 25')
  expect(await enter('23-12-2000')).toBe('23-12-2000')
  page.activeMemberIndex = 0

  const declaration = await goOn(started, { ...wexorSale, members: [self, son] }, HealthDeclaration)
  declaration.medicalIssue('Yes', declaration.memberDetails[1])
  expect(declaration.serviceMessage).toMatch('you cannot purchase on app')
})

test('a quick quote goes on after sign-in, for the same persons and sums', async () => {
  const { app, requests } = await startApp({ now: '2026-12-22' })
  await front(app, LoginPage)
  app.nav.push('QuickquoteOfflinePage')
  const quote = await front(app, QuickquoteOfflinePage)
  quote.calculatePremium('SELF', 25000)
  quote.family.showNext('SON')
  quote.calculatePremium('SON2', 10000)
  quote.listClick(2)
  quote.buy()
  await until(() => app.nav.top instanceof LoginPage)
  await logIn(app)
  const page = await front(app, WexquickquotePage)
  await until(() => page.cards.length, 'the premiums')
  expect(page.family.sections).toContain('SON2')
  expect(page.insuranceDetailsToSend?.ptTitle).toBe('2')
  expect(requests.at(-1)?.record.Risk.BeneficiaryDetails).toMatchObject([
    { Relation: 'SELF', SumInsured: '25000' },
    { Relation: 'SON2', SumInsured: '10000' },
  ])
  // The quote stays as it was.
  await page.deleteSection('SON2')
  // Had the two pages shared one list, the removal would have left one member here.
  expect(quote.family.membersList).toHaveLength(2)
})
