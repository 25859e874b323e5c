import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class HrwPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated Health Rellow insurance policy.',
      link: 'You have successfully generated your Health Rellow insurance policy payment link.',
    },
    newSalePage: 'HrwBuyPage',
  }
}
