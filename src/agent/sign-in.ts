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

/** What was typed to sign in. */
export interface SignInRecord {
  username: string
  password?: string
  appID?: string
  usertype: string
  userTypeName: string
  DeviceId: string
  Platform: string
}

/** Opens a session, with all that pages need to know of its user. */
export function openSession(app: App, user: User, token: string) {
  const { session, service, events } = app
  service.keepToken(token)
  session.setAll({
    UserId: user.UserId,
    username: user.UserName,
    AccountTypeID: user.AccountTypeID,
    SubUserCode: user.SubUserCode,
    SubUserID: user.SubUserID,
    Ispos: user.IsPos,
    IsCMEmployee: user.UserType,
    isAllowedPATemplate: user.isAllowedPATemplate,
    AMLFlag: user.AMLFlag,
    // This is written when the app starts, too, but signing out empties it.
    posVerification: app.data?.posVerification,
  })
  session.setRecord('loginUserData', user)
  const { IsCheque, IsOnlinePG, IsPaymentLink } = user
  service.PaymentOptions = {
    IsCheque: String(IsCheque),
    IsOnlinePG: String(IsOnlinePG),
    IsPaymentLink: String(IsPaymentLink),
  }
  events.publish('user:created', user.UserName)
}

/** The password is kept, if at all, in the phone's secure store alone. Where that fails, it is typed again. */
export async function rememberSignIn({ phone }: App, record: SignInRecord, keepLogin: boolean) {
  const kept = keepLogin
    ? phone.secureStore.set('userData', JSON.stringify(record))
    : phone.secureStore.remove('userData')
  await kept.catch(() => undefined)
}

/**
 * After a change the old password is not filled in any more: the next sign-in remembers the new one. With an
 * `owner`, what the phone remembers of anybody else stays.
 */
export async function forgetPassword(app: App, owner?: string) {
  const record = await rememberedSignIn(app)
  if (!record || (owner && owner !== record.username)) return
  const text = JSON.stringify({ ...record, password: undefined })
  await app.phone.secureStore.set('userData', text).catch(() => undefined)
}

export async function rememberedSignIn({ phone }: App): Promise<SignInRecord | undefined> {
  const text = await phone.secureStore.get('userData').catch(() => undefined)
  return text && JSON.parse(text)
}
