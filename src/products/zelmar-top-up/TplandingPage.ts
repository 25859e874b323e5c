import { DeductiblePicker } from './DeductiblePicker'

export class TplandingPage extends DeductiblePicker {
  protected readonly table = 'superTopUpDeductableData'
  protected readonly next = 'TbuyPage'

  /** The members that were entered go with the quote. */
  override onBackClick() {
    for (const key of ['isViewPopped', 'ProposerDetails', 'planCardDetails', 'ShowDetails'] as const) {
      this.app.session.set(key, '')
    }
    super.onBackClick()
  }
}
