import { type ResultDefinition, ResultPage } from '../../../kits/result/ResultPage'

export class FourwheelerPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    title: 'Buy motor insurance policy',
    caption: 'Ondara',
    texts: {
      paid: 'You have successfully generated your motor insurance policy.',
      link: 'You have successfully generated your motor insurance policy payment link.',
    },
    homeAfterDocument: true,
    newSalePage: 'BuyPage',
  }
}
