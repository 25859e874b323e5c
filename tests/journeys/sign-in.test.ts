import { expect, test, vi } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { appData } from '../../backend/data/app-data'
import { ForgotpasswordPage } from '../../src/agent/ForgotpasswordPage'
import { GenOtpPage } from '../../src/agent/GenOtpPage'
import { LandingScreenPage } from '../../src/agent/LandingScreenPage'
import { LoginPage } from '../../src/agent/LoginPage'
import { OtpPasswdPage } from '../../src/agent/OtpPasswdPage'
import { StafBankDeatailBancaPage } from '../../src/agent/StafBankDeatailBancaPage'
import { ViewProfilePage } from '../../src/agent/ViewProfilePage'
import { AppService } from '../../src/core/AppService'
import { membersArrayFunction } from '../../src/core/members'
import { sell } from '../../src/kits/quick-quote/sell'
import { logIn, signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'

test('an agent signs in, accepts the guideline and signs out', async () => {
  const { app, root, toasts, requests } = await startApp()
  const login = await front(app, LoginPage)
  expect(toasts).toEqual(['your app is up to date'])
  const asked = requests.length
  login.employeeID = '2001100'
  login.password = 'wrong one'
  await login.loginBtn()
  expect([toasts.at(-1), requests.length]).toEqual(['Invalid Credentials', asked])
  login.askAgentCode()
  expect(login.AgentCodePopup).toBe(true)
  login.employeeID = '20011001'
  await login.loginBtn()
  expect([toasts.at(-1), requests.length]).toEqual(['Invalid Credentials', asked + 1])
  expect(app.session.isSignedIn).toBe(false)

  const home = await signIn(app)
  expect(root.username).toBe('20011001')
  expect(home.hideMemberPopup).toBe(false)
  await home.submitBtn()
  expect(toasts.at(-1)).toBe('Please select AML Guideline')
  home.amlCheck = true
  await home.submitBtn()
  expect(home.hideMemberPopup).toBe(true)
  root.home()
  await until(() => app.nav.top !== home)
  expect((await front(app, LandingScreenPage)).hideMemberPopup).toBe(true)

  root.menuButton()
  await front(app, LoginPage)
  expect(app.session.get('TokenId')).toBeUndefined()
  expect((await signIn(app)).hideMemberPopup).toBe(true)
})

test('without a network nobody can sign in, and the user learns why', async () => {
  const { app, phone, toasts, faults } = await startApp()
  const login = await front(app, LoginPage)
  Object.assign(login, { employeeID: '20011001', password: DEMO_PASSWORD })
  faults.set('Authenticate.svc/Login_C1', 'lost')
  await login.loginBtn()
  expect(toasts.at(-1)).toBe('Something went wrong! Please try again.')
  phone.setOnline(false)
  await login.loginBtn()
  expect(toasts.at(-1)).toBe('You need internet access to proceed.')
})

test('a remembered sign-in lives in the secure store alone and is there after a restart', async () => {
  const first = await startApp()
  await logIn(first.app, '20011002', { remember: true })
  const bank = await front(first.app, StafBankDeatailBancaPage)
  await until(() => bank.bankBranchCodeList.length)
  expect([...first.texts.values()].join()).not.toContain(DEMO_PASSWORD)

  const second = await startApp({ earlier: first })
  const again = await front(second.app, LoginPage)
  await until(() => again.keepSignedIn)
  expect(again).toMatchObject({ employeeID: '20011002', password: DEMO_PASSWORD })
  again.keepSignedIn = false
  await again.loginBtn()
  await front(second.app, LandingScreenPage)
  expect(second.secrets.size).toBe(0)
})

test('on a shared phone another user is neither remembered unasked nor given the password', async () => {
  const { app, root } = await startApp()
  await logIn(app, '20011001', { remember: true })
  await front(app, LandingScreenPage)
  root.menuButton()
  const next = await front(app, LoginPage)
  await until(() => next.keepSignedIn)
  next.employeeID = '20011003'
  expect(next).toMatchObject({ keepSignedIn: false, password: '' })
  next.keepSignedIn = true
  next.employeeID = '20011004'
  expect(next.keepSignedIn).toBe(true)
})

test('a phone that cannot keep a secret still lets its user in', async () => {
  const { app, phone } = await startApp()
  phone.secureStore.set = () => Promise.reject(new Error('No key.'))
  await logIn(app, '20011001', { remember: true })
  await front(app, LandingScreenPage)
})

test('bank staff choose for whom they sell, and the next user does not inherit it', async () => {
  const { app, root, toasts } = await startApp()
  await logIn(app, '20011002', { remember: true })
  const bank = await front(app, StafBankDeatailBancaPage)
  await until(() => bank.bankBranchCodeList.length)
  expect(bank.bankBranchCodeList).toEqual(['BR007', 'BR021'])
  await bank.goToNextPage()
  expect(toasts.at(-1)).toBe('Please select bank branch code')
  bank.bankBranchCode = 'BR007'
  await bank.goToNextPage()
  expect(toasts.at(-1)).toBe('Staff name cannot blank')
  bank.StaffCode = 'ST1204'
  bank.staffcodeChange()
  bank.goToNextPage()
  await front(app, LandingScreenPage)
  const choice = () => Object.values(app.session.bankStaff)
  expect(choice()).toEqual(['BR007', 'ST1204', 'Imran Qureshi'])
  root.menuButton()
  await signIn(app, '20011002')
  expect(choice()).toEqual(['BR007', 'ST1204', 'Imran Qureshi'])
  root.menuButton()
  await signIn(app, '20011001')
  expect(choice()).toEqual(['', '', ''])
})

test('staff of a bank without branches are told whom to ask', async () => {
  const { app } = await startApp()
  await logIn(app, '20011005', { remember: true })
  const bank = await front(app, StafBankDeatailBancaPage)
  await until(() => !bank.serviceResponsePopup)
  expect(bank.serviceMessage).toMatch(/\. Please contact our nearest Branch office\.$/)
  bank.serviceResponseOkButton()
  await front(app, LoginPage)
})

test('bank staff whose lists do not come can ask again, or sign in anew', async () => {
  const { app, backend, faults } = await startApp()
  faults.set('RODazave.svc/CMStaffBank', 'lost')
  await logIn(app, '20011002', { remember: true })
  const bank = await front(app, StafBankDeatailBancaPage)
  await until(() => !bank.serviceResponsePopup)
  bank.serviceResponseOkButton()
  expect([bank.serviceResponsePopup, bank.failed]).toEqual([true, true])
  faults.clear()
  await bank.getStaffDetails()
  expect([bank.failed, bank.bankBranchCodeList.length]).toEqual([false, 2])

  backend.state.sessions = []
  await bank.getStaffDetails()
  bank.serviceResponseOkButton()
  await front(app, LoginPage)
})

test('codes that come as numbers, once for each pair or alone, can be chosen', async () => {
  const { app } = await startApp()
  await logIn(app, '20011002', { remember: true })
  const bank = await front(app, StafBankDeatailBancaPage)
  await until(() => bank.bankBranchCodeList.length)
  const row = { vchBankBranchCode: 7, vchBank_StaffCode: 12, vchBank_StaffName: 'Imran Qureshi' }
  for (const Data of [[row, row], row]) {
    app.service.ask = async () => JSON.stringify({ Status: 'Success', Data }) as never
    await bank.getStaffDetails()
    expect([bank.bankBranchCodeList, bank.staffCodeList.length]).toEqual([['7'], 1])
  }
  bank.bankBranchCode = bank.bankBranchCodeList[0]
  bank.StaffCode = '12'
  bank.staffcodeChange()
  bank.goToNextPage()
  await front(app, LandingScreenPage)
  expect(app.session.bankStaff).toMatchObject({ bankBranchCode: '7', StaffCode: '12' })
})

test.each([
  ['{"Status":"Failure","Message":null}', 'Please contact our nearest Branch office.'],
  ['{"Status":"Success"}', 'Something went wrong! Please try again.'],
])('a branch service that answers %s still says something', async (CMStaffBankResult, message) => {
  const { app } = await startApp()
  await front(app, LoginPage)
  const { ask } = app.service
  vi.spyOn(app.service, 'ask').mockImplementation((path, ...more) =>
    path.endsWith('CMStaffBank')
      ? Promise.resolve(CMStaffBankResult as never)
      : ask.call(app.service, path, ...more),
  )
  await logIn(app, '20011002', { remember: true })
  const bank = await front(app, StafBankDeatailBancaPage)
  await until(() => !bank.serviceResponsePopup)
  expect(bank.serviceMessage).toBe(message)
})

test('a user whose rights come as numbers and flags has them all', async () => {
  const { app, backend } = await startApp()
  const staff = backend.state.agents['20011002']
  staff.user = { ...staff.user, ...({ AccountTypeID: 83, IsPos: true, IsCheque: 1 } as object) }
  await logIn(app, '20011002', { remember: true })
  await front(app, StafBankDeatailBancaPage)
  expect(app.session.get('Ispos')).toBe('true')
  expect(app.service.PaymentOptions.IsCheque).toBe('1')
})

test.each([
  ['Login_C1', 'a user', 'loginBtn', null],
  ['Login_C1', 'a token', 'loginBtn', { User: { UserId: '20011006' } }],
  ['AuthenticateAgent', 'a user', 'ProceedLogin', null],
] as const)(
  'a sign-in that %s grants without %s is none, and can be tried again',
  async (method, _, button, Data) => {
    const { app, toasts } = await startApp()
    const login = await front(app, LoginPage)
    Object.assign(login, { employeeID: '20011006', password: DEMO_PASSWORD, agentCode: '20011001' })
    const spy = vi.spyOn(app.service, 'callService')
    const { callService } = AppService.prototype
    spy.mockImplementation((path, ...more) => {
      if (!path.endsWith(method)) return callService.call(app.service, path, ...more)
      const result = { ReturnCode: '0', ReturnMsg: '', Data }
      const isCipher = method === 'Login_C1'
      return Promise.resolve({
        [`${method}Result`]: isCipher ? app.service.encryptData(JSON.stringify(result)) : result,
      })
    })
    await login[button]()
    expect(toasts.at(-1)).toBe('Something went wrong! Please try again.')
    expect(app.session.get('UserId')).toBeUndefined()
    spy.mockRestore()
    await login[button]()
    await front(app, LandingScreenPage)
  },
)

test('a forgotten password is replaced with the code sent to the phone', async () => {
  const { app, toasts, backend, secrets } = await startApp()
  const login = await front(app, LoginPage)
  const remembered = JSON.stringify({ username: '20011003', password: DEMO_PASSWORD })
  secrets.set('userData', remembered)
  login.employeeID = '20011001'
  await login.forgotPassword()
  const code = await front(app, GenOtpPage)
  code.otpValue = '999'
  await code.verifyOtp()
  expect(toasts.at(-1)).toBe('Enter OTP.')
  code.otpValue = '9999'
  await code.verifyOtp()
  expect([toasts.at(-1), code.otpValue]).toEqual(['Invalid OTP.', ''])
  await code.resend()
  expect(toasts.at(-1)).toBe('OTP has been sent successfully.')
  code.otpValue = backend.state.outbox.at(-1)?.text.match(/\d{4}/)?.[0] ?? ''
  await code.verifyOtp()

  const page = await front(app, ForgotpasswordPage)
  for (const weak of ['lower@case1', 'UPPER@CASE1', 'No@digits', 'NoSign22', 'Other?sign2']) {
    page.newpassword = page.confirmpassword = weak
    await page.serviceCall()
    expect(toasts.at(-1), weak).toBe(page.rule)
    toasts.pop()
  }
  page.newpassword = page.confirmpassword = DEMO_PASSWORD
  await page.serviceCall()
  expect(page).toMatchObject({
    serviceMessage: 'Password cannot be the same as previous password.',
    newpassword: '',
  })
  page.newpassword = page.confirmpassword = 'Better@22'
  await page.serviceCall()
  page.serviceResponseOkButton()
  expect(secrets.get('userData')).toBe(remembered)

  const again = await front(app, LoginPage)
  Object.assign(again, { employeeID: '20011001', password: 'Better@22' })
  await again.loginBtn()
  await front(app, LandingScreenPage)
})

test('a signed-in user looks up the profile and changes the password', async () => {
  const { app, root, toasts } = await startApp()
  await logIn(app, '20011001', { remember: true })
  root.viewProfile()
  const profile = await front(app, ViewProfilePage)
  await until(() => profile.profile)
  expect(profile.profile).toMatchObject({ AgentCode: '20011001', FullName: 'Meera Iyer' })
  profile.changePassword()
  const page = await front(app, OtpPasswdPage)
  for (const [first, second, message] of [
    ['      ', '', 'Please enter your new password.'],
    ['five5', 'five5', 'Password should be minimum 6 characters.'],
    ['New@word1', ' ', 'Please confirm your new password.'],
    ['New@word1', 'New@word1 ', 'Your password do not match.'],
  ]) {
    Object.assign(page, { newpassword: first, confirmpassword: second })
    await page.serviceCall()
    expect(toasts.at(-1)).toBe(message)
  }
  page.newpassword = page.confirmpassword
  await page.serviceCall()
  expect(page.serviceMessage).toBe('Your password has been changed successfully.')
  page.serviceResponseOkButton()
  const again = await front(app, LoginPage)
  await until(() => again.keepSignedIn)
  expect(again).toMatchObject({ employeeID: '20011001', password: '' })
  again.quickQuote()
  expect(app.session.get('UserId')).toBeUndefined()
  await until(() => app.nav.top !== again)
  app.nav.pop()

  // The blank at the end belongs to the password.
  again.password = 'New@word1'
  await again.loginBtn()
  expect(app.nav.top).toBe(again)
  again.password = 'New@word1 '
  await again.loginBtn()
  await front(app, LandingScreenPage)
})

test.each([
  ['Y', false],
  ['N', true],
])('another version with forceUpdate %j asks for the update', async (forceUpdate, mayWait) => {
  const Data = { ...appData, versionControl: { version: '1.6.0', forceUpdate } }
  const { app } = await startApp({ faults: { 'RODazave.svc/Bootstrap': { ReturnCode: '0', Data } } })
  expect(await front(app, LoginPage)).toMatchObject({ forceUpdatePopup: false, CancelButton: mayWait })
})

test.each([
  [false, 'BuyPage', 'Your quote goes on'],
  [true, 'LandingScreenPage', 'sign in without “Remember me”'],
])('a quick quote and remember-me %j: %s follows sign-in', async (remember, name, note) => {
  const { app } = await startApp()
  await front(app, LoginPage)
  const quoted = membersArrayFunction([{ code: 'SELF', title: 'Self' }])
  await app.nav.push('ProductLandingPage')
  sell(app, 'BuyPage', () => {
    app.session.sale.quoted = quoted
  })
  await until(() => app.nav.top?.params && 'buyPage' in app.nav.top.params)
  const login = await front(app, LoginPage)
  login.keepSignedIn = remember
  expect(login.quoteNote).toContain(note)
  await logIn(app, '20011001', { remember })
  await until(() => app.nav.topName === name)
  if (remember) return
  expect(app.session.sale.quoted).toMatchObject(quoted)
  app.nav.top?.onBackClick()
  expect(app.nav.topName).toBe('ProductLandingPage')
})

test('a quick quote waits for whoever has forgotten the password', async () => {
  const { app, backend } = await startApp()
  await front(app, LoginPage)
  const quoted = membersArrayFunction([{ code: 'SELF', title: 'Self' }])
  await app.nav.push('ProductLandingPage')
  const buy = () =>
    sell(app, 'BuyPage', () => {
      app.session.sale.quoted = quoted
    })
  await buy()
  const login = await front(app, LoginPage)
  Object.assign(login, { employeeID: '20011001', password: 'I forgot' })
  await login.forgotPassword()
  const code = await front(app, GenOtpPage)
  code.onBackClick()
  login.onBackClick()
  // Nobody has signed in yet.
  await buy()
  const again = await front(app, LoginPage)
  expect(again).not.toBe(login)

  again.employeeID = '20011001'
  await again.forgotPassword()
  const next = await front(app, GenOtpPage)
  next.otpValue = backend.state.outbox.at(-1)?.text.match(/\d{4}/)?.[0] ?? ''
  await next.verifyOtp()
  const page = await front(app, ForgotpasswordPage)
  page.newpassword = page.confirmpassword = 'Better@22'
  await page.serviceCall()
  page.serviceResponseOkButton()
  expect(await front(app, LoginPage)).toBe(again)
  expect([again.employeeID, again.password]).toEqual(['20011001', ''])
  again.password = 'Better@22'
  await again.loginBtn()
  await until(() => app.nav.topName === 'BuyPage')
  expect(app.session.sale.quoted).toMatchObject(quoted)
})

test('a sub-agent signs in and goes on under the code of an agent', async () => {
  const { app, toasts, secrets } = await startApp()
  const login = await front(app, LoginPage)
  Object.assign(login, { employeeID: '20011006', password: DEMO_PASSWORD, AgentCodePopup: false })
  secrets.set('userData', 'of another user')
  await login.ProceedLogin()
  expect(toasts.at(-1)).toBe('Please enter the agent code.')
  const { sale } = app.session
  login.agentCode = '20011003'
  await login.ProceedLogin()
  expect(toasts.at(-1)).toBe('You cannot go on with this agent code.')
  expect([app.session.get('UserId'), secrets.get('userData')]).toEqual([undefined, 'of another user'])
  // A quick quote that led here goes on once the code is right.
  expect(app.session.sale).toBe(sale)
  login.agentCode = '20011001'
  await login.ProceedLogin()
  await front(app, LandingScreenPage)
  expect(secrets.size).toBe(0)
  expect(app.session.record('loginUserData')).toMatchObject({ UserName: '20011001' })
})

test('the limits of point-of-sale agents outlive signing out', async () => {
  const { app, root } = await startApp()
  await signIn(app, '20011004')
  const limits = () => (['Ispos', 'posVerification'] as const).map(key => app.session.get(key))
  const first = limits()
  expect(first).toEqual(['true', app.data?.posVerification])
  root.menuButton()
  await signIn(app, '20011004')
  expect(limits()).toEqual(first)
})

test('a session that the back end has ended leads back to sign-in', async () => {
  const { app, root, backend } = await startApp()
  await signIn(app)
  backend.state.sessions = []
  root.viewProfile()
  const profile = await front(app, ViewProfilePage)
  await until(() => !profile.serviceResponsePopup)
  expect(profile.serviceMessage).toBe('Your session has expired. Please sign in again.')
  profile.serviceResponseOkButton()
  await front(app, LoginPage)
  expect(app.session.isSignedIn).toBe(false)
})

test('a profile shows whatever the back end knows', async () => {
  const { app, backend, root } = await startApp()
  await signIn(app)
  const { profile } = backend.state.agents['20011001']
  Object.assign(profile, { AgentCode: undefined, FullName: 'Asha Rao' })
  root.viewProfile()
  const page = await front(app, ViewProfilePage)
  await until(() => page.profile || page.failed)
  expect(page.profile?.FullName).toBe('Asha Rao')
})
