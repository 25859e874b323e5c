/*
 * These tests open the premiums page for families of given ages and compare what the service was
 * asked with the cards that appear. `agentWith` prepares the members, who can still be altered
 * until `openPremiums` is called; `sellUntil` walks the whole way from an entry page instead.
 * Requests are recorded as they go out, and `faults` can replace an answer or run a function at
 * the moment of asking. Many tests then change members or sums in the popup behind `page.change`,
 * where `generateQuote` takes the changes over to the page.
 */
import { expect, test } from 'vitest'
import type { PlanRow } from '../../src/core/master-data'
import type { MemberCard } from '../../src/core/members'
import { coverOf, getSumInsuredArray } from '../../src/core/sums'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { agentWith } from '../premiums'
import { medicalHistory, onOneLine } from '../proposals'
import { saleFrom } from '../sales'
import { goOn, sellUntil } from '../selling'
import { until } from '../start-app'

const enquiry = 'QuotePurchase.svc/ENQ_Policy'
const lunorEnquiry = 'HUQuoteEnquiry.svc/ENQ_Policy'

/**
 * Reads the sum of the first beneficiary only, which is enough where all members share one sum or
 * there is one member; where the sums differ, a test has to read every row.
 */
const askedSums = (requests: any[]) => requests.map(({ Risk }) => Risk.BeneficiaryDetails[0].SumInsured)
const titles = (page: PlanSelectionPage) => page.cardsOnShow.map(({ sumInsuredTitle }) => sumInsuredTitle)
/**
 * The numbers are ages in years. The order matters too: index 1 is the spouse and index 2 the son
 * in the member lists below.
 */
const family = { Self: 36, Spouse: 34, Son: 8 }

test('a family is priced for one sum insured after another, and sees the cards meanwhile', async () => {
  const { app, faults, sent, openPremiums } = await agentWith('HKF', family)
  const seen: unknown[] = []
  // The function runs at every enquiry, before its answer is in. `void` makes it return undefined,
  // so no fault is set and the answer comes as usual. The titles caught are therefore those of the
  // sums already priced: none, then 3L, then 3L and 5L.
  faults.set(enquiry, () => void seen.push(titles(app.nav.top as PlanSelectionPage)))
  const page = await openPremiums()
  expect(seen).toEqual([[], ['3L'], ['3L', '5L']])
  expect(titles(page)).toEqual(['3L', '5L', '10L'])
  expect(askedSums(sent(enquiry))).toEqual([300000, 500000, 1000000])
  expect(sent(enquiry)[0].Installments).toEqual(['FULL'])
})

test('the sum chosen before shows on every tab, and is chosen by a tap alone', async () => {
  const page = await (await agentWith('HKF', family)).openPremiums()
  const chosenBefore = () =>
    page.cardsOnShow.filter(card => page.wasChosen(card)).map(({ sumInsured }) => sumInsured)
  expect(chosenBefore()).toEqual(['300000'])
  page.showTab('2')
  // A card marked as the former choice is not a selection: there is nothing to send until a card
  // is tapped, and changing the tab does not alter that.
  expect([page.insuranceDetailsToSend, ...chosenBefore()]).toEqual([undefined, '300000'])
  page.selectSumInsured(page.cardsOnShow[2])
  // The tapped 1000000 is now the selection itself, so no card counts as chosen before. Moving to
  // tab 3 drops the selection and turns the same sum into the former choice.
  expect(chosenBefore()).toEqual([])
  page.showTab('3')
  expect([page.insuranceDetailsToSend, ...chosenBefore()]).toEqual([undefined, '1000000'])
  page.change.edit()
  page.change.changePlan('si002')
  page.generateQuote()
  expect(chosenBefore()).toEqual(['500000'])
})

test.each([
  ['floater', 'HKF', '2', '1000000'],
  ['individual policy', 'HKI', 'Quarterly', '3'],
])(
  'a look at the members, or closing the popup, leaves the premiums of a %s where they were',
  async (_, type, tab, chosen) => {
    const agent = await agentWith(type, family)
    // Names the tab and the marked card. Floater cards are told apart by their sum, the cards of
    // an individual policy by their term, so the latter fall back to `ptTitle`.
    const at = (page: PlanSelectionPage) => {
      const [card] = page.cardsOnShow.filter(card => page.wasChosen(card))
      return [page.pet, card?.sumInsured ?? card?.ptTitle]
    }
    const page = await agent.openPremiums()
    page.showTab(tab)
    const card = page.cardsOnShow.find(({ sumInsured, ptTitle }) => [sumInsured, ptTitle].includes(chosen))
    if (card) page.selectSumInsured(card)
    // Closing the popup may leave the page without cards for a moment, hence the wait before the
    // place is compared.
    page.closeModalPop()
    await until(() => page.cardsOnShow.length, 'the premiums')
    expect(at(page)).toEqual([tab, chosen])
    page.onBackClick()
    expect(at(await agent.openPremiums())).toEqual([tab, chosen])
  },
)

/**
 * Expected requests are compared as text, so the order of the fields counts as well as their
 * values. The CKYC number and reference repeat what both tests put into the session.
 */
const blankClient = `"Client":{"ClientType":"I","CreationType":"C","Salutation":"MR","FirstName":"","LastName":"",
  "DOB":"12-05-1990","Gender":"M","MaritalStatus":"S","Occupation":"","PANNo":"","GSTIN":"","AadharNo":"",
  "CKYCNo":"30012","CKYCRefNo":"R7","EIANo":"","Address1":{"AddrLine1":"","AddrLine2":"","AddrLine3":"","Landmark":"",
  "Pincode":"","City":"","State":"","Country":"IND","AddressType":"R",
  "HomeTelNo":"","OfficeTelNo":"","FAXNO":"","MobileNo":"","EmailAddr":""}}`
const unnamed = '"InsuredGender":"","InsuredOccpn":""'
const blankNominee = '"NomineeAge":"","AppointeeName":"","AptRelWithominee":""'

test('Health Reriro is asked the premium of a smoker with a loading of ten, and that for the weight', async () => {
  const { app, displayMembers, sent, openPremiums } = await agentWith('HKI', { Self: 36 })
  // The deductible of 25000 is not passed on: the request carries 0, and `losesDeductible` tells
  // the page so. The loading of 25 is ten for smoking plus fifteen for the weight.
  Object.assign(displayMembers[0], { smoking: true, DeductibleDiscount: '25000', Weight: '95' })
  app.session.set('ckyc_number', '30012')
  app.session.set('ReferenceNo', 'R7')
  expect((await openPremiums()).losesDeductible).toBe(true)
  expect(JSON.stringify(sent(enquiry)[0])).toBe(
    onOneLine(`{"Duration":["1","2","3"],"Installments":["FULL","MONTHLY","QUARTERLY","HALFYEARLY"],"RefrenceNo":"",
      ${blankClient},"QuotationID":"",
      "Risk":{"PolicyType":"HKI","Duration":"1","IsCmEmployee":"N","IsPos":"false","BeneficiaryDetails":[
      {"MemberId":1,"InsuredName":"","InsuredDob":"12-05-1990",${unnamed},"CoverType":"MERROW","SumInsured":300000,
      "DeductibleDiscount":0,"Relation":"SELF","NomineeName":"","NomineeRelation":"","AnualIncome":"",
      "Height":170,"Weight":"95",${blankNominee},"MedicalLoading":25,"PreExstDisease":"","AbhaNo":"",${medicalHistory}}]}}`),
  )
})

test('Health Lunor is told the habits apart from the loading, and asked for yearly instalments too', async () => {
  const { app, displayMembers, sent, openPremiums } = await agentWith('HUI', { Self: 36 })
  // The same weight gives a loading of 15 here, without the ten for smoking, because the habits
  // travel as `Smoking` and `Tobacco`. The deductible is kept and is sent as the text it was
  // entered as.
  Object.assign(displayMembers[0], { smoking: 'Y', tobbacco: 'N', DeductibleDiscount: '10000', Weight: '95' })
  app.session.set('ckyc_number', '30012')
  app.session.set('ReferenceNo', 'R7')
  app.session.sale.purchase.additionalnformationDeclairation = 'Asthma'
  const page = await openPremiums()
  expect(page.tabs.map(({ title }) => title).at(-1)).toBe('Yearly')
  // Health Lunor wants slashes in dates and two more fields at the end of the client. The pattern
  // is tied to the end of the text, so it replaces the brace that closes the client and not the
  // one that closes the address.
  const client = blankClient
    .replace('12-05-1990', '12/05/1990')
    .replace(/}$/, ',"VIPFlag":"N","VIPCategory":""}')
  expect(JSON.stringify(sent(lunorEnquiry)[0])).toBe(
    onOneLine(`{"Duration":["1","2","3"],"Installments":["FULL","MONTHLY","QUARTERLY","HALFYEARLY","YEARLY"],
      "RefrenceNo":"",${client},"QuotationID":"",
      "Risk":{"PolicyType":"HUI","Duration":"1","IsCmEmployee":"N","IsPos":"false","Installments":"FULL",
      "IsOnlineDiscount":"N","BranchReferenceID":"1S","CMBankBranchStaffID":"1F","BankStaffID":"","BankCustomerID":"",
      "BancaChannel":"","PartnerRefNo":"","PayorID":"","PayerName":"","BeneficiaryDetails":[
      {"MemberId":1,"InsuredName":"","InsuredDob":"12/05/1990",${unnamed},"CoverType":"classic","SumInsured":300000,
      "DeductibleDiscount":"10000","Relation":"SELF","NomineeName":"","NomineeRelation":"","AnualIncome":"",
      "Height":170,"Weight":"95","BMI":"32.80","Smoking":"Y","Tobacco":"N","IsGoodHealth":"Y",
      "IsExistingLunorPolicy":"N","AdditionalInformation":"",${blankNominee},"MedicalLoading":15,"PreExstDisease":"",
      "AbhaNo":"",${medicalHistory},"additionalnformationDeclairation":"Asthma"}]},"ProductType":"HealthLunor"}`),
  )
})

const noSuchSum = 'The chosen Sum Insured cannot be offered (on app)'

// The rows lie on both sides of the age limits. With a father of 55 a floater is asked for all
// three sums, with one of 56 for no more than 500000; whoever chose ten lakhs then gets a refusal
// beside the two sums that remain. An individual of 59 with ten lakhs is not priced at all, while
// one of 60 is priced for that sum alone.
test.each([
  ['HKI', { Self: 59 }, 'si003', [], 'is 5 Lacs'],
  ['HKI', { Self: 60 }, 'si003', [1000000], ''],
  ['HKF', { Self: 36, Father: 55 }, 'si003', [300000, 500000, 1000000], ''],
  ['HKF', { Self: 36, Father: 56 }, 'si002', [300000, 500000], ''],
  ['HKF', { Self: 36, Father: 60 }, 'si003', [300000, 500000], noSuchSum],
  ['HKF', { Self: 36, Father: 56 }, 'si004', [1500000], ''],
])('for %s, %j and the sum %s, Health Reriro is asked for %j', async (type, ages, code, sums, refusal) => {
  const { app, displayMembers, requests, sent, openPremiums } = await agentWith(type, ages)
  const option = getSumInsuredArray(app.data?.Masters.PlanType ?? []).find(({ sicode }) => sicode === code)
  // The choice is written to every member, as a floater shares one sum. For a code that is not in
  // the list, `option` is undefined and `Object.assign` leaves the cards as they are.
  for (const card of displayMembers) Object.assign(card, option && coverOf(option, ''))
  const page = await openPremiums()
  // Opening the page has already priced the family once, so the list is emptied and the sums
  // counted are those of a single load.
  requests.length = 0
  await page.loadDisplayMemberData()
  expect(askedSums(sent(enquiry))).toEqual(sums)
  expect(page.pricing.refusal).toContain(refusal)
  // A refusal is a finished result. `incomplete` is kept for prices that should have come and did
  // not.
  expect(page.pricing.incomplete).toBe(false)
})

const tooOld = "Insured person's age is above 60 years."
const tooHeavy = "Insured person's BMI is either obese or underweight."

test.each<[string, string, Record<string, number>, Partial<MemberCard>, string]>([
  ['a spouse of 71', 'HKF', { Self: 36, Spouse: 71 }, {}, tooOld],
  ['a father of 71 with a sum of his own', 'HKI', { Self: 36, Father: 71 }, {}, tooOld],
  ['a grown-up child', 'HKF', { Self: 50, Son: 26 }, {}, "Dependent child's age is more than 25 years."],
  ['somebody too heavy', 'HKF', { Self: 36, Spouse: 34 }, { Weight: '110' }, tooHeavy],
  ['somebody too heavy alone', 'HUI', { Self: 36 }, { Weight: '110' }, tooHeavy],
])('%s is not even priced', async (_, type, ages, build, refusal) => {
  const { displayMembers, requests, openPremiums } = await agentWith(type, ages)
  // The altered build goes to the last member, who in the rows with one person is the proposer.
  Object.assign(displayMembers[displayMembers.length - 1], build)
  // Emptied before the page opens, so the empty list at the end proves that members are judged
  // before anything is asked.
  requests.length = 0
  const page = await openPremiums()
  expect(page.pricing.refusal).toContain(refusal)
  expect(page).toMatchObject({ cards: [], pricing: { incomplete: false } })
  expect(requests).toEqual([])
})

test('a Health Lunor floater can begin with the proposer alone', async () => {
  const { openPremiums } = await agentWith('HUF', { Self: 36 })
  expect(titles(await openPremiums())).toEqual(['3L', '5L', '10L'])
})

test('a point-of-sale agent is offered no ten lakhs, but all other sums', async () => {
  const { app, openPremiums } = await agentWith('HKF', family)
  // Both session values are texts, the second one 'true' and not a boolean.
  app.session.set('posVerification', 'Y')
  app.session.set('Ispos', 'true')
  const page = await openPremiums()
  expect(titles(page)).toEqual(['3L', '5L'])
  page.change.edit()
  expect(page.change.insurenceAmtToShow(page.change.members[0])).toHaveLength(2)
})

test.each([
  ['BuyPage', 2],
  ['HrwBuyPage', 6],
  ['QbBuyPage', 4],
  ['TplandingPage', 4],
])('from %s on, a point-of-sale agent is offered %d sums, beside the premiums too', async (entry, count) => {
  const sale = saleFrom(entry)
  const started = await sellUntil({ ...sale, user: '20011004' }, MemberEntryPage)
  // The member page and the popup beside the premiums must offer the same number of sums;
  // otherwise an agent could pick in the one what the other withholds.
  expect(started.page.sumInsuredOptions).toHaveLength(count)
  const page = await goOn(started, sale, PlanSelectionPage)
  page.change.edit()
  expect(page.change.insurenceAmtToShow(page.change.members[0])).toHaveLength(count)
})

// An answer with code 0 but no data counts as a failure and gets the general message with status
// 400, just like no answer at all. A refusal by the service keeps its own message and code.
test.each([
  [{ ReturnCode: '0', ReturnMsg: '', Data: null }, 'Something went wrong! Please try again.', 400],
  [{ ReturnCode: '500', ReturnMsg: 'Not today' }, 'Not today', 500],
  ['unreachable' as const, 'Something went wrong! Please try again.', 400],
])('a series that is answered %o in the middle leaves a page that works', async (fault, message, status) => {
  const { faults, sent, openPremiums } = await agentWith('HKF', family)
  // The queue lets the first sum through and spoils the second. Once it is empty `shift` gives
  // undefined, so the later load is answered normally without clearing the fault.
  const faultsToCome = [undefined, fault]
  faults.set(enquiry, () => faultsToCome.shift())
  const page = await openPremiums()
  await until(() => page.pricing.incomplete)
  expect(page).toMatchObject({
    serviceResponsePopup: false,
    serviceMessage: message,
    serviceCodeStatus: status,
  })
  // Two requests and not three: the series stops at the failure, and 10L is not asked for.
  expect(sent(enquiry)).toHaveLength(2)

  // The 3L card arrived before the failure and can still be bought.
  page.selectSumInsured(page.cardsOnShow[0])
  page.buyPopUpOpen()
  expect(page.buyer.open).toBe(true)

  await page.loadDisplayMemberData()
  expect(titles(page)).toEqual(['3L', '5L', '10L'])
  // A new load also drops the selection made above, since its premium belongs to the former
  // answer.
  expect(page).toMatchObject({ pricing: { incomplete: false }, insuranceDetailsToSend: undefined })
})

test('a sum insured without a premium is not left out in silence', async () => {
  const { faults, openPremiums } = await agentWith('HKF', family)
  // Here the service answers, but with a row that holds nothing. Unlike a failed request this does
  // not stop the series: 10L is still priced, and `incomplete` reports the gap at 5L.
  const faultsToCome = [undefined, { ReturnCode: '0', Data: { PurchaseResponse: [{}] } }]
  faults.set(enquiry, () => faultsToCome.shift())
  const page = await openPremiums()
  expect([titles(page), page.pricing.incomplete]).toEqual([['3L', '10L'], true])
})

// The second column alters the whole answer, the third only its first row. Without a quotation
// number or a reference nothing can be bought, so no card is left; one bad row costs one card,
// which leaves eight. A row with neither number nor result is a term that is not for sale, so it
// goes without `incomplete` being set.
test.each([
  ['its quotation has no number', { QuotationID: null }, {}, 0, true],
  ['the registry could not be asked', { RefrenceNo: '' }, {}, 0, true],
  ['one premium has no number', {}, { UID: undefined }, 8, true],
  ['one premium has no term', {}, { Duration: null }, 8, true],
  ['one premium has no way to pay', {}, { Installment: undefined }, 8, true],
  ['one term is not for sale', {}, { UID: null, Result: null }, 8, false],
])('where %s, only what can be bought is offered', async (_, numbers, first, count, incomplete) => {
  const { faults, openPremiums } = await agentWith('HKI', { Self: 36 })
  const page = await openPremiums()
  // Builds a service answer back from the cards on show, so that one field at a time can be spoilt
  // in an otherwise valid answer. The way to pay is put in capitals, as the service writes it.
  const PurchaseResponse = page.cards.map(
    ({ UID, ptTitle, Installment, Request, CalculatedServiceResp }) => ({
      ...{ UID, Duration: ptTitle, Installment: Installment.toUpperCase() },
      Result: { Root: { Policy: { OutputRes: CalculatedServiceResp, InputParameters: Request } } },
    }),
  )
  Object.assign(PurchaseResponse[0], first)
  // `numbers` is spread last so that it can overwrite Q1 or R1.
  const Data = { QuotationID: 'Q1', RefrenceNo: 'R1', PurchaseResponse, ...numbers }
  faults.set(enquiry, { ReturnCode: '0', Data })
  await page.loadDisplayMemberData()
  expect([page.cards.length, page.pricing.incomplete]).toEqual([count, incomplete])
})

test('after a member was removed, no premium of the former family can be bought, priced anew or not', async () => {
  const { faults, sent, toasts, openPremiums } = await agentWith('HKF', family)
  const page = await openPremiums()
  page.selectSumInsured(page.cardsOnShow[2])
  page.change.edit()
  page.change.removeMember(page.change.members[2])
  // The popup works on its own list: until `generateQuote` is called, the page still insures
  // three.
  expect(page.membersInsured).toHaveLength(3)

  faults.set(enquiry, { ReturnCode: '500', ReturnMsg: 'Not today' })
  page.generateQuote()
  // `serviceResponsePopup` is false while the message is shown, so this waits for the failure to
  // appear. The 10L card selected before must be gone by then, though no new premium took its
  // place.
  await until(() => !page.serviceResponsePopup)
  page.buyPopUpOpen()
  expect(page).toMatchObject({ cards: [], insuranceDetailsToSend: undefined, buyer: { open: false } })

  faults.clear()
  await page.loadDisplayMemberData()
  expect(
    sent(enquiry)
      .at(-1)
      .Risk.BeneficiaryDetails.map(({ Relation }: any) => Relation),
  ).toEqual(['SELF', 'SPOU'])

  page.change.edit()
  // Two members are the minimum for this floater, so the removal is refused with a toast and the
  // list keeps both.
  page.change.removeMember(page.change.members[1])
  expect(page.change.members).toHaveLength(2)
  expect(toasts.at(-1)).toEqual('Minimum two beneficiaries are required for FLOATER policy.')
})

test('another sum of the same plan is only shown, another plan is priced', async () => {
  const { app, sent, openPremiums } = await agentWith('HKF', family)
  const page = await openPremiums()
  const [merrow, superior] = app.data?.Masters.PlanType ?? []
  page.change.edit()
  page.change.changePlan(merrow.suminsured[1].sicode)
  page.generateQuote()
  // Still the three requests of the first opening, one for each sum: the cards already hold a
  // premium for the new choice, so it is merely marked.
  expect(sent(enquiry)).toHaveLength(3)
  expect(titles(page)).toEqual(['3L', '5L', '10L'])

  page.change.edit()
  page.change.changePlan(superior.suminsured[0].sicode)
  page.generateQuote()
  await until(() => titles(page).length === 3)
  expect(titles(page)).toEqual(['15L', '20L', '25L'])
})

// Whether a new sum needs a new request depends on the product. For the first entry si001 is among
// the premiums already there, for the other two it has to be asked for. si004 lies outside what
// was priced, so it is asked for as well.
test.each([
  ['HorGetQuickQuotePincodePage', 'si002', 0],
  ['HorGetQuickQuotePincodePage', 'si001', 0],
  ['HorGetQuickQuotePincodePage', 'si004', 1],
  ['BuyYrvPage', 'si002', 0],
  ['BuyYrvPage', 'si001', 1],
  ['BuyNerelPage', 'si002', 0],
  ['BuyNerelPage', 'si001', 1],
])('who had premiums for si002 from %s and wants those for %s asks %d times', async (entry, sum, times) => {
  const { page, requests, screen } = await sellUntil(saleFrom(entry), PlanSelectionPage)
  await until(() => !screen.isLocked && page.cardsOnShow.length)
  requests.length = 0
  page.change.edit()
  page.change.changePlan(sum)
  page.generateQuote()
  // Read at once, without waiting for an answer: when a request went out the old cards must be
  // gone already, and when none did they must still be there.
  expect([requests.length, page.cardsOnShow.length > 0]).toEqual([times, !times])
})

test.each([
  ['HKF', 36, 2500000],
  ['HUF', 36, 2500000],
  ['HKF', 56, 1500000],
])('a family of %s with somebody of %d can change to %d at most', async (type, age, highest) => {
  const { openPremiums } = await agentWith(type, { Self: 36, Spouse: age })
  const page = await openPremiums()
  page.change.edit()
  // The list ends with the highest sum. With somebody of 56 that is 1500000, the one sum of the
  // higher plan that is also priced at this age.
  expect(page.change.insurenceAmtToShow(page.change.members[0]).at(-1)?.suminsured).toBe(highest)
})

test('six persons of Health Lunor are insured above ten lakhs only', async () => {
  const six = { Self: 34, Spouse: 33, Son: 8, Daughter: 6, Father: 54, Mother: 53 }
  const { app, displayMembers, toasts, openPremiums } = await agentWith('HUF', six)
  const [low, high] = app.data?.Masters.PlanType_HU ?? []
  for (const card of displayMembers) {
    // Code and plan text are set together, since a card carries both and they have to name the
    // same plan.
    card.insuredCode = high.suminsured[0].sicode
    card.insuredPlanTypeText = high.title.toUpperCase()
  }
  const page = await openPremiums()
  expect(page.cardsOnShow.map(({ sumInsured }) => Number(sumInsured) > 1e6)).not.toContain(false)
  page.change.edit()
  page.change.changePlan(low.suminsured[0].sicode)
  expect(toasts.at(-1)).toEqual('You can insure maximum 5 members.')
  // The refused change leaves the member with the code of the higher plan, so the popup does not
  // show a plan that cannot be had.
  expect(page.change.members[0].insuredCode).toBe(high.suminsured[0].sicode)
})

test.each([
  ['10000', '0'],
  ['50000', '50000'],
])(
  'a deductible of %s is %s in another plan, and the chosen one again after the way back',
  async (own, other) => {
    const { app, displayMembers, sent, openPremiums } = await agentWith('HUF', family)
    for (const member of displayMembers) member.DeductibleDiscount = own
    const page = await openPremiums()
    const [classic, platinum] = app.data?.Masters.PlanType_HU ?? []
    // Goes through all the plans given within one opening of the popup and quotes at the end. The
    // result holds the son's deductible, whether one was lost, and the number of enquiries so far.
    const quoteFor = async (...plans: PlanRow[]) => {
      page.change.edit()
      for (const { suminsured } of plans) page.change.changePlan(suminsured[0].sicode)
      page.generateQuote()
      await until(() => titles(page).length === 3)
      return [page.membersInsured[2].DeductibleDiscount, page.losesDeductible, sent(lunorEnquiry).length]
    }
    // Passing through the other plan and back before quoting changes nothing: the deductible
    // survives and the count stays at the three requests of the opening.
    expect(await quoteFor(platinum, classic)).toEqual([own, false, 3])
    // Now the other plan is really quoted. It has no deductible of 10000, so 0 is sent and the
    // loss is reported, while 50000 exists in both plans and stays. Going back restores the chosen
    // value, so that must be remembered apart from the one in use.
    expect(await quoteFor(platinum)).toEqual([other, other === '0', 6])
    expect(await quoteFor(classic)).toEqual([own, false, 9])
    const deductibles = sent(lunorEnquiry).map(({ Risk }) => Risk.BeneficiaryDetails[2].DeductibleDiscount)
    expect(deductibles).toEqual([own, own, own, other, other, other, own, own, own])
  },
)

test.each([
  ['BuyPage', '', ''],
  ['BuyYrvPage', '5 Lakhs', '4 Lakhs'],
  ['HorGetQuickQuotePincodePage', '₹5L', '₹3L'],
  ['GetQuickQuotePinCodePage', '', '₹3L'],
  ['QbBuyPage', '5 Lakhs', '3 Lakhs'],
])('a family of %s is insured for “%s”, and after a change for “%s”', async (entry, before, after) => {
  const { page } = await sellUntil(saleFrom(entry), PlanSelectionPage)
  // A set with a single text proves that all members carry the same one. The code si001 does not
  // stand for one amount everywhere: it reads 4 Lakhs from BuyYrvPage and 3 Lakhs from QbBuyPage.
  const texts = () => new Set(page.membersInsured.map(({ insuredAmtText }) => insuredAmtText))
  expect(texts()).toEqual(new Set([before]))
  page.change.edit()
  page.change.changePlan('si001')
  page.generateQuote()
  expect(texts()).toEqual(new Set([after]))
})

test('an individual sees one card a term for each way to pay, and pays for the own sum', async () => {
  const { app, sent, openPremiums } = await agentWith('HKI', { Self: 57, Son: 8 })
  const page = await openPremiums()
  expect(page.tabs.map(({ title }) => title)).toEqual(['Full payment', 'Monthly', 'Quarterly', 'Half-yearly'])
  expect(page.cardsOnShow.map(({ ptTitle }) => ptTitle)).toEqual(['1', '2', '3'])
  page.showTab('Monthly')
  // There is no monthly card for a term of one year, so the number of cards differs between the
  // tabs.
  expect(page.cardsOnShow.map(({ ptTitle }) => ptTitle)).toEqual(['2', '3'])

  page.change.edit()
  const [self, son] = page.change.members
  expect(page.change.insurenceAmtToShow(self).map(({ suminsured }) => suminsured)).toEqual([300000, 500000])
  page.change.selectedMemberValue(self, app.data?.Masters.PlanType[0].suminsured[1].sicode ?? '')
  expect(page.change.insurenceAmtToShow(son).map(({ suminsured }) => suminsured)).toEqual([300000, 500000])
  page.change.selectedMemberValue(son, self.insuredCode)
  page.change.selectedMemberValue(self, page.change.insurenceAmtToShow(self)[0].sicode)
  // The son had the proposer's 500000 and has followed him down to 300000. The next line raises
  // the proposer again, and the son stays at 300000, which is why the last request holds 500000
  // and 300000.
  expect(son.insuredCode).toBe(self.insuredCode)
  page.change.selectedMemberValue(self, page.change.insurenceAmtToShow(self)[1].sicode)
  page.generateQuote()
  await until(() => page.cardsOnShow.length)
  expect(sent(enquiry)[1].Risk.BeneficiaryDetails.map((row: any) => row.SumInsured)).toEqual([500000, 300000])
})
