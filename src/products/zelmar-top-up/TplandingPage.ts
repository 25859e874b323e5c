import { topUpDeductibles } from '../../kits/covers/top-up'
import { DeductiblePicker } from './picker'

export class TplandingPage extends DeductiblePicker {
  readonly deductibles = topUpDeductibles(this.app)

  /** All later pages read the choice from the session. */
  proceedButtonClick() {
    this.app.session.set('selectDeduction', this.selectDeduction)
    this.app.session.set('selectedSI', this.selectSumInsured)
    return this.app.nav.push('TbuyPage')
  }

  /** The members that were entered go with the quote. */
  override onBackClick() {
    for (const key of ['isViewPopped', 'ProposerDetails', 'planCardDetails', 'ShowDetails']) {
      this.app.session.set(key, '')
    }
    super.onBackClick()
  }
}
