import { NewPassword } from './new-password'

/** A signed-in user's new password. */
export class OtpPasswdPage extends NewPassword {
  readonly title = 'Change Password'
  readonly rule = 'At least 6 characters.'
  readonly signedIn = true

  protected tooWeak() {
    return this.newpassword.length < 6 ? 'Password should be minimum 6 characters.' : undefined
  }

  protected send() {
    const record = { username: this.app.session.get('username'), passwordNew: this.newpassword }
    return this.app.service.ask('Authenticate.svc/ChangePassword', record)
  }
}
