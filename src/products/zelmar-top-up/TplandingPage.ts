import { DeductiblePicker } from './DeductiblePicker'

export class TplandingPage extends DeductiblePicker {
  protected readonly table = 'superTopUpDeductableData'
  protected readonly next = 'TbuyPage'

  override titleOf(deductible: number) {
    return deductible >= 1e7 ? `${deductible / 1e7}Cr` : super.titleOf(deductible)
  }

  /** The members that were entered go with the quote. */
  override onBackClick() {
    for (const key of ['isViewPopped', 'ProposerDetails', 'planCardDetails', 'ShowDetails'] as const) {
      this.app.session.set(key, '')
    }
    super.onBackClick()
  }
}
