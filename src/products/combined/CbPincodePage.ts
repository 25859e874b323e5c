import { PincodePage } from '../../kits/pincode/PincodePage'

export class CbPincodePage extends PincodePage {
  readonly definition = { product: 'Combo', title: 'Where does the proposer live?', next: 'CbBuyPage' }
}
