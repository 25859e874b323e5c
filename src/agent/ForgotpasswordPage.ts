import { setPassword } from './forgotten-password'
import { NewPassword } from './new-password'

const strongRegex = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[!@#$%^&*]).{8,}$/

/** The new password of somebody who has typed the one-time password. */
export class ForgotpasswordPage extends NewPassword<{ userName: string }> {
  readonly title = 'New Password'
  readonly least = 8
  override readonly rule = 'Use small and capital letters, a digit and one of !@#$%^&*.'

  protected override readonly owner = this.params.userName

  protected override isStrong() {
    return strongRegex.test(this.newpassword)
  }

  protected send() {
    return setPassword(this.app, this.params.userName, this.newpassword)
  }

  /** Goes back to the sign-in page that is still open: it may have a quote to go on with. */
  protected override signIn() {
    this.app.nav.pop()
    this.app.nav.pop()
  }
}
