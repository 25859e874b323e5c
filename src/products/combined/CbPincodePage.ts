import { PincodePage } from '../../kits/pincode/PincodePage'
import { combinedPayments } from './payments'

export class CbPincodePage extends PincodePage {
  readonly definition = {
    product: combinedPayments.caption,
    title: "Proposer's residence",
    next: 'CbBuyPage',
  }
}
