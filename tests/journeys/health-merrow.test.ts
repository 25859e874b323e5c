import { expect, test } from 'vitest'
import { LoginPage } from '../../src/agent/LoginPage'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { NOT_IMMEDIATE } from '../../src/kits/member-entry/checks'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { describeFamily, family, registered, sellUntil } from '../selling'
import { logIn, signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'

const sale = { entry: 'BuyMerrowPage' }
const UNDERWRITING = /requires medical underwriting/

/** The first page of a sale, with its tools. */
async function atEntry() {
  const started = await startApp({ now: '2026-12-22' })
  await signIn(started.app)
  await started.app.nav.push('BuyMerrowPage')
  const page = await front(started.app, MemberEntryPage)
  const insure = async (title: string, memberAge: string, answers: object = {}) => {
    // Only one toast can come at a time.
    await null
    const card = page.membersShow.find(member => member.title === title)
    if (!card) throw new Error(title)
    page.fillData(card)
    if (page.individual) page.selectedAmount('si002')
    Object.assign(page.form, { memberAge, enteredHeight: "5' 7", personWt: '70', ...answers })
    page.saveMemberDetails({ another: card.showAddAnotherBtn })
    return card
  }
  return { ...started, page, insure }
}

test('the enquiry of a family says what the insurer prices', async () => {
  const { requests } = await sellUntil(sale, PlanSelectionPage)
  const { record } = requests.filter(({ path }) => path.endsWith('ENQ_Policy'))[0]
  const [self] = record.Risk.BeneficiaryDetails
  const { BeneficiaryDetails, ...risk } = record.Risk
  const blank = (...names: string[]) => names.map(name => `"${name}":""`).join()
  expect(JSON.stringify({ ...record, Client: record.Client.CKYC, Risk: risk })).toBe(
    `{"Duration":["1","2","3"],"Installments":["FULL"],"RefrenceNo":"","Client":{${blank(
      ...['ckycEmail', 'CKYCMobile', 'c_address', 'p_address', 'api_result'],
    )}},"QuotationID":"","Risk":{"PolicyType":"HMF","Duration":"1","IsCmEmployee":"N","Consumable":"N",` +
      `"IsPos":"false","Installments":"FULL","IsOnlineDiscount":"N","CMBankBranchStaffID":"1F",${blank(
        ...['BranchReferenceID', 'BankStaffID', 'BankCustomerID', 'PartnerRefNo', 'PayorID', 'PayerName'],
      )}},"ProductType":"MRW"}`,
  )
  expect(JSON.stringify(self)).toBe(
    `{"MemberId":1,"InsuredName":"","InsuredDob":"12/05/1990",${blank('InsuredGender', 'InsuredOccpn')},` +
      `"CoverType":"merrow","SumInsured":300000,"InsuredRelation":"SELF",${blank(
        ...['NomineeName', 'NomineeRelation', 'AnualIncome'],
      )},"Height":170,"Weight":"70","BMI":"24.17","Smoking":"N","Tobacco":"N","Alcohol":"N","IsGoodHealth":"Y",` +
      `"IsExistingMerrowPolicy":"N",${blank(
        ...['AdditionalInformation', 'NomineeDOB', 'AppointeeName', 'AptRelWithNominee', 'AppointeeDOB'],
      )},"MedicalLoading":0,${blank('PreExstDisease', 'AbhaNo')},"DiseaseMedicalHistoryList":` +
      `{"DiseaseMedicalHistory":${`{${blank('PreExistingDiseaseCode', 'MedicalHistoryDetail')}}`}},` +
      `"additionalnformationDeclairation":""}`,
  )
})

test('a phone without the tables asks for them again, and else says that it has none', async () => {
  const path = 'MRWQuoteEnquiry.svc/GetBootstrapDetails_MRW'
  const half = { ReturnCode: '0', Data: { Masters: { Members_MRW: [{ code: 'SELF', title: 'Self' }] } } }
  const { app, faults } = await startApp({ faults: { [path]: half } })
  await front(app, LoginPage)
  await app.nav.push('QuickQuoteHealthMerrowPage')
  const page = await front(app, MemberEntryPage)
  await until(() => !page.serviceResponsePopup)
  expect(page.serviceMessage).toMatch(/has not received the premiums/)
  page.serviceResponseOkButton()
  expect(app.nav.top).not.toBe(page)

  faults.delete(path)
  await app.nav.push('QuickQuoteHealthMerrowPage')
  const again = await front(app, MemberEntryPage)
  await until(() => again.membersShow.length)
  expect([again.serviceResponsePopup, again.sumInsuredOptions.length]).toEqual([true, 8])
})

test('a quick quote’s habits and partner are known after sign-in, and its highest plan is no family’s', async () => {
  const { app, toasts } = await startApp({ now: '2026-12-22' })
  await front(app, LoginPage)
  await app.nav.push('QuickQuoteHealthMerrowPage')
  const quick = await front(app, MemberEntryPage)
  await until(() => quick.membersShow.length)
  quick.selectFamilyInsuredSum('si007')
  const status = { marriedStatus: 'Live-in Relationship', memberTobbacco: true }
  for (const title of ['Self', 'Live-in Relationship']) {
    quick.fillData(quick.membersShow.find(card => card.title === title) ?? quick.membersShow[0])
    Object.assign(quick.form, { memberAge: 'ag005', ...status })
    quick.saveMemberDetails()
  }
  await quick.getBuyResultClicked()
  const premiums = app.nav.top as unknown as { cards: unknown[]; proceedQuickQuote(): void }
  expect(premiums.cards).toHaveLength(2)
  premiums.proceedQuickQuote()
  await logIn(app)
  const entry = await front(app, MemberEntryPage)
  expect([entry.familySlide, toasts.at(-1)]).toEqual(['', expect.stringMatching(UNDERWRITING)])
  entry.selectFamilyInsuredSum('si002')
  entry.fillData(entry.membersShow[0])
  expect(entry.form).toMatchObject({
    marriedStatus: 'Live-In Partner',
    memberSmokes: false,
    memberTobbacco: true,
  })
})

test('one habit counts as both, and the form still tells them apart', async () => {
  const { page, insure } = await atEntry()
  page.selectFamilyInsuredSum('si002')
  const card = await insure('Self', '12-05-1990', { marriedStatus: 'Single', memberTobbacco: true })
  expect(card).toMatchObject({
    smoking: 'Y',
    Tobacco: 'Y',
    smokingText: '',
    memberTobacco: 'Tobacco consumer',
  })
  page.editMemberDetails(card)
  expect(page.form).toMatchObject({ memberSmokes: false, memberTobbacco: true })
})

test('the plans and the number of persons that a policy can have', async () => {
  const { page, insure, toasts, answers } = await atEntry()
  const quoted = async () => {
    await null
    await page.getBuyResultClicked()
    return toasts.at(-1)
  }
  page.selectFamilyInsuredSum('si007')
  expect([page.familySlide, toasts.at(-1)]).toEqual(['', expect.stringMatching(UNDERWRITING)])

  page.selectFamilyInsuredSum('si004')
  await insure('Self', '12-05-1980', { marriedStatus: 'Single' })
  for (const title of ['Son', 'Son2', 'Son3', 'Son4', 'Son5']) await insure(title, '01-02-2015')
  expect(await quoted()).toBe('You can insure maximum 5 members.')

  answers.push(true)
  await page.changePolicyType(page.definition.policyTypes.individual)
  await insure('Self', '12-05-1980', { marriedStatus: 'Single' })
  for (let i = 1; i < 10; i++) await insure(i > 1 ? `Daughter${i}` : 'Daughter', '01-02-2015')
  expect(await quoted()).toBe('You can insure maximum 9 members.')

  page.editMemberDetails(page.membersShow[0])
  page.selectedAmount('si007')
  expect(page.form.slide).toBe('si007')
})

test('a family hears that its sum is too high for somebody of 57 once it is complete', async () => {
  const { app, page, insure, toasts } = await atEntry()
  page.selectFamilyInsuredSum('si004')
  await insure('Self', '12-05-1980', { marriedStatus: 'Married' })
  const spouse = await insure('Spouse', '03-08-1969')
  expect(spouse.detailsSaved).toBe(true)
  await page.getBuyResultClicked()
  expect(toasts.at(-1)).toMatch('The chosen Sum Insured cannot be offered (on app) for the Spouse age.')
  page.selectFamilyInsuredSum('si003')
  await page.getBuyResultClicked()
  expect(await front(app, PlanSelectionPage)).toMatchObject({ tabs: [{ code: '1' }, { code: '2' }] })
})

test('the lowest plan knows no live-in partner', async () => {
  const { page, insure, toasts, app } = await atEntry()
  page.selectFamilyInsuredSum('si002')
  await insure('Self', '12-05-1990', { marriedStatus: 'Live-In Partner' })
  await insure('Live-In Partner', '12-05-1990')
  await page.getBuyResultClicked()
  expect(toasts.at(-1)).toBe(NOT_IMMEDIATE)
  page.selectFamilyInsuredSum('si004')
  await page.getBuyResultClicked()
  const { change } = await front(app, PlanSelectionPage)
  change.edit()
  toasts.length = 0
  change.changePlan('si002')
  expect([change.members[0].insuredCode, ...toasts]).toEqual(['si004', NOT_IMMEDIATE])
})

test('late corrections insure nobody whom the members’ page refuses', async () => {
  const [self] = family
  const noSpouse = 'Please enter spouse details.'
  const begin = async (born: string, marriedStatus: string) => {
    const members = [{ ...self, born }]
    const insureAlone = async (page: MemberEntryPage) => {
      await page.changePolicyType('HMI')
      page.fillData(page.membersShow[0])
      page.selectedAmount('si002')
      Object.assign(page.form, { memberAge: born, enteredHeight: "5' 7", personWt: '70', marriedStatus })
      page.saveMemberDetails()
      await page.getBuyResultClicked()
    }
    const steps = { BuyMerrowPage: insureAlone }
    const started = await sellUntil({ ...sale, members, steps }, ProposerPage)
    await describeFamily(started.page, members)
    return started
  }
  const single = await begin('12-05-1970', 'Single')
  single.page.member.maritalStatus = 'Married'
  await single.page.proceedNomineeDetailsPage()
  expect(single.toasts.at(-1)).toBe(noSpouse)

  const { page, app } = await begin('12-05-1980', 'Married')
  page.member.age = '12-05-1970'
  page.onBackClick()
  const premiums = await front(app, PlanSelectionPage)
  await until(() => premiums.pricing.refusal, 'the refusal')
  expect([premiums.pricing.refusal, premiums.cards]).toEqual([noSpouse, []])
})

test('a family with somebody of 57 is priced up to ten lakhs, and consumables cost more', async () => {
  const [self, spouse] = family
  const members = [self, { ...spouse, born: '03-08-1969' }]
  const { page, app } = await sellUntil({ ...sale, members }, PlanSelectionPage)
  await until(() => page.cardsOnShow.length === 3)
  const prices = () =>
    page.cardsOnShow.map(({ CalculatedServiceResp }) => Number(CalculatedServiceResp.PremWithServTax))
  const without = prices()
  page.controls[0].choose('Y')
  await until(() => page.cardsOnShow.length === 3)
  for (const [i, price] of prices().entries()) expect(price).toBeGreaterThan(without[i])

  page.change.edit()
  expect(page.change.insurenceAmtToShow(page.change.members[0])).toHaveLength(3)
  app.nav.pop()
  const entry = await front(app, MemberEntryPage)
  await entry.getBuyResultClicked()
  expect((await front(app, PlanSelectionPage)).controls[0].code).toBe('Y')
})

test('whoever gives no name gets it from the registry, which is asked for more', async () => {
  const { page, app, phone, requests } = await sellUntil(sale, PlanSelectionPage)
  await until(() => page.cardsOnShow.length)
  page.selectSumInsured(page.cardsOnShow[0])
  page.buyPopUpOpen({ sharing: true })
  page.buyer.contact = { name: ' ', email: 'asha@example.in', mobile: '9876543210' }
  await page.shareQuote()
  const sent = requests.filter(({ path }) => path.includes('SendQuotation'))
  expect(sent.map(({ record }) => record.pname)).toEqual(['Customer', 'Customer'])
  expect([page.buyer.contact.name, app.session.get('propName')]).toEqual(['', ''])

  page.buyPopUpOpen()
  await page.onSaveAndEmail()
  expect(page.buyer.open).toBe(true)
  page.proceedMemberDetailsPage()
  await until(() => phone.browsers.length)
  await phone.browser.press('Verify', registered)
  const { member } = await front(app, ProposerPage)
  expect(member).toMatchObject({ proposerName: 'Asha Rao', api_result: { gender: 'F' }, p_address: '' })
})

test('a minor nominee’s appointee has a date of birth, which an adult’s leaves behind', async () => {
  const started = await sellUntil(sale, NomineePage)
  const { page, toasts, phone, app, requests } = started
  const enter = (values: Partial<NomineePage>) => Object.assign(page, values)
  page.nomineeRelation = 'Son'
  page.setNomineeRelation()
  enter({ appointeeName: 'Leela Rao' })
  const told = async () => {
    await null
    await page.proceedNext()
    return toasts.at(-1)
  }
  expect(await told()).toBe('Please enter appointee DOB against Self')
  enter({ appointeeAge: '31-02-1980' })
  expect(await told()).toBe('Please enter valid appointee DOB against Self')
  phone.pickedDate = new Date(1980, 4, 5)
  await page.DatePick('appointeeAge')
  expect(await told()).toBe('Please enter appointee relation against Self')
  enter({ appointeeRelation: 'Aunt' })
  await page.proceedNext()
  const review = await front(app, ProposalReview)
  const [self, spouse, son] = requests.at(-1)?.record.Risk.MemberDetails ?? []
  expect([self.appointeeAge, spouse.AppointeeDOB, son.AppointeeDOB]).toEqual([
    '05-05-1980',
    undefined,
    '05-05-1980',
  ])

  // Another minor, named in the review, has another appointee.
  review.onEditClick(review.proposer)
  Object.assign(review.proposer, { nominee: 'Mira Rao', NomineeRelation: 'Niece', pan: 'ABCDE1234F' })
  Object.assign(review.editing?.nominee ?? {}, { nomineeDate: '02-02-2012', appointeeName: 'Ravi Rao' })
  review.saveInsuredDetails(review.proposer)
  expect(toasts.at(-1)).toBe('Please enter appointee DOB against Self')
  Object.assign(review.editing?.nominee ?? {}, { appointeeAge: '06-06-1970', appointeeRelation: 'Uncle' })
  review.saveInsuredDetails(review.proposer)
  expect(review.proposer).toMatchObject({ appointeeName: 'Ravi Rao', appointeeAge: '06-06-1970' })

  review.onBackClick()
  const again = await front(app, NomineePage)
  expect(again.appointeeAge).toBe('06-06-1970')
  again.nomineeRelation = 'Spouse'
  again.setNomineeRelation()
  expect([again.hideApt, again.appointeeAge]).toEqual([true, ''])
})

test('the customer is asked for the password as soon as the proposal is saved', async () => {
  const { page, requests } = await sellUntil(sale, ConfirmationPage)
  page.abhaCondition = true
  requests.length = 0
  await page.mobileVerify()
  expect(requests.map(({ path }) => path)).toEqual([
    'HUQuoteEnquiry.svc/Proceed_Policy',
    'RODazave.svc/GenerateOTP',
  ])
})
