import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class PaymentSuccessYrvPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated YRV insurance policy.',
      link: 'You have successfully generated your YRV insurance policy payment link.',
      financing: 'You have successfully generated your YRV insurance policy fibe link.',
    },
    newSalePage: 'BuyYrvPage',
  }
}
