import type { PincodePage } from '../src/kits/pincode/PincodePage'

/** Begins a sale that depends on the pincode. */
export async function enterPincode(page: PincodePage) {
  page.home.pincode = '400001'
  await page.validatePinCode()
  await page.proceedButtonClick()
}
