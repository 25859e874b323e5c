import { expect, test } from 'vitest'
import { addBusiness } from '../../backend/data/business'
import { DashboardPage } from '../../src/agent/dashboard/DashboardPage'
import { GracePeriodListingPage } from '../../src/agent/renewals/GracePeriodListingPage'
import { PremiumBreakup } from '../../src/agent/renewals/PremiumBreakup'
import { RenewalDashboardCalenderPage } from '../../src/agent/renewals/RenewalDashboardCalenderPage'
import { RenewalDashboardListPage } from '../../src/agent/renewals/RenewalDashboardListPage'
import { RenewalDashboardPage } from '../../src/agent/renewals/RenewalDashboardPage'
import { RenewalLandingPage } from '../../src/agent/renewals/RenewalLandingPage'
import { RenewalNowDetailsPage } from '../../src/agent/renewals/RenewalNowDetailsPage'
import { RenewalNowPage } from '../../src/agent/renewals/RenewalNowPage'
import { RenewalPaymentPage } from '../../src/agent/renewals/RenewalPaymentPage'
import { RenewalPaymentSuccessPage } from '../../src/agent/renewals/RenewalPaymentSuccessPage'
import { RenewalService } from '../../src/agent/renewals/RenewalService'
import type { Page } from '../../src/app/page'
import { dateOf } from '../../src/core/dates'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { sellUntil } from '../selling'
import { signIn } from '../sign-in'
import { front, type Started, startApp, until } from '../start-app'

/** A signed-in agent with policies that fall due. */
async function withBusiness() {
  const started = await startApp({ now: '2026-12-22' })
  addBusiness(started.backend.state, new Date('2026-12-22T12:00:00'))
  await signIn(started.app)
  return started
}

const policyOf = ({ backend }: Started, name: string) => {
  const policy = backend.state.policies.find(({ holder }) => holder.name === name)
  if (!policy) throw new Error(`${name} has no policy.`)
  return policy
}

const dayFirst = (date: string) => date.split('-').reverse().join('-')

/** Looks a policy up from the card, as far as its customer's details. */
async function find(started: Started, name: string, productType = 'Health') {
  const { app } = started
  const { PolicyNo, end } = policyOf(started, name)
  await app.nav.push('RenewalLandingPage')
  ;(await front(app, RenewalLandingPage)).redirectOnRenewal()
  const page = await front(app, RenewalNowPage)
  Object.assign(page, {
    productType,
    policyNumber: PolicyNo.toLowerCase().replaceAll('-', ' '),
    insertedDate: dayFirst(end),
  })
  await page.proceedRenewNowDetailsPage()
  return front(app, RenewalNowDetailsPage)
}

const priced = async ({ app }: Started) => {
  const page = await front(app, PremiumBreakup)
  await until(() => page.renewal.enqID, 'the premium')
  return page
}

async function pay(started: Started) {
  const { app, phone } = started
  ;(await priced(started)).proceedToPay()
  const page = await front(app, RenewalPaymentPage)
  const visits = phone.browsers.length
  page.openBrowser()
  await until(() => phone.browsers.length > visits, 'the gateway')
  await phone.browser.press('Pay')
  return front(app, RenewalPaymentSuccessPage)
}

async function openLists({ app }: Started, tab = 'policy_issued') {
  await app.nav.push('RenewalDashboardListPage')
  const page = await front(app, RenewalDashboardListPage)
  await page.onTypeChange(tab)
  await until(() => page.list?.PageNumber, 'the list')
  return page
}

async function openDoor<T extends Page>({ app }: Started, title: string, kind: new (...values: any[]) => T) {
  await app.nav.push('DashboardPage')
  ;(await front(app, DashboardPage)).doors.find(door => door.title === title)?.open()
  return front(app, kind)
}

const sent = ({ requests }: Started, method: string) =>
  requests.findLast(({ path }) => path.endsWith(method))?.record

test('a policy sold here is renewed a year later, for a customer with a new e-mail address', async () => {
  const earlier = await sellUntil({ entry: 'BuyPage' }, ResultPage)
  const [old] = earlier.backend.state.policies
  const started = await startApp({ now: '2027-12-10', earlier })
  const { app, phone, backend } = started
  await signIn(app)
  // What is left of another customer's sale.
  for (const key of ['ckyc_number', 'ReferenceNo', 'email'] as const) app.session.set(key, 'another')

  const details = await find(started, old.holder.name)
  expect(details.renewal).toMatchObject({ cName: 'Asha Rao', DOB: '12-05-1990' })
  details.renewal.cEmail = ' asha%rao@new.example '
  const proceeding = details.proceedToPremiumBreakUp()
  await until(() => phone.browsers.length, 'the KYC registry')
  await phone.browser.press('Verify', { name: 'Asha Rao' })
  await proceeding
  const result = await pay(started)

  expect(sent(started, 'policy_GetMemberDetails')).toEqual({
    PreviousPolicyNumber: old.PolicyNo,
    PolicyEndDate: '21/12/2027',
    ProductType: 'HKL',
    IsMobileChange: 0,
    IsEmailChange: 1,
    ChangeMobileNo: old.holder.mobile,
    ChangeEmailID: 'asha%rao@new.example',
  })
  const ckyc_number = backend.state.kycResults[old.PolicyNo].ckyc_number
  expect(sent(started, 'GetPaymentDetails_renewal')).toEqual({
    DOB: '12-05-1990',
    CKYCNo: ckyc_number,
    CKYCRefNo: '',
    enqID: 'E0000001',
  })
  expect([result.ending, result.ReferenceNo, result.email]).toEqual(['paid', '', 'asha%rao@new.example'])
  expect(backend.state.policies[1]).toMatchObject({
    PolicyNo: result.data.PolicyNo,
    renews: old.PolicyNo,
    start: '2027-12-22',
    end: '2028-12-21',
    premium: Math.round(old.premium * 1.05),
    covers: old.covers,
    holder: { name: 'Asha Rao', email: 'asha%rao@new.example' },
  })
  await result.createPDF()
  expect(result.pdfpopupClose).toBe(true)
  const lists = await openLists(started)
  expect(lists.list?.rows).toMatchObject([{ RenewedPolicyNo: result.data.PolicyNo }])
  expect(lists.expiresOnFun(lists.list?.rows[0])).toBe('Renewed policy date 21-12-2028')
})

test('a due policy and an unfinished renewal are found from the dashboard and paid', async () => {
  const started = await withBusiness()
  const { app, toasts } = started
  const due = await openDoor(started, 'Policies due', GracePeriodListingPage)
  await until(() => due.list.ended, 'the list')
  const choose = (name: string) =>
    due.list.rows.filter(({ InsuredName }) => InsuredName === name).map(row => due.nextpageClick(row))
  const told = due.list.rows.map(row => [row.InsuredName, due.notefun(row), due.notefunGrace(row)])
  expect(told).toEqual([
    ['Dev Malhotra', 'Policy Expired in 5 days', undefined],
    ['Anil Kapoor', 'Policy Expired in 10 days', undefined],
    ['Imran Sheikh', 'Policy Expired in 15 days', undefined],
    ['Rohit Shah', 'Policy Expired in 20 days', undefined],
    ['Sunita Joshi', 'Policy Expired in 30 days', undefined],
    ['Lata Pillai', 'Policy Expired', 'Grace period'],
  ])
  choose('Lata Pillai')
  expect(toasts.at(-1)).toMatch(/^Policies in grace period cannot be renewed/)
  choose('Imran Sheikh')
  expect((await pay(started)).ending).toBe('paid')
  expect(sent(started, 'UpcomingMotorRenewal_GetQuote')).toMatchObject({
    ProductType: 'motor',
    IsNameChange: 0,
    ChangeCustName: 'Imran Sheikh',
    RegistrationNo: '',
  })

  const lists = await openDoor(started, 'Renewals', RenewalDashboardListPage)
  lists.onTypeChange('policy_incomplete')
  await until(() => lists.list?.PageNumber, 'the list')
  const [unfinished] = lists.list?.rows ?? []
  expect(lists.expiresOnFun(unfinished)).toBe('Expires on 27-12-2026')
  lists.onPaymentButtonClick(unfinished)
  expect((await pay(started)).ending).toBe('paid')
  expect(sent(started, 'UpcomingRenewals_PPNPED_MemberDetails')).toEqual({
    PreviousPolicyNumber: policyOf(started, 'Dev Malhotra').PolicyNo,
    PolicyEndDate: '27/12/2026',
    ProductType: 'HKL',
    IsMobileChange: 0,
    IsEmailChange: 0,
    ChangeMobileNo: '9820011017',
    ChangeEmailID: 'dev@example.in',
    RegistrationNo: '',
    Contracttype: '',
  })
  expect((await openLists(started, 'policy_incomplete')).list?.rows).toEqual([])
  const done = await openLists(started)
  expect(done.list?.rows).toHaveLength(3)
  await done.onPolicyChange('Car')
  expect(done.list?.rows).toMatchObject([{ FirstName: 'Imran Sheikh' }])
  expect(app.session.get('ckyc_number') ?? '').toBe('')
})

test('a due policy that comes alone, with numbers for texts and without its line, is renewed by its class', async () => {
  const started = await withBusiness()
  const PolicyData = {
    PolicyNumber: 260112,
    ExpiryDate: '27/12/2026',
    MajorClass: 'CAR',
    ClientMobileNo: 9820011013,
  }
  started.faults.set('Dashboard.svc/GetUpcomingRenewalData', { ReturnCode: '0', Data: { PolicyData } })
  const due = await openDoor(started, 'Policies due', GracePeriodListingPage)
  await until(() => due.list.ended, 'the list')
  expect(due.notefun(due.list.rows[0])).toBe('Policy Expired in 5 days')
  await due.nextpageClick(due.list.rows[0])
  await until(() => sent(started, 'UpcomingMotorRenewal_GetQuote'), 'the question')
  expect(sent(started, 'UpcomingMotorRenewal_GetQuote')).toMatchObject({
    PreviousPolicyNumber: '260112',
    PolicyEndDate: '27/12/2026',
    ProductType: 'mot',
    ChangeMobileNo: '9820011013',
  })
})

test('policies due are those of one date and one product, and either can be changed', async () => {
  const started = await withBusiness()
  const due = await openDoor(started, 'Policies due', GracePeriodListingPage)
  await until(() => due.list.ended, 'the list')
  const names = () => due.list.rows.map(({ InsuredName }) => InsuredName)
  due.productType = 'Car'
  await due.GetUpcomingRenewalData()
  expect(names()).toEqual(['Imran Sheikh'])
  due.productType = 'All'
  for (const typed of ['22-11-20', '31-11-2026', '22-11-2026']) {
    due.selectedDate = typed
    await due.onDateChange()
  }
  expect(started.toasts.at(-1)).toBe('Invalid Date')
  expect(names()).toEqual(['George Mathew', 'Lata Pillai'])
  expect(sent(started, 'GetUpcomingRenewalData')).toEqual({
    Date: '22-11-2026',
    productType: 'all',
    FilterType: 'upcoming',
  })
})

test.each([
  ['Car', ['expired', 'upcoming']],
  ['Bike', ['expired']],
])('the expired policies of a %s make way for others once there are some', async (productType, filters) => {
  const { app, requests } = await withBusiness()
  await app.nav.push('GracePeriodListingPage', { productType, FilterType: 'expired' })
  const { list } = await front(app, GracePeriodListingPage)
  await until(() => list.ended, 'the list')
  const asked = requests.filter(({ path }) => path.endsWith('GetUpcomingRenewalData'))
  expect(asked.map(({ record }) => record.FilterType)).toEqual(filters)
})

test('a renewal waits for its payment by the list that it is in, whatever else its row tells', async () => {
  const started = await withBusiness()
  const row = { PreviousPolicyNumber: 'old', RenewedPolicyNo: 'new', PolicyEndDate: '27/12/2026' }
  for (const [method, member] of [
    ['GetPoliciesRenewed', 'RenewalData'],
    ['GetIncompleteRenewal', 'IncompleteRenewalData'],
  ]) {
    started.faults.set(`Dashboard.svc/${method}`, { ReturnCode: '0', Data: { [member]: [row] } })
  }
  const told = (page: RenewalDashboardListPage) =>
    page.list?.rows.map(row => [page.numberOf(row), page.expiresOnFun(row)])
  expect(told(await openLists(started))).toEqual([['new', 'Renewed policy date 27-12-2026']])
  expect(told(await openLists(started, 'policy_incomplete'))).toEqual([['old', 'Expires on 27-12-2026']])
})

test('products that can be renewed stay, whatever a later answer lacks', async () => {
  const { app, faults } = await withBusiness()
  const service = app.single(RenewalService)
  await until(() => service.prodType.length, 'the products')
  const products = [...service.prodType]
  for (const Data of [null, {}, { liDropDown: { DisplayValue: null } }]) {
    faults.set('RODazave.svc/GetDropDownValues', { ReturnCode: '0', Data })
    await service.fetchProdTypeDropDown()
    expect(service.prodType).toEqual(products)
  }
})

test('the renewal of a car, once begun, is found again and priced', async () => {
  const started = await withBusiness()
  const service = started.app.single(RenewalService)
  service.updaterenewalPolicyRenew({ policyNumber: 'VPC-1', productType: 'Car', flow: 'UPcomm' })
  await started.app.nav.push('RenewalsPremiumBreakupIncompletePage')
  const { ProductType } = sent(started, 'UpcomingMotorRenewal_GetQuote')
  service.updaterenewalPolicyRenew({ policyNumber: 'VPC-1', productType: ProductType, flow: 'UPcomm' })
  expect(service.lineOf(service.renewalPolicyObj)).toBe('motor')
})

test('a car is renewed for the premium that its search told, by cheque', async () => {
  const started = await withBusiness()
  const { app, phone, faults } = started
  const quote = { Vehicle: { RegistrationNo: 'MH01AB1234' }, PremiumDetail: { TotalPremium: '5310' } }
  faults.set('RODazave.svc/MotorRenewal_GetQuote', { ReturnCode: '0', Data: { Root: quote } })
  faults.set('RODazave.svc/policy_GetMemberDetails_Motor', {
    ReturnCode: '0',
    Data: { enqID: 'E0000001', GrossPremium: '5900' },
  })
  const details = await find(started, 'Imran Sheikh', 'Motor')
  expect([details.renewal.regNo, details.renewal.cName]).toEqual(['MH01AB1234', ''])
  Object.assign(details.renewal, { cName: 'Imran Sheikh', cEmail: 'i@example.in', cNumber: '9820011013' })
  const proceeding = details.proceedToPremiumBreakUp()
  await until(() => phone.browsers.length, 'the KYC registry')
  await phone.browser.press('Verify', { dob: '01-01-1980' })
  await proceeding
  // The policy has no date of birth, so that any is another one.
  expect(details.differing).toEqual({ policy: '', registry: '01-01-1980' })
  await details.disAgreeButton()
  const premium = await priced(started)
  expect(sent(started, 'policy_GetMemberDetails_Motor')).toMatchObject({
    IsMobileChange: 1,
    IsEmailChange: 1,
    IsNameChange: 1,
    ChangeCustName: 'Imran Sheikh',
    RegistrationNo: 'MH01AB1234',
  })
  premium.pucToggle = false
  premium.proceedToPay()
  expect(app.nav.top).toBe(premium)
  Object.assign(premium, { pucToggle: true, termsConditionSix: false })
  premium.proceedToPay()
  const page = await front(app, RenewalPaymentPage)
  Object.assign(page.cheque, { chequeNumber: '123456', chequeDate: '23-12-2026', issuerName: 'Imran Sheikh' })
  page.cheque.chooseBank({ BankName: 'Banyan Bank', BankCode: 'B102' })
  await page.submitCheque()
  expect((await front(app, RenewalPaymentSuccessPage)).ending).toBe('cheque')
  expect(sent(started, 'PaymentRequestByCheque_Renewal')).toMatchObject({
    QuotationID: '',
    enqID: 'E0000001',
    Amount: '5310',
    Chequephoto: '',
    BSBCode: 'B102',
    SentToOutSourcePrint: 1,
    ClientCode: '',
  })
})

const known = 'Anil Kapoor'
const unknown = 'Rohit Shah'
const other = 'Sunita Joshi'

type Step = [button: string, fields?: Record<string, string>] | 'close' | undefined

test.each<[string, string, Step, 'goes on' | 'asks' | 'stays']>([
  ['the back end knows the number', known, undefined, 'goes on'],
  ['the registry verifies', unknown, ['Verify'], 'goes on'],
  ['the registry has no number', unknown, ['Verify', { number: '' }], 'goes on'],
  ['the registry has another date of birth', unknown, ['Verify', { dob: '02-11-1978' }], 'asks'],
  ['the registry has an empty date of birth', unknown, ['Verify', { dob: '' }], 'asks'],
  ['the registry refuses', unknown, ['Fail'], 'stays'],
  ['the window is closed', unknown, 'close', 'stays'],
  ['the back end has another date of birth', other, undefined, 'asks'],
])('KYC: %s', async (_, name, step, outcome) => {
  const started = await withBusiness()
  const { app, phone, toasts } = started
  const page = await find(started, name)
  const proceeding = page.proceedToPremiumBreakUp()
  if (step) await until(() => phone.browsers.length, 'the KYC registry')
  if (step === 'close') phone.browser.close()
  else if (step) await phone.browser.press(step[0], step[1])
  await proceeding
  expect(phone.browsers).toHaveLength(step ? 1 : 0)
  if (outcome === 'stays') {
    expect(toasts.at(-1)).toBe('Verification Not Successful.')
    expect(page.renewal.ckyc_number).toBe('')
  }
  if (outcome !== 'goes on') expect(app.nav.top).toBe(page)
  expect(!!page.differing).toBe(outcome === 'asks')
  if (outcome === 'asks') await page.disAgreeButton()
  if (outcome !== 'stays') await priced(started)
  const { ckyc_number, ReferenceNo, policyNumber } = page.renewal
  if (outcome !== 'stays') expect(ReferenceNo).toBe(ckyc_number ? '' : policyNumber)
})

test('a KYC number that comes as one goes out as text', async () => {
  const started = await withBusiness()
  const page = await find(started, known)
  const Data = { CKYCNo: 30012345, DOB: page.renewal.DOB }
  started.faults.set('RODazave.svc/ClientIdCKYCdetails', { ReturnCode: '200', Data })
  await page.proceedToPremiumBreakUp()
  expect(page.renewal.ckyc_number).toBe('30012345')
})

test('without a network nobody is said to have failed the check', async () => {
  const started = await withBusiness()
  const { app, phone, toasts } = started
  const page = await find(started, unknown)
  phone.setOnline(false)
  await page.proceedToPremiumBreakUp()
  expect(phone.browsers).toEqual([])
  expect(toasts).not.toContain('Verification Not Successful.')
  expect(page.serviceMessage).toBe(app.service.InternetDownMessage)
})

test('nobody pays for the customer before, or for a renewal that was refused', async () => {
  const started = await withBusiness()
  const { app, faults } = started
  await (await find(started, known)).proceedToPremiumBreakUp()
  ;(await priced(started)).proceedToPay()
  const first = await front(app, RenewalPaymentPage)

  faults.set('RODazave.svc/policy_GetMemberDetails', { ReturnCode: '500', ReturnMsg: 'Refused' })
  const details = await find(started, other)
  await details.proceedToPremiumBreakUp()
  await details.disAgreeButton()
  const premium = await front(app, PremiumBreakup)
  await premium.proceedToPay()
  expect(app.nav.top).toBe(premium)
  await app.nav.push('RenewalPaymentPage')
  const page = await front(app, RenewalPaymentPage)
  expect([page.renewal.enqID, page.PaymentType]).toEqual(['', []])

  while (app.nav.top !== first) app.nav.pop()
  await first.sendPaymentLink()
  expect(started.backend.state.payments).toMatchObject([
    { QuotationID: first.renewal.enqID, amount: Math.round(policyOf(started, known).premium * 1.05) },
  ])
})

test('where no way to pay can be offered, the agent learns why, and can go on', async () => {
  const started = await withBusiness()
  const { app, faults, phone } = started
  await (await find(started, known)).proceedToPremiumBreakUp()
  const premium = await priced(started)
  phone.setOnline(false)
  premium.proceedToPay()
  const page = await front(app, RenewalPaymentPage)
  await until(() => !page.serviceResponsePopup, 'the reason')
  expect(page.serviceMessage).toBe(app.service.InternetDownMessage)
  page.serviceResponseOkButton()
  phone.setOnline(true)
  await page.fetchPaymentMethod()
  expect([page.PaymentType.length, page.serviceResponsePopup]).toEqual([3, true])

  faults.set('RODazave.svc/GetDropDownValues', { ReturnCode: '807', ReturnMsg: 'Please sign in again.' })
  await page.fetchPaymentMethod()
  expect(page.serviceMessage).toBe('Please sign in again.')
  page.serviceResponseOkButton()
  await until(() => app.nav.topName === 'LoginPage', 'sign-in')
})

test('another end date keeps what was typed, and leads on only with a policy of that date', async () => {
  const started = await withBusiness()
  const { app, toasts } = started
  const page = await find(started, known)
  page.renewal.cEmail = 'typed@example.in'
  const right = page.renewal.insertedDate
  page.renewal.insertedDate = '31-12-2026'
  await page.onDateChange()
  await page.proceedToPremiumBreakUp()
  expect(app.nav.top).toBe(page)
  expect(toasts.at(-1)).toBe('No policy of this product has this number and end date.')
  expect(page.renewal.cEmail).toBe('typed@example.in')
  page.renewal.insertedDate = right
  await page.proceedToPremiumBreakUp()
  expect([app.nav.top, page.renewal.cEmail]).toEqual([page, 'anil@example.in'])
  page.renewal.cEmail = 'typed@example.in'
  started.phone.pickedDate = dateOf(right)
  await page.DatePick()
  expect(page.renewal.cEmail).toBe('typed@example.in')
  await page.proceedToPremiumBreakUp()
  await priced(started)
})

test('the calendar turns as far as renewals are known, and its sample charges no earlier customer', async () => {
  const started = await withBusiness()
  const { app, toasts } = started
  await (await find(started, known)).proceedToPremiumBreakUp()
  await priced(started)
  await app.nav.push('RenewalDashboardCalenderPage')
  const calendar = await front(app, RenewalDashboardCalenderPage)
  const titles = ['Next', 'Next', 'Next', 'Last', 'Last', 'Last', 'Last'].map(way => {
    calendar[`goTo${way as 'Next' | 'Last'}Month`]()
    return calendar.title
  })
  const [january, february] = ['January 2027', 'February 2027']
  const [november, december] = ['November 2026', 'December 2026']
  expect(titles).toEqual([january, february, february, january, december, november, november])
  expect(toasts.at(-1)).toBe('cannot able to go to the next month')
  calendar.selectDate()
  ;(await front(app, RenewalDashboardPage)).gotoPayment()
  expect((await front(app, RenewalPaymentPage)).renewal.enqID).toBe('')
})
