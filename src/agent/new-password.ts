import { ServicePage } from '../app/service-page'
import type { Answer } from '../core/answer'
import { refusalOf } from '../core/refusals'
import { forgetPassword } from './sign-in'

const outcomes: Record<string, string> = {
  0: 'Your password has been changed successfully.',
  501: 'Password cannot be the same as previous password.',
}

/** Two fields for a new password, and what the back end says to it. */
export abstract class NewPassword<Params extends object = object> extends ServicePage<Params> {
  static override view = () => import('./NewPassword.vue')
  abstract readonly title: string
  /** The fewest and the most characters. */
  abstract readonly least: number
  readonly most?: number
  /** What a password needs besides its length. */
  readonly rule?: string
  readonly menu: boolean = false
  newpassword = ''
  confirmpassword = ''
  private changed = false

  /** Whose password it is, where nobody is signed in. */
  protected readonly owner?: string

  protected abstract send(): Promise<Answer | undefined>

  protected isStrong() {
    return true
  }

  async serviceCall() {
    const { newpassword, confirmpassword, app } = this
    const refusal = refusalOf(
      [
        [!newpassword.trim(), 'Please enter your new password.', 'newpassword'],
        [
          newpassword.length < this.least,
          `Password should be minimum ${this.least} characters.`,
          'newpassword',
        ],
        [!this.isStrong(), this.rule ?? '', 'newpassword'],
        [!confirmpassword.trim(), 'Please confirm your new password.', 'confirmpassword'],
        [newpassword !== confirmpassword, 'Your password do not match.', 'confirmpassword'],
      ],
      this,
    )
    if (refusal) return app.service.showToast(refusal)
    const answer = await this.send()
    const outcome = answer && outcomes[answer.ReturnCode]
    if (!outcome) return this.refuse(answer)
    this.newpassword = this.confirmpassword = ''
    this.changed = answer.ReturnCode === '0'
    if (this.changed) await forgetPassword(this.app, this.owner)
    this.showServicePopup(outcome)
  }

  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    if (this.changed) this.signIn()
  }

  protected signIn() {
    this.app.nav.push('LoginPage')
  }
}
