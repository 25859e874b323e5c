import { Page } from '../app/page'
import { reasonOf } from '../core/answer'
import { checkOneTimePassword, sendOneTimePassword } from './forgotten-password'

/** The one-time password that allows a new password. */
export class GenOtpPage extends Page<{ userName: string; mobile?: string }> {
  static override view = () => import('./GenOtpView.vue')
  otpValue = ''

  async verifyOtp() {
    const { service, nav } = this.app
    const field = 'otpValue'
    if (this.otpValue.length < 4) return service.showToast({ toast: 'Enter OTP.', field })
    const { userName } = this.params
    const typed = this.otpValue
    this.otpValue = ''
    const answer = await checkOneTimePassword(this.app, userName, typed)
    if (answer?.ReturnCode === '0') nav.push('ForgotpasswordPage', { userName })
    else if (answer?.ReturnCode === '2') service.showToast({ toast: 'Invalid OTP.', field, stands: true })
    else service.showToast(reasonOf(answer))
  }

  async resend() {
    const answer = await sendOneTimePassword(this.app, this.params.userName)
    this.otpValue = ''
    const isSent = answer?.ReturnCode === '0'
    this.app.service.showToast(isSent ? 'OTP has been sent successfully.' : reasonOf(answer))
  }
}
