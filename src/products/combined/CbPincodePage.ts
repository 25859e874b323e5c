import { PincodePage } from '../../kits/pincode/PincodePage'

export class CbPincodePage extends PincodePage {
  readonly definition = { product: 'Combo', title: "Proposer's residence", next: 'CbBuyPage' }
}
