import { Page } from '../../app/page'
import { inShort } from '../../core/amounts'
import { type Deductible, topUpDeductibles } from '../../kits/top-up/top-up'

/** Asks for the deductible, then for one of the sums insured that it allows. */
export abstract class DeductiblePicker extends Page {
  static override view = () => import('./DeductibleView.vue')
  /** Where the master data with the deductibles lies. */
  protected abstract readonly table: string
  /** The page that asks for the members. */
  protected abstract readonly next: string
  /** Offers the side menu. */
  readonly menu: boolean = true

  deductibles: Deductible[] = []
  selectDeduction = ''
  selectSumInsured = ''

  /** Deductible and sum of a quick quote are chosen already, if they are on offer here. */
  override load() {
    const { session } = this.app
    const sum = session.get('selectedSI') ?? ''
    this.deductibles = topUpDeductibles(this.app, this.table)
    this.selectDeduction = session.get('selectDeduction') ?? ''
    if (this.sums.includes(Number(sum))) this.selectSumInsured = sum
    else this.selectDeduction = ''
  }

  get sums() {
    return this.deductibles.find(({ deductible }) => String(deductible) === this.selectDeduction)?.sums ?? []
  }

  /** The text of a deductible's button. */
  titleOf(deductible: number) {
    return inShort(deductible)
  }

  /** A button may have no amount, where the master data lacks it. */
  selectDeductionClick(amount: string) {
    this.selectDeduction = Number(amount) ? amount : ''
    this.selectSumInsured = ''
    if (this.selectDeduction) return
    this.app.service.showToast({ toast: 'Please select deductible discount', field: 'selectDeduction' })
  }

  selectSumInsuredClick(amount: string) {
    this.selectSumInsured = Number(amount) ? amount : ''
    if (this.selectSumInsured) return
    this.app.service.showToast({ toast: 'Please select sum insured ', field: 'selectSumInsured' })
  }

  /** All later pages read the choice from the session. */
  proceedButtonClick() {
    const { app, selectDeduction, selectSumInsured } = this
    if (!selectDeduction || !selectSumInsured) return app.service.showToast('Please select both option')
    app.session.set('selectDeduction', selectDeduction)
    app.session.set('selectedSI', selectSumInsured)
    return app.nav.push(this.next)
  }
}
