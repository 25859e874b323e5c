import type { DeductiblePicker } from '../src/products/zelmar-top-up/DeductiblePicker'

/** Three lakhs paid by others first, and five by the policy. */
export function pickDeductible(page: DeductiblePicker) {
  page.selectDeductionClick('300000')
  page.selectSumInsured = '500000'
  return page.proceedButtonClick()
}
