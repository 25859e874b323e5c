import { Page } from '../../app/page'
import { type Deductible, topUpDeductibles } from '../../kits/covers/top-up'

/** Asks for the deductible, then for one of the sums insured that it allows. */
export abstract class DeductiblePicker extends Page {
  static override view = () => import('./DeductibleView.vue')
  /** Where the master data with the deductibles lies. */
  protected abstract readonly table: string
  /** The page that asks for the members. */
  protected abstract readonly next: string

  deductibles: Deductible[] = []
  selectDeduction = ''
  selectSumInsured = ''

  override load() {
    this.deductibles = topUpDeductibles(this.app, this.table)
  }

  get sums() {
    return this.deductibles.find(({ deductible }) => String(deductible) === this.selectDeduction)?.sums ?? []
  }

  selectDeductionClick(amount: string) {
    this.selectDeduction = amount
    this.selectSumInsured = ''
  }

  /** All later pages read the choice from the session. */
  proceedButtonClick() {
    this.app.session.set('selectDeduction', this.selectDeduction)
    this.app.session.set('selectedSI', this.selectSumInsured)
    return this.app.nav.push(this.next)
  }
}
