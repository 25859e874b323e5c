import { Page } from '../app/page'
import { reasonOf } from '../core/answer'

/** The one-time password that allows a new password. */
export class GenOtpPage extends Page<{ userName: string; mobile?: string }> {
  static override view = () => import('./GenOtpView.vue')
  otpValue = ''

  async verifyOtp() {
    const { service, nav } = this.app
    const field = 'otpValue'
    if (this.otpValue.length < 4) return service.showToast({ toast: 'Enter OTP.', field })
    const { userName: username } = this.params
    const record = { username, OTP: this.otpValue }
    this.otpValue = ''
    const answer = await service.ask('Authenticate.svc/ValidateOTPForgotPassword', record, {
      signedOut: true,
    })
    if (answer?.ReturnCode === '0') service.keepToken(answer.UserToken?.TokenId)
    if (answer?.ReturnCode === '0') nav.push('ForgotpasswordPage', { userName: username })
    else if (answer?.ReturnCode === '2') service.showToast({ toast: 'Invalid OTP.', field, stands: true })
    else service.showToast(reasonOf(answer))
  }

  async resend() {
    const { service } = this.app
    const record = { username: this.params.userName }
    const answer = await service.ask('Authenticate.svc/GenerateOTPForgotPassword', record, {
      signedOut: true,
    })
    this.otpValue = ''
    const sent = answer?.ReturnCode === '0'
    if (sent) service.keepToken(answer.UserToken?.TokenId)
    service.showToast(sent ? 'OTP has been sent successfully.' : reasonOf(answer))
  }
}
