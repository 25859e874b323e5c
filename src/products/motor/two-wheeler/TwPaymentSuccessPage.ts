import { type ResultDefinition, ResultPage } from '../../../kits/result/ResultPage'

export class TwPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated two-wheeler insurance policy.',
      link: 'You have successfully generated your two-wheeler insurance policy payment link.',
    },
    homeAfterDocument: true,
    newSalePage: 'TwRegistrationNumberPage',
  }
}
