import { PincodePage } from '../../kits/pincode/PincodePage'

export class HorGetQuickQuotePincodePage extends PincodePage {
  readonly definition = { product: 'Health Orvin', title: 'Get a quick quote', next: 'HorBuyPage' }
}
