import { ServicePage } from '../app/service-page'
import type { Answer } from '../core/AppService'

/** Two fields for a new password, and what the back end says to it. */
export abstract class NewPassword<Params extends object = object> extends ServicePage<Params> {
  static override view = () => import('./NewPassword.vue')
  abstract readonly title: string
  abstract readonly rule: string
  abstract readonly signedIn: boolean
  newpassword = ''
  confirmpassword = ''
  private changed = false

  /** The toast of the first rule that the new password breaks. */
  protected abstract tooWeak(): string | undefined
  protected abstract send(): Promise<Answer | undefined>

  async serviceCall() {
    const { newpassword, confirmpassword, app } = this
    const failure =
      (!newpassword.trim() && 'Please enter your new password.') ||
      this.tooWeak() ||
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
    } else {
      this.refuse(answer)
    }
  }

  override serviceResponseOkButton() {
    super.serviceResponseOkButton()
    if (this.changed) this.app.nav.push('LoginPage')
  }
}
