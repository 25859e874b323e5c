import { DeductiblePicker } from './picker'

export class TplandingofflinePage extends DeductiblePicker {
  protected readonly table = 'STUDeductData'
  protected readonly next = 'TpquickquotePage'
}
