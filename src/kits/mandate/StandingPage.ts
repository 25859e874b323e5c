import type { PayingDefinition } from '../payment/PayingPage'
import { MandatePage } from './MandatePage'

export interface StandingDefinition extends PayingDefinition {
  /** The terms are accepted apart, and the back end is told of a failure. */
  asksTerms?: true
}

/** The first instalment together with a standing instruction for the later ones. */
export abstract class StandingPage extends MandatePage {
  static override view = () => import('./StandingView.vue')
  abstract override readonly definition: StandingDefinition

  /** "Y" once the customer has authorised the instruction. */
  selectedValue = ''
  selectedCheckbox = true

  petChange(value: string) {
    if (value === 'standingScreen') this.selectedValue = 'Y'
  }

  private get refusal() {
    const authorised = this.selectedValue === 'Y'
    if (!this.definition.asksTerms) return authorised ? undefined : 'Please select any option from above'
    if (!authorised && !this.selectedCheckbox) {
      return 'Inorder to proceed ahead please accept above two conditions.'
    }
    if (!authorised) return 'Inorder to proceed ahead please accept the Standing Instructions.'
    if (!this.selectedCheckbox) return 'Inorder to proceed ahead please accepts Terms & Conditions.'
    return undefined
  }

  async goToPaymentPage() {
    const { refusal } = this
    if (refusal) return this.app.service.showToast(refusal)
    await this.pay(() =>
      this.visitGateway(() => this.address(), {
        // Without a word from the back end the outcome stays unknown.
        Failure: () => (this.definition.asksTerms ? this.reportFailure() : this.showFailed({})),
      }),
    )
  }

  /** Where the customer pays and gives the instruction. */
  protected address() {
    return this.mandateAddress('PGRequest', this.selectedValue)
  }
}
