import { type ResultDefinition, ResultPage } from '../../../kits/result/ResultPage'

export class TwPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    title: 'Buy bike insurance policy',
    caption: 'Ondara',
    texts: {
      paid: 'You have successfully generated your Bike insurance policy.',
      link: 'You have successfully generated your Bike insurance policy payment link.',
    },
    homeAfterDocument: true,
    newSalePage: 'BuyPage',
  }
}
