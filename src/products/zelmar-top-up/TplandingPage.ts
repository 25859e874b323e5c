import { DeductiblePicker } from './DeductiblePicker'

export class TplandingPage extends DeductiblePicker {
  protected readonly table = 'superTopUpDeductableData'
  protected readonly next = 'TbuyPage'

  override titleOf(deductible: number) {
    return deductible >= 1e7 ? `${deductible / 1e7}Cr` : super.titleOf(deductible)
  }
}
