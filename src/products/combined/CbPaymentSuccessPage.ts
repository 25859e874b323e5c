import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class CbPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated combo insurance policy.',
      link: 'You have successfully generated your combo insurance policy payment link.',
    },
    newSalePage: 'CbPincodePage',
  }
}
