import { DeductiblePicker } from './DeductiblePicker'

export class TplandingofflinePage extends DeductiblePicker {
  protected readonly table = 'STUDeductData'
  protected readonly next = 'TpquickquotePage'
  override readonly menu = false
}
