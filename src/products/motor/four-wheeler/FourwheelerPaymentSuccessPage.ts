import { type ResultDefinition, ResultPage } from '../../../kits/result/ResultPage'

export class FourwheelerPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated four-wheeler insurance policy.',
      link: 'You have successfully generated your four-wheeler insurance policy payment link.',
    },
    homeAfterDocument: true,
    newSalePage: 'FourWheelersNumberPage',
  }
}
