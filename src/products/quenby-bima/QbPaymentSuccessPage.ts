import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class QbPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated quenby bima insurance policy.',
      link: 'You have successfully generated your quenby bima insurance policy payment link.',
    },
    homeAfterDocument: true,
    newSalePage: 'BuyPage',
  }
}
