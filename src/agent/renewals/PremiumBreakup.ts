import { priceRenewal } from './premium'
import { NOT_RENEWABLE, Renewing } from './Renewing'

/** What a renewal costs, and what is declared with it. */
export abstract class PremiumBreakup extends Renewing {
  static override view = () => import('./PremiumBreakupView.vue')
  /** There is no premium, and the user was told why. */
  failed = false
  /** The vehicle has its pollution certificate. */
  pucToggle = true
  /** No printed policy is wanted; absent where the page does not ask. */
  termsConditionSix?: boolean

  override load() {
    this.fetchPremiumDetails()
  }

  async fetchPremiumDetails() {
    const { app, renewal, line } = this
    if (!line) return app.service.showToast(NOT_RENEWABLE)
    const answer = await priceRenewal(app, renewal, line)
    this.failed = !renewal.enqID
    if (this.failed) this.explain(answer)
  }

  proceedToPay(): unknown {
    if (!this.renewal.enqID) return this.fetchPremiumDetails()
    if (this.line === 'motor' && !this.pucToggle) {
      const toast = 'Inorder to proceed ahead please accept declaration to buy policy.'
      return this.app.service.showToast({ toast, field: 'pucToggle' })
    }
    const { termsConditionSix } = this
    const SentToOutSourcePrint = termsConditionSix === undefined ? undefined : termsConditionSix ? 0 : 1
    return this.app.nav.push('RenewalPaymentPage', { SentToOutSourcePrint })
  }
}
