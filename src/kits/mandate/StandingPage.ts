import { refusalOf } from '../../core/refusals'
import type { PayingDefinition } from '../payment/PayingPage'
import { MandatePage } from './MandatePage'

export interface StandingDefinition extends PayingDefinition {
  /** The page has no terms to accept, and reports no failure to the back end. */
  withoutTerms?: true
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
    const { selectedValue, selectedCheckbox } = this
    const { withoutTerms } = this.definition
    const isAuthorised = selectedValue === 'Y'
    const isAccepted = withoutTerms || selectedCheckbox
    const isMissing = withoutTerms
      ? 'Please select any option from above'
      : 'Inorder to proceed ahead please accept the Standing Instructions.'
    const areMissing = 'Inorder to proceed ahead please accept above two conditions.'
    return refusalOf(
      [
        [!isAuthorised, isAccepted ? isMissing : areMissing, 'selectedValue'],
        [!isAccepted, 'Inorder to proceed ahead please accepts Terms & Conditions.', 'selectedCheckbox'],
      ],
      this,
    )
  }

  async goToPaymentPage() {
    const { refusal } = this
    if (refusal) return this.app.service.showToast(refusal)
    await this.pay(() =>
      this.visitGateway(() => this.address(), {
        Failure: () => (this.definition.withoutTerms ? this.showFailed({}) : this.reportFailure()),
      }),
    )
  }

  /** Where the customer pays and gives the instruction. */
  protected address() {
    return this.mandateAddress('PGRequest', this.selectedValue)
  }
}
