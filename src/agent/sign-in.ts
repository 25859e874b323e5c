import type { App } from '../app/app'

/** What the back end tells of a user at sign-in. */
export interface User {
  UserId: string
  UserName: string
  AccountTypeID: string
  SubUserCode: string
  SubUserID: string
  IsPos: string
  UserType: string
  isAllowedPATemplate: string
  AMLFlag: string
  IsCheque: string
  IsOnlinePG: string
  IsPaymentLink: string
}

/** What was typed to sign in, and how the app was told to remember it. */
export interface SignInRecord {
  username: string
  password?: string
  appID?: string
  usertype: string
  userTypeName: string
  DeviceId: string
  Platform: string
  keepLogin?: boolean
  LoginStatus?: boolean
}

/** The session record that all pages read. */
export function openSession({ session, service, events }: App, user: User, token: string | undefined) {
  service.keepToken(token)
  const record = {
    loginStatus: 'true',
    UserId: user.UserId,
    username: user.UserName,
    AccountTypeID: user.AccountTypeID,
    SubUserCode: user.SubUserCode,
    SubUserID: user.SubUserID,
    Ispos: user.IsPos,
    IsCMEmployee: user.UserType,
    isAllowedPATemplate: user.isAllowedPATemplate,
    AMLFlag: user.AMLFlag,
    pagename: 'Login',
  }
  for (const [key, value] of Object.entries(record)) session.set(key, value ?? '')
  session.setRecord('loginUserData', user)
  const { IsCheque, IsOnlinePG, IsPaymentLink } = user
  service.PaymentOptions = { IsCheque, IsOnlinePG, IsPaymentLink }
  service.updateCKYCPopup = false
  events.publish('user:created', user.UserName, new Date(), 'signed in', true)
}

/** The password is kept, if at all, in the phone's secure store alone. */
export async function rememberSignIn({ session, phone }: App, record: SignInRecord, keepLogin: boolean) {
  const { password, ...rest } = record
  const signedIn = { ...rest, keepLogin, LoginStatus: true }
  if (keepLogin) {
    await phone.secureStore.set('userData', JSON.stringify({ ...signedIn, password }))
  } else {
    session.setRecord('userData', signedIn)
    await phone.secureStore.remove('userData')
  }
}

export async function rememberedSignIn({ phone }: App): Promise<SignInRecord | undefined> {
  const text = await phone.secureStore.get('userData').catch(() => undefined)
  return text && JSON.parse(text)
}
