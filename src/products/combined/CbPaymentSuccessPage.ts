import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'
import { combinedPayments } from './payments'

export class CbPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    title: combinedPayments.caption,
    texts: {
      paid: 'You have successfully generated combo insurance policy.',
      link: 'You have successfully generated your combo insurance policy payment link.',
    },
    newSalePage: 'CbPincodePage',
  }
}
