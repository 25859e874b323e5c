import type { PayingDefinition } from '../payment/PayingPage'
import { MandatePage } from './MandatePage'

export interface StandingDefinition extends PayingDefinition {
  /** The instruction is given as a bank mandate, and the terms are accepted apart. */
  bankMandate?: true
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
    if (!this.definition.bankMandate) return authorised ? undefined : 'Please select any option from above'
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
    const { bankMandate } = this.definition
    const address = () =>
      bankMandate
        ? this.mandateAddress('PGRequestEnach', this.selectedValue, { isOpt_enach: 'Y' })
        : this.mandateAddress('PGRequest', this.selectedValue)
    await this.pay(() =>
      this.visitGateway(address, {
        Cancel() {},
        // Without a word from the back end the outcome stays unknown.
        Failure: () => (bankMandate ? this.reportFailure() : this.showFailed({})),
        Success: () => this.askOutcome(),
      }),
    )
  }
}
