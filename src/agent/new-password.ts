import { NO_ANSWER, ServicePage } from '../app/service-page'
import type { Answer } from '../core/AppService'

/** Two fields for a new password, and what the back end says to it. */
export abstract class NewPassword<Params extends object = object> extends ServicePage<Params> {
  static override view = () => import('./NewPassword.vue')
  abstract readonly title: string
  /** The fewest and the most characters. */
  abstract readonly least: number
  readonly most?: number
  /** What else makes a good password. */
  readonly rule?: string
  readonly menu: boolean = false
  newpassword = ''
  confirmpassword = ''
  private changed = false

  protected abstract send(): Promise<Answer | undefined>

  protected isStrong() {
    return true
  }

  async serviceCall() {
    const { newpassword, confirmpassword, app } = this
    const failure =
      (!newpassword.trim() && 'Please enter your new password.') ||
      (newpassword.length < this.least && `Password should be minimum ${this.least} characters.`) ||
      (!this.isStrong() && this.rule) ||
      (!confirmpassword.trim() && 'Please confirm your new password.') ||
      (newpassword.trim() !== confirmpassword.trim() && 'Your password do not match.')
    if (failure) return app.service.showToast(failure)
    const answer = await this.send()
    this.changed = answer?.ReturnCode === '0'
    if (this.changed) {
      this.showServicePopup('Your password has been changed successfully.')
    } else if (answer?.ReturnCode === '501') {
      this.showServicePopup('Password cannot be the same as previous password.')
      this.newpassword = ''
      this.confirmpassword = ''
    } else if (answer) {
      this.refuse(answer)
    } else {
      this.showServicePopup(NO_ANSWER)
    }
  }

  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    if (this.changed) this.app.nav.push('LoginPage')
  }
}
