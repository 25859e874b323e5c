import { NewPassword } from './new-password'

/** A signed-in user's new password. */
export class OtpPasswdPage extends NewPassword {
  readonly title = 'Change Password'
  override readonly menu = true
  readonly least = 6
  override readonly most = 24

  protected send() {
    const record = { username: this.app.session.get('username'), passwordNew: this.newpassword }
    return this.app.service.ask('Authenticate.svc/ChangePassword', record)
  }
}
