import { ServicePage } from '../../app/service-page'
import { type Answer, reasonOf } from '../../core/answer'
import { RenewalService } from './RenewalService'

export const NOT_RENEWABLE = 'This policy cannot be renewed in the app.'

/** A page about one renewal. */
export abstract class Renewing extends ServicePage {
  protected readonly shared = this.app.single(RenewalService)
  readonly renewal = this.shared.renewalPolicyObj

  get line() {
    return this.shared.lineOf(this.renewal)
  }

  /** Tells why a request was not granted. Only what has to be acted upon waits for an OK. */
  protected explain(answer?: Answer) {
    if (answer && answer.ReturnCode !== '807') this.app.service.showToast(reasonOf(answer))
    else this.refuse(answer)
  }
}
