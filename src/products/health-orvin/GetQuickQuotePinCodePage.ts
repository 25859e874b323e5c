import { PincodePage } from '../../kits/pincode/PincodePage'

/** The earlier way to Health Orvin. No page opens it any more. */
export class GetQuickQuotePinCodePage extends PincodePage {
  readonly definition = {
    product: 'Health Orvin',
    title: 'Get a quick quote',
    next: 'BuyCorvelHealthOrvinPage',
  }
}
