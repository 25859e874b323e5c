import type { App } from '../../app/app'
import { Watched } from '../../core/watched'

/** Sends a customer a one-time password, and checks what was entered. */
export class OneTimePassword extends Watched {
  /** Seconds until it may be sent again. */
  time = 0
  /** The mobile number to which the last password went. */
  mobile = ''
  private ticker?: ReturnType<typeof setInterval>

  constructor(
    private readonly app: App,
    private readonly resendSeconds: number,
  ) {
    super()
  }

  async getGenerateOtpServiceCall(mobileNo: string) {
    const answer = await this.app.service.ask('RODazave.svc/GenerateOTP', { mobileNo })
    if (answer?.ReturnCode === '0') {
      this.mobile = mobileNo
      this.getHoldFOrClickResend()
    }
    return answer
  }

  getValidateOtpResponseData(otp: string) {
    return this.app.service.ask('RODazave.svc/ValidateOTP', { mobileNo: this.mobile, otp })
  }

  stop() {
    clearInterval(this.ticker)
  }

  private getHoldFOrClickResend() {
    this.stop()
    this.time = this.resendSeconds
    this.ticker = setInterval(() => {
      if (--this.time === 0) this.stop()
    }, 1000)
  }
}
