import { expect, test } from 'vitest'
import { DEMO_PASSWORD } from '../../backend/data/agents'
import { ForgotpasswordPage } from '../../src/agent/ForgotpasswordPage'
import { GenOtpPage } from '../../src/agent/GenOtpPage'
import { LandingScreenPage } from '../../src/agent/LandingScreenPage'
import { LoginPage } from '../../src/agent/LoginPage'
import { OtpPasswdPage } from '../../src/agent/OtpPasswdPage'
import { StafBankDeatailBancaPage } from '../../src/agent/StafBankDeatailBancaPage'
import { ViewProfilePage } from '../../src/agent/ViewProfilePage'
import { signIn } from '../sign-in'
import { front, startApp, until } from '../start-app'

test('an agent signs in, accepts the guideline and signs out', async () => {
  const { app, root, toasts } = await startApp()
  const login = await front(app, LoginPage)
  expect(toasts).toEqual(['your app is up to date'])
  login.employeeID = '20011001'
  login.password = 'wrong one'
  await login.loginBtn()
  expect(toasts.at(-1)).toBe('Invalid Credentials')
  expect(app.session.get('pagename')).toBeUndefined()

  const home = await signIn(app)
  expect(root).toMatchObject({ username: '20011001', showStatus: true })
  expect(home.hideMemberPopup).toBe(false)
  await home.submitBtn()
  expect(toasts.at(-1)).toBe('Please select AML Guideline')
  home.amlCheck = true
  await home.submitBtn()
  expect(home.hideMemberPopup).toBe(true)

  root.menuButton()
  await front(app, LoginPage)
  expect(app.session.get('TokenId')).toBeUndefined()
  expect((await signIn(app)).hideMemberPopup).toBe(true)
})

test('a remembered sign-in lives in the secure store alone and is there after a restart', async () => {
  const first = await startApp()
  const login = await front(first.app, LoginPage)
  Object.assign(login, { employeeID: '20011002', password: DEMO_PASSWORD, keepSignedIn: true })
  await login.loginBtn()
  const bank = await front(first.app, StafBankDeatailBancaPage)
  await until(() => bank.bankBranchCodeList.length)
  expect(bank.bankBranchCodeList).toEqual(['BR007', 'BR021'])
  bank.bankBranchCode = 'BR007'
  bank.StaffCode = 'ST1204'
  bank.staffcodeChange()
  bank.goToNextPage()
  await front(first.app, LandingScreenPage)
  expect(first.app.service).toMatchObject({ bankBranchCode: 'BR007', StaffCode: 'ST1204' })
  expect([...first.texts.values()].join()).not.toContain(DEMO_PASSWORD)
  expect(first.app.session.get('userData')).toBeUndefined()

  const second = await startApp({ earlier: first })
  const again = await front(second.app, LoginPage)
  await until(() => again.keepSignedIn)
  expect(again).toMatchObject({ employeeID: '20011002', password: DEMO_PASSWORD })
  again.keepSignedIn = false
  await again.loginBtn()
  await front(second.app, LandingScreenPage)
  expect(second.secrets.size).toBe(0)
  expect(second.app.session.get('userData')).not.toContain(DEMO_PASSWORD)
})

test('a forgotten password is replaced with the code sent to the phone', async () => {
  const { app, toasts, backend } = await startApp()
  const login = await front(app, LoginPage)
  login.employeeID = '20011001'
  await login.forgotPassword()
  const code = await front(app, GenOtpPage)
  code.otpValue = '999'
  await code.verifyOtp()
  expect(toasts.at(-1)).toBe('Enter OTP.')
  code.otpValue = '9999'
  await code.verifyOtp()
  expect(toasts.at(-1)).toBe('Invalid OTP.')
  code.otpValue = backend.state.outbox.at(-1)?.text.match(/\d{4}/)?.[0] ?? ''
  await code.verifyOtp()

  const page = await front(app, ForgotpasswordPage)
  page.newpassword = 'tooweak'
  await page.serviceCall()
  expect(toasts.at(-1)).toMatch(/^Please choose a stronger password/)
  page.newpassword = page.confirmpassword = DEMO_PASSWORD
  await page.serviceCall()
  expect(page).toMatchObject({
    serviceMessage: 'Password cannot be the same as previous password.',
    newpassword: '',
  })
  page.newpassword = page.confirmpassword = 'Better@22'
  await page.serviceCall()
  page.serviceResponseOkButton()

  const again = await front(app, LoginPage)
  Object.assign(again, { employeeID: '20011001', password: 'Better@22' })
  await again.loginBtn()
  await front(app, LandingScreenPage)
})

test('a signed-in user looks up the profile and changes the password', async () => {
  const { app, root, toasts } = await startApp()
  await signIn(app)
  root.viewProfile()
  const profile = await front(app, ViewProfilePage)
  await until(() => profile.profile)
  expect(profile.profile).toMatchObject({ AgentCode: '20011001', FullName: 'Meera Iyer' })
  profile.changePassword()
  const page = await front(app, OtpPasswdPage)
  page.newpassword = 'New@word1'
  page.confirmpassword = 'New@word2'
  await page.serviceCall()
  expect(toasts.at(-1)).toBe('Your password do not match.')
  page.confirmpassword = 'New@word1'
  await page.serviceCall()
  expect(page.serviceMessage).toBe('Your password has been changed successfully.')
})

test.each([
  ['Y', false],
  ['N', true],
])('another version with forceUpdate %j asks for the update', async (forceUpdate, mayWait) => {
  const { app } = await startApp()
  await front(app, LoginPage)
  await app.nav.push('LoginPage', { versionControl: { version: '1.6.0', forceUpdate } })
  expect(app.nav.top).toMatchObject({ forceUpdatePopup: false, CancelButton: mayWait })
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
})
