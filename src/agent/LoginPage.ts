import { Page } from '../app/page'
import { hideSplash } from '../app/splash'
import { NO_ANSWER, reasonOf } from '../core/answer'
import type { VersionControl } from '../core/master-data'
import { refusalOf } from '../core/refusals'
import { sendOneTimePassword } from './forgotten-password'
import { openSession, rememberedSignIn, rememberSignIn, type SignInRecord, type User } from './sign-in'

interface LoginParams {
  versionControl?: VersionControl
  /** The page on which a quick quote, made without signing in, goes on afterwards. */
  buyPage?: string
}

const NO_USER = 'Please enter your user ID.'

export class LoginPage extends Page<LoginParams> {
  static override view = () => import('./LoginView.vue')

  userType = 'Partners'
  password = ''
  keepSignedIn = false
  /** True while the update prompt is hidden. */
  forceUpdatePopup = true
  CancelButton = false
  /** True while the popup for the agent code is hidden. */
  AgentCodePopup = true
  agentCode = ''
  private userId = ''
  private remembered?: SignInRecord

  get employeeID() {
    return this.userId
  }
  /** When another user ID is typed, "Remember me" is switched off and the remembered password removed. */
  set employeeID(userId) {
    this.userId = userId
    const { remembered } = this
    if (!remembered || userId === remembered.username) return
    this.remembered = undefined
    this.keepSignedIn = false
    if (this.password === remembered.password) this.password = ''
  }

  get appVersion() {
    return this.app.service.appVersion
  }

  /** What becomes of the quick quote that led here. */
  get quoteNote() {
    if (!this.params.buyPage) return ''
    return this.keepSignedIn
      ? 'To go on with your quote, sign in without “Remember me”.'
      : 'Your quote goes on as soon as you have signed in.'
  }

  override load() {
    setTimeout(hideSplash, 5000)
    this.checkVersion(this.params.versionControl ?? this.app.forcedUpdate)
    this.fillRemembered()
  }

  /** Skips this page for users who come back from the sale of their quick quote: they have signed in already. */
  override enter() {
    if (this.params.buyPage && this.isSignedIn) this.onBackClick()
  }

  private async fillRemembered() {
    const record = await rememberedSignIn(this.app)
    if (!record || this.employeeID) return
    this.userType = record.userTypeName
    this.employeeID = record.username
    this.password = record.password ?? ''
    this.keepSignedIn = true
    this.remembered = record
  }

  checkVersion({ version, forceUpdate }: Partial<VersionControl> = {}) {
    if (version === this.appVersion) {
      this.app.service.showToast('your app is up to date')
    } else if (version) {
      this.CancelButton = forceUpdate !== 'Y'
      this.forceUpdatePopup = false
    }
  }

  update() {
    return this.app.service.whileLoading(this.app.phone.openAppStore())
  }

  async loginBtn() {
    if (!(await this.loginService())) return
    await rememberSignIn(this.app, this.loginData, this.keepSignedIn)
    this.openNextPage()
  }

  private get loginData(): SignInRecord {
    const { app, employeeID: username, password, userType: userTypeName } = this
    return {
      username,
      password,
      appID: app.store.get('AppID'),
      usertype: userTypeName === 'Employees' ? '1' : '2',
      userTypeName,
      DeviceId: app.phone.deviceId,
      Platform: app.phone.platform,
    }
  }

  private lacksCredentials(): boolean {
    const refusal = refusalOf(
      [
        [!this.employeeID, NO_USER, 'employeeID'],
        [!this.password, 'Please enter your password.', 'password'],
        [this.employeeID.length < 8, 'Invalid Credentials', 'employeeID'],
      ],
      this,
    )
    if (refusal) this.app.service.showToast(refusal)
    return !!refusal
  }

  /** Opens the session and gives its user. If that fails, it tells why, and gives undefined. */
  private async loginService(): Promise<User | undefined> {
    const { app, loginData } = this
    if (this.lacksCredentials()) return
    if (!app.phone.network.online) {
      return void app.service.showToast('You need internet access to proceed.')
    }
    const answer = await app.service.ask<{ User: User }>('Authenticate.svc/Login_C1', loginData, {
      signedOut: true,
      answerIsCipher: true,
      needs: 'User',
    })
    if (answer?.ReturnCode !== '0') return void app.service.showToast(reasonOf(answer))
    const token = answer.UserToken?.TokenId
    // Without a token every request would be refused: the next tap would lead back here.
    if (!token) return void app.service.showToast(NO_ANSWER)
    openSession(app, answer.Data.User, token)
    return answer.Data.User
  }

  /** With "Remember me" bank staff choose their branch first; without it a quick quote goes on at once. */
  private openNextPage() {
    const { nav, session } = this.app
    const { buyPage } = this.params
    this.password = ''
    if (buyPage && !this.keepSignedIn) return nav.push(buyPage)
    const isBankStaff = ['83', '84'].includes(session.get('AccountTypeID') ?? '')
    const next = isBankStaff && this.keepSignedIn ? 'StafBankDeatailBancaPage' : 'LandingScreenPage'
    return nav.push(next, { page: 'Login' })
  }

  askAgentCode() {
    this.AgentCodePopup = this.lacksCredentials()
  }

  /** Signs a sub-agent in and goes on under the code of an agent; without that code there is no session. */
  async ProceedLogin() {
    const { app, agentCode } = this
    if (!agentCode) {
      return app.service.showToast({ toast: 'Please enter the agent code.', field: 'agentCode' })
    }
    const subAgent = (await this.loginService())?.UserId
    if (!subAgent) return
    const record = { subAgent, agentCode }
    const answer = await app.service.ask<{ User: User }>('Authenticate.svc/AuthenticateAgent', record, {
      needs: 'User',
    })
    if (answer?.ReturnCode !== '0') {
      app.session.clear()
      return app.service.showToast({ toast: reasonOf(answer), field: answer && 'agentCode' })
    }
    await rememberSignIn(app, this.loginData, this.keepSignedIn)
    this.AgentCodePopup = true
    this.password = ''
    app.session.set('UserId', answer.Data.User.UserId)
    app.session.setRecord('loginUserData', answer.Data.User)
    app.nav.push(this.params.buyPage ?? 'LandingScreenPage')
  }

  async forgotPassword() {
    const { app, employeeID: userName } = this
    if (!userName) return app.service.showToast({ toast: NO_USER, field: 'employeeID' })
    const answer = await sendOneTimePassword(app, userName)
    if (answer?.ReturnCode !== '0') return app.service.showToast(reasonOf(answer))
    this.password = ''
    app.nav.push('GenOtpPage', { userName, mobile: answer.Data?.Mobile })
  }

  /** Needs no sign-in. After a change of password a session is still open here, so it is ended first. */
  quickQuote() {
    this.app.session.clear()
    this.app.nav.push('ProductLandingPage', { policyStatus: 'offline' })
  }
}
