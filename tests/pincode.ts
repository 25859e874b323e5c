import type { PincodePage } from '../src/kits/pincode/PincodePage'

/** Begins a sale that depends on the pincode; as a step of a sale, in Mumbai. */
export async function enterPincode(page: PincodePage, pincode: string | object = '') {
  page.home.pincode = typeof pincode === 'string' && pincode ? pincode : '400001'
  await page.validatePinCode()
  await page.proceedButtonClick()
}
