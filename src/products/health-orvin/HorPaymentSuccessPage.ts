import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class HorPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated Health Orvin insurance policy.',
      link: 'You have successfully generated your Health Orvin insurance policy payment link.',
    },
    homeAfterDocument: true,
    newSalePage: 'HorGetQuickQuotePincodePage',
  }
}
