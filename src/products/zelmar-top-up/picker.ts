import { Page } from '../../app/page'

interface Deductible {
  deductible: number
  sums: number[]
}

/** Asks for the deductible, then for one of the sums insured that it allows. */
export abstract class DeductiblePicker extends Page {
  static override view = () => import('./DeductibleView.vue')
  abstract readonly deductibles: Deductible[]

  selectDeduction = ''
  selectSumInsured = ''

  get sums() {
    return this.deductibles.find(({ deductible }) => String(deductible) === this.selectDeduction)?.sums ?? []
  }

  selectDeductionClick(amount: string) {
    this.selectDeduction = amount
    this.selectSumInsured = ''
  }

  /** Opens the page that asks for the members. */
  abstract proceedButtonClick(): unknown
}
