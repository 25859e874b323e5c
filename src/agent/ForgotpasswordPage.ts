import { NewPassword } from './new-password'

const strongRegex = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[!@#$%^&*]).{8,}$/

export class ForgotpasswordPage extends NewPassword<{ userName: string }> {
  readonly title = 'New password'
  readonly rule =
    'At least 8 characters, with a small and a capital letter, a digit and one of ! @ # $ % ^ & *'
  readonly signedIn = false

  protected tooWeak() {
    return strongRegex.test(this.newpassword) ? undefined : `Please choose a stronger password. ${this.rule}.`
  }

  protected send() {
    const record = { username: this.params.userName, passwordNew: this.newpassword }
    return this.app.service.ask('Authenticate.svc/ForgotPassword', record, { signedOut: true })
  }
}
